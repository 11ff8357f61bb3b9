/*
 * Shows a notice that the maximum of critical breakers is reached; its one button just closes the
 * sheet, and the opener gets no answer.
 */
import { useTranslation } from '@/texts/gen3';
import { CloseButton, NoticeSheet } from '../parts/NoticeSheet';

const ID = 'critical-breaker-max-reached-warning-sheet';

export function CriticalBreakerMaxWarning() {
  const { t } = useTranslation();
  return (
    <NoticeSheet
      testID={ID}
      icon="settingsInfo"
      title={t('settings:criticalBreakers.maxReachedWarning.title')}
      subtitle={t('settings:criticalBreakers.maxReachedWarning.subtitle')}
    >
      <CloseButton testID={`${ID}-close-button`} />
    </NoticeSheet>
  );
}
