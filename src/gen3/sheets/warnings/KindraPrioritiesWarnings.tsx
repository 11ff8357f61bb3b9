import { useTranslation } from '@/texts/gen3';
import { CloseButton, NoticeSheet } from '../parts/NoticeSheet';

export type PriorityWarningType = 'heatStrip' | 'airHandler' | 'acCondenser' | 'error';

type Props = {
  warningType?: PriorityWarningType;
  /** Only the answer may have got lost, so nobody knows whether the order was saved. */
  isUnanswered?: boolean;
};

/** Why a priority order is not valid, or that it wasn't saved. */
export function KindraPrioritiesWarnings({ warningType = 'error', isUnanswered }: Props) {
  const { t } = useTranslation();
  const id = `${warningType}-priority-order-warning-sheet`;
  return (
    <NoticeSheet
      testID={id}
      icon="info"
      iconTestID={`${id}-hero-icon`}
      closeTestID={`${id}-right-header-element`}
      title={t(`kindra.priorityOrderWarnings.${warningType}.title`)}
      subtitle={t(
        isUnanswered
          ? 'errors:errorSheet.unanswered'
          : `kindra.priorityOrderWarnings.${warningType}.subtitle`,
      )}
    >
      <CloseButton testID={`${id}-close-button`} />
    </NoticeSheet>
  );
}
