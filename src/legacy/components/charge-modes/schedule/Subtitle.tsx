/*
 * Shows a pressable line of text with an arrow, and sends the user to one of two screens. Whether
 * the store holds a master tariff id decides the wording, the coloured band in front of it and the
 * target together, so the three can't disagree.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { isSmallerScreen } from '@/core/screenSize';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { ModalHandler } from '@/shell/modals';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { useAppSelector } from '@/store/hooks';
import { ratePlanMasterTariffIdSelector } from '@/store/selectors';
import { byScheduleModalTexts } from '../texts';

/** The dial's legend, which links to the rate plan. Without a plan, it's a link to find one. */
export function Subtitle({ hardwareId }: { hardwareId: string }) {
  // Only the presence of the id matters here, so the details of the plan needn't be loaded yet.
  const hasRatePlan = Boolean(useAppSelector(ratePlanMasterTariffIdSelector));
  const openRatePlan = () => {
    // The modal closes first, so that it doesn't stay open over the screen that is navigated to.
    ModalHandler.close();
    const params = { hardwareId, fromSettings: false };
    if (hasRatePlan) NavigationService.navigate(Routes.UTILITY_RATE_PLAN_SETTINGS, params);
    else NavigationService.navigate(Routes.WELCOME_COS_FUNNEL, params);
  };
  return (
    <TouchableOpacity accessibilityRole="button" onPress={openRatePlan} style={styles.row}>
      {hasRatePlan && <View style={styles.band} />}
      <Text style={styles.text}>
        {byScheduleModalTexts(hasRatePlan ? 'subtitleRatePlan' : 'subtitleNoRatePlan')}
      </Text>
      <CustomIcon iconKey={CustomIconKey.ARROW_RIGHT_BOLD} size={14} color={styles.text.color} />
    </TouchableOpacity>
  );
}

/**
 * The minimum height of 44 keeps a single line of text easy to press. The text may shrink, so a
 * long one wraps instead of pushing the arrow out of the row.
 */
const styles = StyleSheet.create({
  row: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    marginTop: -8,
    marginBottom: isSmallerScreen ? 0 : 16,
  },
  band: { width: 24, height: 11, borderRadius: 5.5, backgroundColor: PaletteTavelin.blue1000 },
  text: { ...TextStyles.paragraph, flexShrink: 1, color: PaletteTavelin.gray600 },
});
