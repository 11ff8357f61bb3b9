import type { KindraTrait_ConfigurableServiceLimit_EnablementStatus as Status } from '@/messages/io/wexo/traits/kindra/kindra';
import { useAppSelector } from '@/store/hooks';
import { specificPanelBackupServiceLimitSelector } from '@/store/selectors';

// By their numbers, so that the settings don't load the load-management messages.
const UNSPECIFIED: Status.UNSPECIFIED = 0;
const UNCONFIGURED: Status.UNCONFIGURED = 1;

/** Whether an installer has given the panel a limit for its backup source, be it on or off. */
export const useBackupSourceServiceLimit = (panelId: string): boolean =>
  useAppSelector((state) => {
    const limit = specificPanelBackupServiceLimitSelector(panelId)(state);
    const status = limit?.enablementStatus ?? UNSPECIFIED;
    return status !== UNSPECIFIED && status !== UNCONFIGURED;
  });
