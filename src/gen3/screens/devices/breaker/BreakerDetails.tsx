/*
 * Shows the current breaker's status, power and toggle, and keeps its data for the sheet that
 * renames it. The app state names the panel, and hooks turn that into the breaker, its live power
 * and whether the panel can be heard. From these the screen derives one status, which feeds the
 * header and decides on the notice about a pause. The toggle is left out as long as there is no
 * breaker.
 */
import { useEffect } from 'react';
import { PanelOffline } from '@/gen3/components/PanelOffline';
import { useAppState } from '@/gen3/state/appState';
import { getBreakerStatus } from '@/gen3/state/breakerDisplay';
import { BreakerType } from '@/gen3/state/breakerType';
import { breakerDetailsSelector } from '@/gen3/state/selectors';
import { useConnectionLoss } from '@/gen3/state/useConnectionLoss';
import { ControllableApplianceState } from '@/messages/io/wexo/traits/common/load_management/load_management';
import { NavigationService } from '@/shell/services/navigation';
import { openSheet } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { Box, HeaderElement, Text } from '@/ui-kit';
import { ScrollableScreen } from '@/ui-kit/containers';
import { useBreakerLivePower } from '../useBreakerLivePower';
import { BreakerDetailsHeader } from './BreakerDetailsHeader';
import { BreakerToggle } from './BreakerToggle';
import { type BreakerTabDetails, getBreakerDetailsStateData } from './breakerTabDetails';
import { useBreakerDetailsForTabNumber } from './useBreakerDetailsForTabNumber';

/** One breaker of the current panel, with its switch. */
export function BreakerDetails() {
  const { panelResourceId } = useAppState(breakerDetailsSelector);
  const breaker = useBreakerDetailsForTabNumber();
  const livePower = useBreakerLivePower(panelResourceId, breaker?.metricInstanceId);
  const isThrottled = breaker?.applianceLoadState === ControllableApplianceState.THROTTLED;
  // Without a connection the last reported state may be out of date, so the status is left
  // undefined. That also hides the notice for a paused breaker.
  const isLive = !useConnectionLoss(panelResourceId);
  // After a change of home the breaker is gone, and is shown neither as on nor as off.
  const status =
    isLive && breaker
      ? getBreakerStatus(breaker.switchState, breaker.disconnectReasons, isThrottled)
      : undefined;
  // Runs on every render, even without a breaker, because hooks can't be called conditionally.
  useKeepForNameSheet(breaker);

  return (
    <ScrollableScreen testID="breaker-details">
      <BreakerDetailsHeader
        tabNumber={breaker?.tabNumber ?? 0}
        breakerType={breaker?.breakerType ?? BreakerType.None}
        circuitDataList={breaker?.circuitDataList ?? []}
        breakerStatus={status}
        livePower={livePower}
        leftElement={
          <HeaderElement
            testID="breaker-details-header-back-button"
            type="icon"
            icon="arrowBack"
            onPress={() => NavigationService.goBack()}
          />
        }
        rightElement={
          breaker && <Actions panelResourceId={panelResourceId} breaker={breaker} isLive={isLive} />
        }
      />
      {status === 'Paused' && <OffForNow />}
      <PanelOffline panelId={panelResourceId} />
    </ScrollableScreen>
  );
}

/** Warns a homeowner who wants to work on the circuit that it will come back on by itself. */
function OffForNow() {
  const { t } = useTranslation();
  return (
    <Text variant="primaryContentText" color="neutral.050" padding={22}>
      {t('breakerDetails.offForNow')}
    </Text>
  );
}

type ActionsProps = { panelResourceId: string; breaker: BreakerTabDetails; isLive: boolean };

/**
 * The toggle's key joins panel and tab, so another breaker gets a new toggle. Without the key,
 * React would keep the old one's state, and a press still pending on tab 3 of one panel could
 * carry over to tab 3 of the next.
 */
const Actions = ({ panelResourceId, breaker, isLive }: ActionsProps) => (
  <Box flexDirection="row" alignItems="center" gap={20}>
    <BreakerToggle
      key={`${panelResourceId} ${breaker.tabNumber}`}
      panelResourceId={panelResourceId}
      breaker={breaker}
      isLive={isLive}
    />
    <HeaderElement
      testID="breaker-details-header-more-button"
      type="icon"
      icon="more"
      onPress={() => openSheet('EditCircuitName')}
    />
  </Box>
);

/** Keeps the breaker in the app state, where the sheet `EditCircuitName` reads it. */
function useKeepForNameSheet(breaker: BreakerTabDetails | undefined): void {
  const { setBreakerDetailsData, resetBreakerDetailsData } = useAppState(breakerDetailsSelector);
  // Writes again whenever the breaker changes, so the sheet sees fresh data. If the breaker
  // becomes undefined, the last data stays until the screen goes.
  useEffect(() => {
    if (breaker) setBreakerDetailsData(getBreakerDetailsStateData(breaker));
  }, [breaker, setBreakerDetailsData]);

  // The cleanup has an effect of its own: in the one above it would run at each change of the
  // breaker, not just when the screen unmounts. If tab 5 has been opened by then, the active route
  // is again `BreakerDetails`, and a reset would leave that screen without its breaker.
  useEffect(
    () => () => {
      // Another breaker may have been opened while this screen was sliding out, and stays current.
      if (NavigationService.getActiveRoute()?.name !== 'BreakerDetails') resetBreakerDetailsData();
    },
    [resetBreakerDetailsData],
  );
}
