/*
 * Draws a breaker's tile in the panel map, with its circuits, their amperage and, while the panel
 * is connected, its live status. Pressing the tile opens the breaker's details by its tab number.
 * The label layout depends on the poles and on how many circuits share the breaker.
 */
import { Fragment } from 'react';
import { StyleSheet } from 'react-native';
import { openBreakerDetails } from '@/gen3/navigation/openBreakerDetails';
import { getSpaceText } from '@/gen3/state/spaceText';
import { Box, Touchable } from '@/ui-kit';
import type { BreakerItem } from './breakerItems';
import { CircuitLabel } from './CircuitLabel';
import { LivePowerStatus } from './LivePowerStatus';
import { CARD_RADIUS, sideOf, Tile, TileCard } from './Tile';

/**
 * A one-pole tile has little height, so two circuits on it get one line each, while a single
 * circuit may use two. On a two-pole tile each circuit gets two lines, and a divider precedes
 * every circuit but the first.
 */
export function Breaker({
  tabNumber,
  breakerType,
  circuitLabels,
  status,
  metricInstanceId,
  isLive,
}: BreakerItem & { isLive: boolean }) {
  const isTwoPole = breakerType === 'twoPole';
  // Passed on to labels and status, so that both lay out their rows for the same side.
  const position = sideOf(tabNumber);
  return (
    <Tile tabNumber={tabNumber} isTwoPole={isTwoPole}>
      <Touchable
        dims
        testID={`panel-breaker-${tabNumber}`}
        accessibilityHint={getSpaceText(tabNumber, { isTwoPole })}
        onPress={() => openBreakerDetails(tabNumber)}
        style={styles.touchable}
      >
        <TileCard>
          <Box gap={isTwoPole ? 8 : 4}>
            {circuitLabels.map(({ circuitName, amperage }, place) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: two circuits of a breaker may have one name.
              <Fragment key={place}>
                {isTwoPole && place > 0 && <Box height={1} backgroundColor="neutral.850" />}
                <CircuitLabel
                  circuitName={circuitName}
                  amperage={amperage}
                  position={position}
                  numberOfLines={isTwoPole || circuitLabels.length === 1 ? 2 : 1}
                />
              </Fragment>
            ))}
          </Box>
          {isLive && (
            <LivePowerStatus
              metricInstanceId={metricInstanceId}
              position={position}
              status={status}
            />
          )}
        </TileCard>
      </Touchable>
    </Tile>
  );
}

/**
 * Grows so that the whole tile takes the press, with the corners of the card it wraps.
 */
const styles = StyleSheet.create({ touchable: { flexGrow: 1, borderRadius: CARD_RADIUS } });
