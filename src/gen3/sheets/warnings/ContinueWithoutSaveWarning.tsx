/*
 * Asks whether to leave without saving, and runs the given action only if the user chooses to
 * continue.
 */
import { useTranslation } from '@/texts/gen3';
import { Button } from '@/ui-kit';
import { CancelButton, NoticeSheet } from '../parts/NoticeSheet';
import { useAnswer } from '../parts/useAnswer';

const ID = 'continue-without-save-warning-sheet';

type Props = { continueWithoutSaveAction: () => void };

export function ContinueWithoutSaveWarning({ continueWithoutSaveAction }: Props) {
  const { t } = useTranslation();
  // The opener's callback runs at every closing, also with false, hence the `leaves &&`. The
  // action runs when the sheet unmounts, not at the press itself.
  const closeWith = useAnswer((leaves) => leaves && continueWithoutSaveAction(), false);
  return (
    <NoticeSheet
      testID={ID}
      icon="settingsInfo"
      title={t('kindra.ContinueWithoutSaveWarning.title')}
    >
      <CancelButton testID={`${ID}-cancel-button`} variant="primary" />
      <Button
        testID={`${ID}-continue-without-saving-button`}
        variant="secondary"
        label={t('kindra.ContinueWithoutSaveWarning.subtitle')}
        onPress={() => closeWith(true)}
      />
    </NoticeSheet>
  );
}
