/*
 * Shows the breaker card with the two parts that also stand alone, the status switch and the power
 * text. Sample circuits feed the cards, and the variants that differ only in their controls are
 * mapped from a list. The page's name starts with "gen3-", so the gallery draws it in the dark
 * theme only.
 */
import { BreakerCard, type CircuitItemDetails } from '@/gen3/components/BreakerCard';
import { BreakerStatusSwitch } from '@/gen3/components/BreakerStatusSwitch';
import { LivePowerText } from '@/gen3/components/LivePowerText';
import { Box } from '@/ui-kit';
import { State, States } from '../States';
import { sampleCircuits } from '../sampleCircuits';

/**
 * Shared by the cards and their icons, so a press changes nothing on the page.
 */
const ignore = () => {};
/**
 * Takes circuits from the start of the samples, so first(3) holds those of first(2) and one more.
 * A count beyond the samples gives a shorter list, not an error.
 */
const first = (count: number): CircuitItemDetails[] => sampleCircuits.slice(0, count);

/**
 * The standard cards leave out different props in turn: the second has no percentage, and the
 * paused one has no power at all. Together they show how the card looks when a reading is missing.
 */
export default function BreakerCardPage() {
  return (
    <States>
      <State name="status and power">
        {(['small', 'large'] as const).map((size) => (
          <Box key={size} flexDirection="row" gap={10}>
            {(['On', 'Off', 'Throttled', 'Paused'] as const).map((status) => (
              <BreakerStatusSwitch key={status} status={status} size={size} />
            ))}
          </Box>
        ))}
        <Box flexDirection="row" gap={20}>
          <LivePowerText livePower="1.92 kW" />
          <LivePowerText livePower="1.92 kW" variant="small" />
        </Box>
      </State>
      <State name="standard">
        <BreakerCard
          circuitItemDetails={first(1)}
          powerValue="1.92 kW"
          powerPercentage="30%"
          breakerCardColor="blue.400"
          onPress={ignore}
        />
        <BreakerCard
          circuitItemDetails={first(1)}
          powerValue="0.93 kW"
          breakerStatus="Throttled"
          onPress={ignore}
        />
        <BreakerCard circuitItemDetails={first(2)} breakerStatus="Paused" onPress={ignore} />
        <BreakerCard
          circuitItemDetails={first(3)}
          powerValue="420 W"
          powerPercentage="7%"
          onPress={ignore}
        />
      </State>
      {(
        ['move-side', 'move-down', 'delete', 'checkedDisabled', 'disabled', 'loading'] as const
      ).map((variant) => (
        <State key={variant} name={variant}>
          <BreakerCard
            testId={variant}
            variant={variant}
            circuitItemDetails={first(1)}
            leftIconOnPress={ignore}
            rightIconOnPress={ignore}
          />
        </State>
      ))}
    </States>
  );
}
