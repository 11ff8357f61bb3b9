/*
 * Draws the bottom row of a breaker's tile: the live power and, for a breaker with a status, its
 * switch. The reading subscribes to its meter in a component of its own.
 */
import { BreakerStatusSwitch } from '@/gen3/components/BreakerStatusSwitch';
import { LivePowerText } from '@/gen3/components/LivePowerText';
import { useAppState } from '@/gen3/state/appState';
import type { BreakerStatus } from '@/gen3/state/breakerDisplay';
import { panelIdSelector } from '@/gen3/state/selectors';
import { Box } from '@/ui-kit';
import { carriesPower } from '../breakerLoad';
import { useBreakerLivePower } from '../useBreakerLivePower';
import { INWARDS, type Side } from './Tile';

interface Props {
  metricInstanceId: number;
  position: Side;
  /** Missing for a breaker through which solar or a battery feeds the panel. */
  status?: BreakerStatus;
}

/**
 * Without a status the power is shown and the switch left out. With one, the power appears if that
 * status carries power. The box around the reading stays even when empty and grows, which keeps
 * the switch at its end of the row.
 */
export function LivePowerStatus({ metricInstanceId, position, status }: Props) {
  return (
    <Box
      flexDirection={INWARDS[position]}
      flexWrap="wrap"
      alignItems="center"
      justifyContent="flex-end"
      minHeight={20}
      rowGap={4}
    >
      <Box flexGrow={1} flexDirection={INWARDS[position]}>
        {(!status || carriesPower(status)) && <MeterReading meterId={metricInstanceId} />}
      </Box>
      {status && <BreakerStatusSwitch status={status} size="small" />}
    </Box>
  );
}

/** A component of its own, so that a new reading redraws nothing else. */
function MeterReading({ meterId }: { meterId: number }) {
  // The meter is looked up in the current panel; no reading gives an empty text.
  const livePower = useBreakerLivePower(useAppState(panelIdSelector), meterId);
  return <LivePowerText variant="small" livePower={livePower ?? ''} />;
}
