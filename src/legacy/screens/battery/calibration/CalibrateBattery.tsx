/*
 * Lets the user enter the charge, operating mode and backup reserve, and save them together. The
 * form's state lives in useCalibration, and the fields only show it and send partial changes back
 * through change. Until the current values are loaded, a loading or a failure screen takes the
 * form's place. Which row is open and which entry is wrong are part of that same state, so one
 * change can touch several fields at once. The banner and the battery's details come from the
 * store instead.
 */
import { Platform, StyleSheet, View } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ArrowLink } from '@/legacy/components/cards/ArrowLink';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { bannerColors, notificationBannerTranslate } from '@/legacy/components/faultBanners';
import { NotificationBanner } from '@/legacy/components/NotificationBanner';
import {
  InformationCardGroup,
  type InformationCardProps,
} from '@/legacy/components/settings/InformationCard';
import { Text } from '@/legacy/components/Text';
import { WideButton } from '@/legacy/components/WideButton';
import { useStatusBarStyle } from '@/shell/hooks';
import { navigateTo } from '@/shell/navigateTo';
import { Routes } from '@/shell/routes';
import { useAppSelector } from '@/store/hooks';
import { batteryHardwareSelector, isBatteryCalibratingSelector } from '@/store/selectors';
import { LoadingScreen } from '../LoadingScreen';
import { SupportLink } from '../SupportLink';
import { page } from '../styles';
import { translate, withCharge, withMode, withReserve } from './form';
import { OperatingModeField } from './OperatingModeField';
import { PercentageField } from './PercentageField';
import { useCalibration } from './useCalibration';
import { useLeaving } from './useLeaving';

/** Where the homeowner tells the panel how full the battery is, when it can't find out itself. */
export function CalibrateBattery() {
  const { bottom } = useSafeAreaInsets();
  // All hooks of this component stand above the early returns below, because React needs them to
  // run in the same order on every render.
  const { form, load, change, isUnsaved, isSavable, save } = useCalibration();
  // While a save is running, the edits no longer count as unsaved here, so leaving at that moment
  // isn't treated as dropping them.
  useLeaving({ isUnsaved: isUnsaved && !form.isSaving, exitScreen: form.exitScreen, change });
  useStatusBarStyle('light-content');

  if (form.isLoading) return <LoadingScreen />;
  // Saving the charge sends the backup reserve too, so the form needs the current one.
  if (form.hasFailed) {
    // Trying again calls the same load that useCalibration provides, and the form appears only
    // once neither isLoading nor hasFailed is set.
    return (
      <View style={[page.screen, page.column]}>
        <NotLoaded message={translate('notLoaded')} onTryAgain={load} />
      </View>
    );
  }
  // Taps are handled while the keyboard is up, so the save button or another row reacts to the
  // first tap instead of only closing the keyboard. The bottom padding adds 24 to the safe area:
  // an inset of 34 gives 58. withMode gets the whole form along with the mode, whereas withCharge
  // and withReserve work from the digits alone. In BACKUP mode the reserve field gets a text that
  // says why it is disabled; in the other modes it gets undefined.
  return (
    <KeyboardAwareScrollView
      bottomOffset={Platform.OS === 'ios' ? 120 : 40}
      bounces={false}
      overScrollMode="never"
      keyboardShouldPersistTaps="handled"
      style={page.screen}
      contentContainerStyle={[page.column, { paddingBottom: bottom + 24 }]}
    >
      <View style={styles.sections}>
        <CalibrationBanner />
        <BatterySystem />
        <StatusIntroduction />
      </View>
      <View style={styles.fields}>
        <PercentageField
          label={translate('currentChargeLabel')}
          digits={form.newCurrentChargeLevel}
          value={translate('currentChargePercent', {
            currentChargeLevel: form.newCurrentChargeLevel,
          })}
          isOpen={form.currentChargeLevelOpen}
          hasError={form.currentChargeLevelError}
          onOpenChange={(currentChargeLevelOpen) => change({ currentChargeLevelOpen })}
          onChange={(digits) => change(withCharge(digits))}
          onErrorChange={(currentChargeLevelError) => change({ currentChargeLevelError })}
          testID="calibrate-battery-charge"
        />
        <OperatingModeField
          chosen={form.newOperatingMode}
          isOpen={form.operatingModeOpen}
          onOpenChange={(operatingModeOpen) => change({ operatingModeOpen })}
          onChoose={(mode) => change(withMode(form, mode))}
        />
        <PercentageField
          label={translate('backupReserveLabel')}
          digits={form.newBackupReserve}
          value={translate('backupReservePercent', { backupReserve: form.newBackupReserve })}
          isOpen={form.backupReserveOpen}
          hasError={form.backupReserveError}
          disabledText={
            form.newOperatingMode === 'BACKUP' ? translate('backupReserveDisabledText') : undefined
          }
          onOpenChange={(backupReserveOpen) => change({ backupReserveOpen })}
          onChange={(digits) => change(withReserve(digits))}
          onErrorChange={(backupReserveError) => change({ backupReserveError })}
          testID="calibrate-battery-reserve"
        />
      </View>
      <SupportLink question={translate('needHelpTitle')} link={translate('needHelpLink')} />
      <View style={styles.footer}>
        <WideButton
          text={translate('saveButton')}
          containerStyle={page.button}
          disabled={!isSavable}
          showLoadingSpinner
          loading={form.isSaving}
          loadingSpinnerSize={28}
          loadingSpinnerThickness={3}
          onPress={save}
          testID="calibrate-battery-save-button"
        />
      </View>
    </KeyboardAwareScrollView>
  );
}

