/*
 * Shows two backup times on one card, each as a clock with its own colour and caption. Both clocks
 * take their sizes, caption style and loading flag from one shared object, so they change
 * together. The card and its arrow link lead to the screen for backup priorities.
 */
import { StyleSheet } from 'react-native';
import type { TimeNumbers } from '@/core/utilities';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { navigateTo } from '@/shell/navigateTo';
import { Routes } from '@/shell/routes';
import { buildTranslate } from '@/texts/legacy';
import { Clock } from './Clock';
import { FlowCard } from './FlowCard';
import { useIsChargeUnknown } from './useIsChargeUnknown';

/**
 * The times are handed to the clocks unchanged, and a missing one isn't replaced by a default
 * here.
 */
interface BatteryBackupProps {
  highPriorityTime?: TimeNumbers;
  lowPriorityTime?: TimeNumbers;
  title?: string;
  isCardTouchable?: boolean;
  /**
   * Has no default in this component, so an omitted value reaches `FlowCard` as `undefined`.
   */
  isLinkTouchable?: boolean;
  isButtonInsideCard?: boolean;
}

const translate = buildTranslate('common.battery');

/** How long the battery would carry the home through an outage. */
export function BatteryBackup({
  highPriorityTime,
  lowPriorityTime,
  title,
  isCardTouchable = false,
  isLinkTouchable,
  isButtonInsideCard,
}: BatteryBackupProps) {
  // The hook is called once per render for both clocks, so they enter and leave the loading state
  // at the same time. It has to stay outside any condition, like every hook.
  const clock = {
    numbersFontSize: 36,
    timeCharactersFontSize: 24,
    textStyle: styles.caption,
    loadingData: useIsChargeUnknown(),
  };
  // `navigateTo(...)` runs during the render, and its result is what the card gets as its handler.
  // The route is therefore fixed before the press.
  return (
    <FlowCard
      title={title}
      navigateTo={navigateTo(Routes.BACKUP_PRIORITIES)}
      isCardTouchable={isCardTouchable}
      hasArrowLink
      arrowLinkMessage={translate('backupTimeButton')}
      isLinkTouchable={isLinkTouchable}
      isButtonInsideCard={isButtonInsideCard}
      testID="battery-backup-flow-card"
    >
      <Clock
        {...clock}
        totalTime={highPriorityTime}
        timeColor={PaletteTavelin.green100}
        text={translate('mustHave')}
        containerStyle={styles.first}
      />
      <Clock
        {...clock}
        totalTime={lowPriorityTime}
        timeColor={PaletteTavelin.orange300}
        text={translate('niceToHave')}
      />
    </FlowCard>
  );
}

const styles = StyleSheet.create({
  first: { marginBottom: 20 },
  caption: { ...TextStyles.body, marginTop: 8, color: PaletteTavelin.gray600, lineHeight: 18.62 },
});
