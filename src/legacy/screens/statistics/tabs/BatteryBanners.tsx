/*
 * Shows up to two banners above the battery's figures: one for a fault that affects the charge,
 * and one while the battery is calibrating. A feature flag decides whether the fault's banner
 * leads to a link path or to a route found by the fault's key.
 */
import { StyleSheet, View } from 'react-native';
import { LDFlags } from '@/core/featureFlags';
import { styles as shared } from '@/legacy/components/cards/styles';
import {
  bannerColors,
  onPressNotificationBannerFaultMessage,
  routeOfFault,
  notificationBannerTranslate as translate,
} from '@/legacy/components/faultBanners';
import { NotificationBanner } from '@/legacy/components/NotificationBanner';
import { navigateToCalibrateBattery } from '@/legacy/navigation/batteryNavigation';
import { useLaunchDarklyFlags } from '@/shell/hooks';
import { useAppSelector } from '@/store/hooks';
import { chargeFaultMessageSelector, isBatteryCalibratingSelector } from '@/store/selectors';

/** Says why the battery's charge isn't known at the moment. */
export function BatteryBanners() {
  const fault = useAppSelector(chargeFaultMessageSelector);
  const isCalibrating = useAppSelector(isBatteryCalibratingSelector());
  const { ENABLE_LINK_PATH_USAGE: usesLinkPaths } = useLaunchDarklyFlags([
    LDFlags.ENABLE_LINK_PATH_USAGE,
  ]);
  // Nothing is drawn without a banner, so no empty container takes up room. This has to stay below
  // the hooks, which must run on each render.
  if (!fault?.severity && !isCalibrating) return null;

  const place = usesLinkPaths ? fault?.linkPath : fault?.key;
  // A link path only has to be present, whereas a key must have a route. If neither leads
  // anywhere, the banner still tells of the fault, but without an arrow and disabled.
  const leadsOn = Boolean(usesLinkPaths ? place : routeOfFault(place));
  return (
    <View style={[shared.notificationContainer, styles.banners]}>
      {!!fault?.severity && (
        <NotificationBanner
          {...bannerColors[fault.severity]}
          title={fault.title ?? ''}
          description={fault.content ?? ''}
          arrow={leadsOn}
          disabled={!leadsOn}
          onPress={onPressNotificationBannerFaultMessage(usesLinkPaths, place)}
          eventTrackingID="batteryFaultMessageNotificationBanner"
        />
      )}
      {isCalibrating && (
        <NotificationBanner
          {...bannerColors.INFO}
          arrow
          title={translate('batteryCalibration.title')}
          description={translate('batteryCalibration.description')}
          onPress={navigateToCalibrateBattery}
          eventTrackingID="batteryCalibrationNotificationBanner"
        />
      )}
    </View>
  );
}

/**
 * The gap shows only when both banners do.
 */
const styles = StyleSheet.create({ banners: { rowGap: 8 } });
