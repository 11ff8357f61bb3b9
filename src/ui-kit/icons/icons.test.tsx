/*
 * Checks the icon tables against the list of names, then the drawings as strings, then `Icon` as
 * rendered. The table tests read the SVG markup directly, so a drawing with a missing number or a
 * stray colour fails without being rendered. The last two tests cover what only rendering shows:
 * size, token colour and an unknown name.
 */
import { render, screen } from '@testing-library/react-native';
import { Path } from 'react-native-svg';
import { WexoThemeProvider } from '../theme';
import { applianceIcons } from './applianceIcons';
import { commonIcons } from './commonIcons';
import { ICONS, type IconName, WEXO_ICONS } from './iconNames';
import { iconsIndex } from './iconsIndex';
import { Icon } from './index';
import { settingsIcons } from './settingsIcons';
import { tabIcons } from './tabIcons';

/**
 * Lists the colours written into a drawing, once each, in order of first appearance.
 * `currentColor` is left out because it takes the tint; any other value counts, even `none`. For
 * `notification` that leaves `['#F7483B']`.
 */
const fixedColours = (name: IconName) => [
  ...new Set(
    [...iconsIndex[name].matchAll(/(?:fill|stroke)="([^"]+)"/g)]
      .map(([, colour]) => colour)
      .filter((colour) => colour !== 'currentColor'),
  ),
];

// The table sizes add up to 169, the same as the number of different names, so no name can be in
// two tables. If one were, the later spread in `iconsIndex` would silently replace the earlier
// drawing.
test('each of the 169 names has one drawing in one table', () => {
  const tables = [applianceIcons, commonIcons, settingsIcons, tabIcons].map(Object.keys);
  expect(tables.map((names) => names.length)).toEqual([49, 94, 22, 4]);
  expect(new Set(tables.flat())).toEqual(new Set(Object.values(ICONS)));
  expect(new Set(Object.values(ICONS)).size).toBe(169);
});

test('drawings are complete and need no ids, which would clash in a browser', () => {
  for (const [name, drawing] of Object.entries(iconsIndex)) {
    // The name is compared along with the drawing only so that a failure says which icon it was.
    expect([name, drawing]).toEqual([name, expect.stringMatching(/^<(path|g) /)]);
    expect([name, drawing]).toEqual([
      name,
      expect.not.stringMatching(/NaN|undefined|Infinity| id=/),
    ]);
  }
});

test('appliances, tabs and settings follow the tint, apart from the marks that never change', () => {
  const marked = [applianceIcons, tabIcons, settingsIcons]
    .flatMap((table) => Object.keys(table) as IconName[])
    .filter((name) => fixedColours(name).length);
  // The order counts: tables as listed above, then keys as written in each table. Both names come
  // from `settingsIcons`.
  expect(marked).toEqual(['notification', 'kindraCircle']);
});

// An empty list means that the whole drawing follows the tint.
test.each<[IconName, string[]]>([
  ['notification', ['#F7483B']],
  ['kindraCircle', ['#20252D']],
  ['kindraBlack', ['#20252D', 'white']],
  ['check', ['black']],
  ['circleConfirm', ['#20252D']],
  ['cellConnectionTwoBars', ['#D3D6DB', 'black']],
  ['cellConnectionTwoBarsDark', ['#49525F']],
  ['cellConnectionFullDark', []],
  ['wifiOneBar', []],
  ['wifiThreeBarsDark', ['#49525F']],
  ['quarterProgress', ['#D3D6DB']],
  ['internetCircle', ['#08090B']],
  ['numberOne', ['#DAE1E7', '#20252D']],
])('%s keeps its own colours %j', (name, colours) => {
  expect(fixedColours(name)).toEqual(colours);
});

// Strings compare by content here, so the drawings must be identical to the character.
test('the same device looks the same everywhere', () => {
  expect(iconsIndex.evCharger).toBe(iconsIndex.wexoDrive);
  expect(iconsIndex.devices).toBe(iconsIndex.wexoPanel);
  expect(iconsIndex.feed).toBe(iconsIndex.control);
  expect(WEXO_ICONS.TABS.HOME).toBe('homeLegacy');
});

test('an icon takes its size and the colour of its token', () => {
  render(<Icon name="240" size={48} color="mint.400" testID="plug-icon" />, {
    wrapper: ({ children }) => <WexoThemeProvider mode="dark">{children}</WexoThemeProvider>,
  });
  // `mint.400` is a token, so the theme wrapper is needed to turn it into the hex value.
  expect(screen.getByTestId('plug-icon').props).toMatchObject({
    bbWidth: 48,
    bbHeight: 48,
    color: '#2EDBB1',
  });
  expect(screen.UNSAFE_getAllByType(Path).length).toBeGreaterThan(0);
});

test('a name that no icon has is refused by the compiler and draws nothing', () => {
  // @ts-expect-error There is no such icon.
  render(<Icon name="dropdown" size={24} testID="empty-icon" />);
  expect(screen.getByTestId('empty-icon')).toBeTruthy();
  expect(screen.UNSAFE_queryAllByType(Path)).toEqual([]);
});
