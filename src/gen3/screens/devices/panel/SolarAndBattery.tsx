/*
 * Draws the tile of a breaker that brings in power from solar, batteries or both. It lists the
 * names of the sources beside their icons and the amperage, and adds the live power while the
 * panel is connected. The tile takes the two-pole size and, unlike an ordinary breaker, doesn't
 * respond to a press.
 */
import { Box, Icon } from '@/ui-kit';
import type { FeederItem } from './breakerItems';
import { AmpText, CircuitName } from './CircuitLabel';
import { LivePowerStatus } from './LivePowerStatus';
import { INWARDS, sideOf, Tile, TileCard } from './Tile';

const ICON_SIZE = 24;

/** A breaker through which batteries or solar feed the panel. It can't be switched from the app. */
export function SolarAndBattery({
  variant,
  tabNumber,
  amperage,
  metricInstanceId,
  batteryAndSolarLabels,
  isLive,
}: FeederItem & { isLive: boolean }) {
  const position = sideOf(tabNumber);
  // Each icon is left out for the opposite variant alone, so a variant that is neither 'battery'
  // nor 'solar' shows both. No status is passed to the power row, which therefore has no switch.
  return (
    <Tile tabNumber={tabNumber} isTwoPole>
      <TileCard testID={`${variant}-feeder`}>
        <Box flexDirection={INWARDS[position]} gap={6}>
          <Box flex={1} gap={4} paddingTop={4}>
            {batteryAndSolarLabels.map((label, place) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: inverters of one maker have one name.
              <CircuitName key={place} circuitName={label} numberOfLines={1} />
            ))}
          </Box>
          <Box alignItems="center" gap={8}>
            {variant !== 'battery' && <Icon name="solar" size={ICON_SIZE} color="energy.solar" />}
            {variant !== 'solar' && (
              <Icon name="homeBattery" size={ICON_SIZE} color="energy.battery" />
            )}
            <AmpText amperage={amperage} />
          </Box>
        </Box>
        {isLive && <LivePowerStatus metricInstanceId={metricInstanceId} position={position} />}
      </TileCard>
    </Tile>
  );
}
