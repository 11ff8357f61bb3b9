/*
 * Checks that the icon component finds a picture for each key in the key tables, sizes its box
 * from `size`, `width` and `height`, and honours aliases and outline forms. Pictures are compared
 * by the path data of the rendered SVG, so two keys count as the same picture when their paths
 * match. Single icons are rendered through `show`, which waits for lazily loaded pictures.
 */
import { act, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { PaletteTavelin } from '../theme';
import { CustomIcon, type CustomIconProps } from './CustomIcon';
import {
  ApplianceMonitoringIconKey,
  AppliancesIconKey,
  BrandsIconKey,
  CustomIconKey,
  type IconKey,
  SettingsIconKey,
  WexoDriveIconKey,
} from './keys';

/**
 * Values of the six tables in one list; a key that stood in two tables would appear here twice.
 */
const keys: IconKey[] = [
  CustomIconKey,
  AppliancesIconKey,
  SettingsIconKey,
  BrandsIconKey,
  WexoDriveIconKey,
  ApplianceMonitoringIconKey,
].flatMap((table) => Object.values<IconKey>(table));

const show = async (props: CustomIconProps) => {
  render(<CustomIcon testID="icon" {...props} />);
  // Large sets of pictures are loaded only once one of them is shown.
  await act(async () => {});
  return screen.getByTestId('icon');
};

/**
 * Joins the `d` of the paths in drawing order into one string, which makes whole pictures
 * comparable.
 */
const drawn = async (props: CustomIconProps) => {
  await show(props);
  return screen
    .UNSAFE_getAllByType(Path)
    .map((path) => path.props.d)
    .join();
};

// A Set drops duplicates, so a key shared by two tables would bring the count below 327. Adding or
// removing a key means changing this number too.
test('every key has a picture, and no two tables share a key', async () => {
  expect(new Set(keys).size).toBe(327);
  render(
    <View>
      {keys.map((key) => (
        <CustomIcon key={key} iconKey={key} testID={key} />
      ))}
    </View>,
  );
  await act(async () => {});
  const empty = keys.filter((key) => !screen.getByTestId(key).findAllByType(Svg).length);
  expect(empty).toEqual([]);
}, 60_000);

test.each([
  ['a square of 32', {}, { width: 32, height: 32 }],
  ['a wide box', { width: 108, size: 100 }, { width: 108, height: 100 }],
  ['the size where a side is 0', { width: 0, size: 20 }, { width: 20, height: 20 }],
  ['its own style', { size: 20, style: { height: 50 } }, { width: 20, height: 50 }],
])('the box is %s', async (_, props, size) => {
  expect(await show({ iconKey: CustomIconKey.HOME, ...props })).toHaveStyle(size);
});

// Keys are case-sensitive: 'TVDevice' has a picture, 'tvDevice' has none.
test('an unknown key leaves the box empty', async () => {
  const box = await show({ iconKey: 'tvDevice' as IconKey });
  expect(box).toHaveStyle({ width: 32, height: 32 });
  expect(box.children).toHaveLength(0);
});

test.each([
  ['kettleDevice', 'coffee'],
  ['TVDevice', 'tv'],
  ['printerDevice', 'power'],
  ['vehicleAccount', 'driveStats'],
  ['back', 'left'],
] as const)('%s shows the picture of %s', async (key, other) => {
  expect(await drawn({ iconKey: key })).toBe(await drawn({ iconKey: other }));
});

// `fillOpacity` marks the translucent areas, which must be gone in the outline form.
test.each(['generic', 'alertError', 'warning', 'ERROR_ICON'] as const)(
  '%s has a form that is outline only',
  async (iconKey) => {
    await show({ iconKey, onlyBorder: true, color: PaletteTavelin.red100 });
    const washes = screen.UNSAFE_getAllByType(Path).filter(({ props }) => props.fillOpacity);
    expect(washes).toEqual([]);
    expect(await drawn({ iconKey, onlyBorder: true })).not.toBe(await drawn({ iconKey }));
  },
);
