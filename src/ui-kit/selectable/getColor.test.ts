/*
 * Checks the background that `getColor` picks from the dark theme. Two cases set both flags, to
 * show that a selected chip keeps its selected colour when disabled; the last shows that gray-out
 * ignores selection.
 */
import { getComponentStyles } from '../theme/componentStyles';
import { getColor, type SelectableFlavor } from './getColor';

test.each<[SelectableFlavor, boolean, boolean, string]>([
  ['common', true, true, 'neutral.800'],
  ['common', false, true, 'neutral.950'],
  ['mint', true, true, 'mint.400'],
  ['mint', false, false, 'neutral.950'],
  ['gray-out', true, false, 'neutral.950'],
])('a %s chip, selected %p, disabled %p, is %s', (flavor, selected, disabled, background) => {
  const { selectableProperties } = getComponentStyles('dark');
  expect(getColor({ selected, disabled }, flavor, selectableProperties).bg).toBe(background);
});
