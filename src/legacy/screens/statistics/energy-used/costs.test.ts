/*
 * Compares the savings texts of a circuit and of the home for the same breakdown and plan.
 */
import { homeDollarSubtitle, spaceSavingsForCostBreakdown } from './costs';

const paid = (...parts: [cost: number, rate: number][]) => ({
  periods: parts.map(([cost, rate]) => ({ cost, rate })),
});
/**
 * The lowest rate is 0.1: 3 dollars paid at 0.3 would have been 1 dollar, which saves 2.00.
 */
const plan = [{ rate: 0.1 }, { rate: 0.3 }, { rate: 0.2 }];

// Savings of 0.08 on 0.12 count for a circuit by their share. Savings of 0.09 on 1.18 miss both
// limits, yet the home still names them.
test.each([
  [paid([3, 0.3], [1, 0.1]), 'Save up to $2.00', 'Save up to $2.00'],
  [paid([3, 0.3], [1, 0.1], [0, 0]), 'Save up to $2.00', 'Save up to $2.00'],
  [paid([3, 0.3]), 'Save up to $2.00', 'Save up to $2.00'],
  [paid([0.12, 0.3]), 'Save up to $0.08', 'Save up to $0.08'],
  [paid([0.18, 0.2], [1, 0.1]), 'Already off-peak', 'Save up to $0.09'],
  [paid([3, 0.1]), 'Already off-peak', 'Save up to $0.00'],
  [paid([0, 0]), 'Already off-peak', 'Save up to $0.00'],
  [undefined, undefined, undefined],
])('after %j a circuit says "%s" and the home "%s"', (breakdown, circuit, home) => {
  expect(spaceSavingsForCostBreakdown(breakdown, plan)).toBe(circuit);
  expect(homeDollarSubtitle(breakdown, plan)).toBe(home);
});
