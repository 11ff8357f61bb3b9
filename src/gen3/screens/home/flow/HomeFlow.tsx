/*
 * Draws the home as one round button as wide as the ring, with its icon above its live power. The
 * state of the home's flow decides whether the icon is dimmed and whether the figure is mounted,
 * but not the press, which stays enabled in both cases.
 */
import { StyleSheet } from 'react-native';
import { navigateTo } from '@/shell/navigateTo';
import { Box, Touchable } from '@/ui-kit';
import { isFlowStateDisabled } from '../state/flowRules';
import { LivePower } from './LivePower';
import { NodeIcon } from './NodeIcon';
import { useFlowState } from './useFlowState';

const ENERGY_FLOW_HOME_ICON_SIZE = 96;
/**
 * Kept free as a minimum height while the figure is absent, so that the centred icon doesn't shift
 * when the power comes or goes.
 */
const FIGURE_HEIGHT = 28;
const TEST_ID = 'energy-flow-diagram-home-icon';

/** The home in the middle of the ring. A press anywhere within the ring opens the energy consumption. */
export function HomeFlow({ ringRadius }: { ringRadius: number }) {
  const isDisabled = isFlowStateDisabled(useFlowState('home'));
  // A ring radius of 100 gives an icon of 80. From a radius of 120 on, the cap of 96 holds.
  const iconSize = Math.min(ENERGY_FLOW_HOME_ICON_SIZE, ringRadius * 0.8);
  return (
    <Touchable
      dims
      testID={`${TEST_ID}-touchable`}
      onPress={navigateTo('Home', { screen: 'EnergyConsumption' })}
      style={[
        styles.home,
        { width: 2 * ringRadius, height: 2 * ringRadius, borderRadius: ringRadius },
      ]}
    >
      <Box testID={TEST_ID}>
        <NodeIcon node="home" name="home" size={iconSize} isDimmed={isDisabled} />
      </Box>
      <Box minHeight={FIGURE_HEIGHT}>
        {!isDisabled && <LivePower node="home" testID={TEST_ID} />}
      </Box>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  home: { alignItems: 'center', justifyContent: 'center' },
});
