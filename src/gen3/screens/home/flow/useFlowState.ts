import { getEnergyFlowState } from '@/gen3/state/units';
import { useHomeStateData } from '../state/homeStateData';
import type { SourceType } from './sources';

export type FlowNode = SourceType | 'home';

/** Changes when the power starts, stops or turns, and not with every reading. */
export const useFlowState = (node: FlowNode) =>
  useHomeStateData((data) => getEnergyFlowState(data[`${node}Power`]));
