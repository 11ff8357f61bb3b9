/*
 * Shows the reminder and reports to its opener through `useAnswer` once the sheet has closed. Both
 * buttons give the same answer; the second also records in the app state that the reminder is to
 * be skipped.
 */
import { useAppState } from '@/gen3/state/appState';
import { userStateSelector } from '@/gen3/state/selectors';
import { useTranslation } from '@/texts/gen3';
import { Button } from '@/ui-kit';
import { NoticeSheet } from '../parts/NoticeSheet';
import { useAnswer } from '../parts/useAnswer';

const ID = 'breaker-safety-wall-sheet';

/**
 * The meaning is inverted: false after either button, true if the sheet was closed in another way,
 * in which case the user hasn't agreed.
 */
type Props = { onSheetClosed: (isWithoutChoice: boolean) => void };

/** The reminder before a breaker is switched off from the app. Either button lets that go ahead. */
export function BreakerSafetyWall({ onSheetClosed }: Props) {
  const { t } = useTranslation();
  const { setSkipBreakerSafetyWallModal } = useAppState(userStateSelector);
  const closeWith = useAnswer(onSheetClosed, true);
  const goAhead = () => closeWith(false);
  return (
    <NoticeSheet
      testID={ID}
      closeTestID="bottomsheet-header-close-icon"
      icon="caution"
      title={t('panelView.breakerSafetyWall.title')}
      subtitle={t('panelView.breakerSafetyWall.subtitle')}
    >
      <Button
        testID={`${ID}-footer-primary-button`}
        variant="secondary"
        label={t('panelView.breakerSafetyWall.primaryButtonText')}
        onPress={goAhead}
      />
      <Button
        testID={`${ID}-footer-secondary-button`}
        variant="tertiary"
        label={t('panelView.breakerSafetyWall.secondaryButtonText')}
        onPress={() => {
          // This flag is the one part of the app state that is persisted, so the choice outlives a
          // restart.
          setSkipBreakerSafetyWallModal();
          goAhead();
        }}
      />
    </NoticeSheet>
  );
}