function CalibrationBanner() {
  // The selector is made by a call, hence the parentheses; without them useAppSelector would get
  // the factory itself. When it gives false, React renders nothing.
  const isCalibrating = useAppSelector(isBatteryCalibratingSelector());
  return (
    isCalibrating && (
      <NotificationBanner
        {...bannerColors.siteInvitation}
        disabled
        title={notificationBannerTranslate('batteryCalibration.title')}
        description={notificationBannerTranslate('batteryCalibration.description')}
      />
    )
  );
}

/** Two cards that look like one. */
export const getBatterySystemGroupCardData = (
  brand: string,
  model: string,
  kwh: number,
): InformationCardProps[] => [
  {
    text: translate('batterySystemInfo.brandModel', { brand, model }),
    disabled: true,
    cardStyle: styles.upperCard,
  },
  {
    text: translate('batterySystemInfo.kwh', { kwh }),
    disabled: true,
    cardStyle: styles.lowerCard,
  },
];

function BatterySystem() {
  const battery = useAppSelector(batteryHardwareSelector);
  // Without known hardware the whole group is left out, heading included.
  if (!battery) return null;
  return (
    <InformationCardGroup
      groupTitle={translate('batterySystemLabel')}
      titleStyle={page.heading}
      cards={getBatterySystemGroupCardData(battery.brand, battery.model, battery.kwh)}
    />
  );
}

/**
 * Explains what the status is for, and links to the screen that shows where to find the three
 * values.
 */
function StatusIntroduction() {
  return (
    <View style={styles.introduction}>
      <Text role="heading" style={page.heading}>
        {translate('batterySystemStatusTitle')}
      </Text>
      <Text style={page.paragraph}>{translate('batterySystemStatusSubtitle')}</Text>
      <ArrowLink
        isLinkTouchable
        text={translate('batterySystemStatusLink')}
        justifyContent="flex-start"
        navigateTo={navigateTo(Routes.CALIBRATE_BATTERY_INFORMATION)}
      />
    </View>
  );
}

/**
 * The corners where the two cards meet are squared, so the outline is rounded only at the top of
 * the first and the bottom of the second. Their heights of 69 and 45 add up to 114. The footer
 * takes whatever height the column has left and sets the button at the bottom of it.
 */
const styles = StyleSheet.create({
  sections: { gap: 24 },
  upperCard: { height: 69, borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  lowerCard: {
    height: 45,
    justifyContent: 'flex-start',
    borderTopLeftRadius: 0,
    borderTopRightRadius: 0,
  },
  introduction: { gap: 8 },
  fields: { gap: 8, paddingTop: 20, paddingBottom: 30 },
  footer: { flexGrow: 1, justifyContent: 'flex-end' },
});
