/*
 * Renders the drawings by key and checks the grid, the colours and the path data that reach the
 * SVG elements.
 */
import { render, screen } from '@testing-library/react-native';
import Svg, { Path } from 'react-native-svg';
import { ApplianceMonitoringIconKey } from '@/legacy/components/CustomIcon/keys';
import { PaletteTavelin } from '@/legacy/components/theme';
import { applianceMonitoringDrawings } from './index';

/**
 * Differs from the white of the appliances, so the tests can tell a drawing that uses the given
 * colour from one that ignores it.
 */
const green = PaletteTavelin.green100;

/**
 * Gathers the fills and strokes of the paths alone, without the unset ones; the fill of the Svg
 * itself doesn't count.
 */
const show = (key: ApplianceMonitoringIconKey) => {
  const Picture = applianceMonitoringDrawings[key];
  render(<Picture color={green} />);
  const lines = screen.UNSAFE_getAllByType(Path).map(({ props }) => props);
  return {
    viewBox: screen.UNSAFE_getByType(Svg).props.viewBox,
    colours: new Set(lines.flatMap(({ fill, stroke }) => [fill, stroke]).filter(Boolean)),
    paths: lines.map(({ d }) => d).join(''),
  };
};

const appliances = Object.values(ApplianceMonitoringIconKey).filter(
  (key) => key !== 'flowShieldIcon',
);

// Coordinates are computed inside strings, where a bad number raises no error but ends up in the
// path as text.
test.each(appliances)('%s is a whole drawing in white on its own grid', (key) => {
  const { viewBox, colours, paths } = show(key);
  expect(viewBox).toBe(key.endsWith('BigIcon') ? '0 0 162 162' : '0 0 40 40');
  expect(colours).toEqual(new Set([PaletteTavelin.white100]));
  expect(paths).not.toMatch(/NaN|undefined/);
});

test('the shield takes the colour that is asked for', () => {
  expect(show('flowShieldIcon').colours).toEqual(new Set([green]));
});
