/*
 * Draws the home's energy flow in three situations, each a map from source to status. A
 * FlowAnimation is rendered for each source type, whether or not the map names it, and all share
 * one size with the component that wraps them.
 */
import { FlowAnimation } from '@/gen3/screens/home/flow/FlowAnimation';
import { SourcesAnimationFlow } from '@/gen3/screens/home/flow/SourcesAnimationFlow';
import { SOURCE_TYPES, type SourceType } from '@/gen3/screens/home/flow/sources';
import type { FlowStatus } from '@/gen3/screens/home/state/flowRules';
import { Box } from '@/ui-kit';
import { State, States } from '../States';

const SIZE = 290;

/**
 * Sources left out of a map count as disabled, so the empty map leaves all of them disabled, and
 * at night only grid and drive take part.
 */
const flows: Record<string, Partial<Record<SourceType, FlowStatus>>> = {
  'the ring alone': {},
  'noon: the sun fills the battery and feeds the grid': {
    solar: 'producing',
    grid: 'consuming',
    battery: 'consuming',
  },
  'night: the grid charges the car': { grid: 'producing', drive: 'consuming' },
};

export default function EnergyFlowPage() {
  return (
    <States>
      {Object.entries(flows).map(([name, flow]) => (
        <State key={name} name={name}>
          <Box width={SIZE} height={SIZE} alignSelf="center" backgroundColor="neutral.950">
            <SourcesAnimationFlow size={SIZE}>
              {SOURCE_TYPES.map((type) => (
                <FlowAnimation
                  key={type}
                  sourceType={type}
                  energyFlow={flow[type] ?? 'disabled'}
                  size={SIZE}
                />
              ))}
            </SourcesAnimationFlow>
          </Box>
        </State>
      ))}
    </States>
  );
}
