/*
 * Draws one energy source as a button, with its icon on top, then its live power, then the
 * caller's children. The source type is the key both to the fixed settings, such as icon and
 * target device, and to the flow state, which governs dimming, pressing and the power figure. The
 * children are rendered whatever that state is.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { navigateTo } from '@/shell/navigateTo';
import { Box, Touchable } from '@/ui-kit';
import { isFlowStateDisabled } from '../state/flowRules';
import { LivePower } from './LivePower';
import { NodeIcon } from './NodeIcon';
import { SOURCES_CONFIG, type SourceType } from './sources';
import { useFlowState } from './useFlowState';

/**
 * SourceIcons adds this to the square's side as the width of its rows. The two sources of a row,
 * pushed to the ends, thus have their centres exactly one side apart.
 */
export const ENERGY_FLOW_SOURCE_SIZE = 100;
/**
 * SourceIcons takes half of this off the upper row's height, so that the centres of the lower
 * icons, not their tops, lie on the square's edge.
 */
export const ENERGY_FLOW_ICON_SIZE = 36;

interface SourceProps {
  sourceType: SourceType;
  /** Stands under the power. */
  children?: ReactNode;
}

/** A source with its live power. Without a flow it is dimmed and can't be pressed. */
export function Source({ sourceType, children }: SourceProps) {
  const { iconName, device, testID } = SOURCES_CONFIG[sourceType];
  const isDisabled = isFlowStateDisabled(useFlowState(sourceType));
  return (
    <Touchable
      dims
      testID={testID}
      disabled={isDisabled}
      hitSlop={20}
      onPress={navigateTo('Tabs', { screen: 'HardwareTab', params: { targetDeviceType: device } })}
      style={styles.source}
    >
      <NodeIcon
        node={sourceType}
        name={iconName}
        size={ENERGY_FLOW_ICON_SIZE}
        isDimmed={isDisabled}
      />
      <Box marginTop={6} alignItems="center">
        {!isDisabled && <LivePower node={sourceType} testID={testID} />}
        {children}
      </Box>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  source: { width: ENERGY_FLOW_SOURCE_SIZE, alignItems: 'center', borderRadius: 12 },
});
