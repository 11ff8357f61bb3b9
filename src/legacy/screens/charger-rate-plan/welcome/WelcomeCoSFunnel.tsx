/*
 * Shows the welcome that leads into the rate plan funnel, in one of two forms. Opened from the
 * settings, it has its own texts, a picture of the day's prices and a single button. Opened from a
 * charging schedule, it shows the night dial and also lets the user set the schedule by hand.
 * Either button first records that the funnel has been offered and then navigates, with the
 * charger's id passed along.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { openWexoDriveModal } from '@/legacy/components/charge-modes/openWexoDriveModal';
import { WelcomeScreen } from '@/legacy/components/funnel/WelcomeScreen';
import { GradientButtonFlat } from '@/legacy/components/GradientButtonFlat';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';
import { useRouteParams } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { setShowCoSFunnel } from '@/store/app';
import { ChargeType } from '@/store/chargeOptions';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { showCoSFunnelSelector } from '@/store/selectors';
import { WelcomeTexts } from '../texts';
import { Backdrop } from './Backdrop';
import { NightCharging } from './NightCharging';
import { PricesOfTheDay } from './PricesOfTheDay';

/** Offers to find the home's rate plan. Opened from a charging schedule or from the settings. */
export function WelcomeCoSFunnel() {
  // Both values are handed on to the funnel, where `fromSettings` decides the way out again.
  const { hardwareId, fromSettings } = useRouteParams(Routes.WELCOME_COS_FUNNEL);
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const isDue = useAppSelector(showCoSFunnelSelector);

  // Called from the buttons, so leaving this screen by going back doesn't count as an answer here.
  // The flag is written only while it is still set.
  const markAsOffered = () => {
    if (isDue) dispatch(setShowCoSFunnel(false));
  };
  const findRatePlan = () => {
    markAsOffered();
    NavigationService.navigate(Routes.COS_FUNNEL, { hardwareId, fromSettings });
  };
  const scheduleManually = () => {
    // A second tap would go back once more, and leave the charger's screen as well.
    if (!navigation.isFocused()) return;
    markAsOffered();
    // This screen must close first, so that the modal opens over the charger's screen and not over
    // the welcome.
    NavigationService.goBack();
    openWexoDriveModal(ChargeType.BY_SCHEDULE, hardwareId);
  };

  // `fromSettings` picks the title, subtitle and picture together, and below it also removes the
  // manual choice.
  return (
    <WelcomeScreen
      title={WelcomeTexts(fromSettings ? 'titleSettings' : 'title')}
      subtitle={WelcomeTexts(fromSettings ? 'subtitleSettings' : 'subtitle')}
      backdrop={<Backdrop />}
      picture={fromSettings ? <PricesOfTheDay /> : <NightCharging />}
    >
      <GradientButtonFlat
        text={WelcomeTexts('findYourRateButton')}
        showInsetShadow
        onPress={findRatePlan}
        testID="find-your-rate-plan-button"
      />
      {!fromSettings && (
        <TextOnlyButton
          text={WelcomeTexts('scheduleManuallyButton')}
          textStyle={styles.manualText}
          style={styles.manual}
          onPress={scheduleManually}
        />
      )}
    </WelcomeScreen>
  );
}

const styles = StyleSheet.create({
  manual: { alignItems: 'center', marginBottom: -20 },
  manualText: { fontFamily: FontsTavelin.semiBold, fontSize: 16, color: PaletteTavelin.gray600 },
});
