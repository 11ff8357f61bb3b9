/*
 * Asks for confirmation before a breaker is turned on, and passes the answer to the opener when
 * the sheet closes.
 */
import { useTranslation } from '@/texts/gen3';
import { Button } from '@/ui-kit';
import { CancelButton, NoticeSheet } from '../parts/NoticeSheet';
import { useAnswer } from '../parts/useAnswer';

const ID = 'turn-on-kindra-breaker-warning-sheet';

type Props = { onTurnOnAnyway: (turnOn: boolean) => void };

export function TurnOnKindraBreakerWarning({ onTurnOnAnyway }: Props) {
  const { t } = useTranslation();
  // Starts from false, so cancelling or closing the sheet in any other way means "don't turn on".
  // Only the second button sets true, and the opener hears of it as the sheet unmounts.
  const closeWith = useAnswer(onTurnOnAnyway, false);
  return (
    <NoticeSheet
      testID={ID}
      icon="info"
      iconTestID={`${ID}-icon`}
      title={t('breakerDetails.turnOnKindraBreakerWarning.title')}
      subtitle={t('breakerDetails.turnOnKindraBreakerWarning.subtitle')}
    >
      <CancelButton testID={`${ID}-footer-cancel-button`} variant="primary" />
      <Button
        testID={`${ID}-footer-turn-on-anyway-button`}
        variant="secondary"
        label={t('breakerDetails.turnOnKindraBreakerWarning.turnOnAnyway')}
        onPress={() => closeWith(true)}
      />
    </NoticeSheet>
  );
}
