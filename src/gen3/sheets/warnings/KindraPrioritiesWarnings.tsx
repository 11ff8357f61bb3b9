/*
 * Shows one notice whose texts and test ids follow from the warning type.
 */
import { useTranslation } from '@/texts/gen3';
import { CloseButton, NoticeSheet } from '../parts/NoticeSheet';

/**
 * Each value is part of a text key and of the test ids, so a new one needs its own title and
 * subtitle under `kindra.priorityOrderWarnings`.
 */
export type PriorityWarningType = 'heatStrip' | 'airHandler' | 'acCondenser' | 'error';

type Props = {
  warningType?: PriorityWarningType;
  subtitle?: string;
};

/** Why a priority order is not valid, or that it wasn't saved. */
export function KindraPrioritiesWarnings({ warningType = 'error', subtitle }: Props) {
  const { t } = useTranslation();
  // Without a type this is `error-priority-order-warning-sheet`.
  const id = `${warningType}-priority-order-warning-sheet`;
  return (
    <NoticeSheet
      testID={id}
      icon="info"
      iconTestID={`${id}-hero-icon`}
      closeTestID={`${id}-right-header-element`}
      title={t(`kindra.priorityOrderWarnings.${warningType}.title`)}
      subtitle={subtitle ?? t(`kindra.priorityOrderWarnings.${warningType}.subtitle`)}
    >
      <CloseButton testID={`${id}-close-button`} />
    </NoticeSheet>
  );
}
