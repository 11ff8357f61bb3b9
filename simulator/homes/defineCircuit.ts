import { habits } from '../home/habits';
import type { CircuitDefinition } from './define';

/** A circuit for lights and outlets, with a steady load and 20 amps, unless `more` says otherwise. */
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
