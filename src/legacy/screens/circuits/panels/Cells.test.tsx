/*
 * Runs one circuit and one meter through the real parser, then draws the record that bears the
 * wanted name, so the parser and the cell are checked together.
 */
import { screen } from '@testing-library/react-native';
import { showAtHome } from '@/legacy/components/testing';
import type { PanelHardware } from '@/store/multiPanels';
import { parseBreakersInformation } from './breakers';
import { PanelBreakerSpace } from './Cells';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

test.each([
  ['a meter without a circuit is called neither on nor off', 'METER', undefined],
  ['a circuit that is off says so', 'Oven', 'Off'],
])('%s', (_, name, label) => {
  // The meter sits at position 1 with no circuit there, so its record is made from hardware and
  // has no state.
  const meter: PanelHardware = {
    hardwareId: 'meter',
    model: 'METER',
    type: 'REMOTE_METER',
    branches: [{ tabNumber: 1, location: 'IN_PANEL' }],
  };
  const branch = { branchId: 'oven', tabNumber: 2 };
  const oven = {
    spaceId: 'oven',
    panelId: 'main',
    name: 'Oven',
    state: 'DISABLED',
    branch,
  } as const;
  const record = parseBreakersInformation([oven], [meter]).find((one) => one.name === name);
  if (!record) throw new Error('Nothing is drawn');
  showAtHome(<PanelBreakerSpace record={record} />);
  expect(screen.getByText(name)).toBeOnTheScreen();
  // Without a state no label is drawn, the query gives null, and the optional chain turns that
  // into the expected undefined.
  expect(screen.queryByTestId('state-label-text')?.props.children).toBe(label);
});
