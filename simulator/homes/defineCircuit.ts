import { habits } from '../home/habits';
import type { CircuitDefinition } from './define';

/** Lights and outlets on 20 amps that draw steadily, unless `more` says otherwise. */
export const circuit = (
  name: string,
  watts: number,
  more: Partial<CircuitDefinition> = {},
): CircuitDefinition => ({
  name,
  habit: habits.steady(watts),
  amps: 20,
  category: 'lighting_outlets',
  ...more,
});
