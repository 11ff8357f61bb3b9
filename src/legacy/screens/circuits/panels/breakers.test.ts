/*
 * Checks how circuits and hardware are placed on a panel's positions, and which of them wins when
 * they claim the same one.
 */
import type { PanelHardware } from '@/store/multiPanels';
import type { Branch, SpaceData } from '@/store/spaces';
import { parseBreakersInformation } from './breakers';

jest.mock('@/platform/storage');

const circuit = (name: string, tabNumber: number, dipole = false): SpaceData => ({
  spaceId: name,
  panelId: 'panel',
  name,
  branch: { branchId: name, tabNumber, dipole },
});

const device = (model: string, tabNumber: number, location = 'IN_PANEL'): PanelHardware => ({
  hardwareId: model,
  model,
  branches: [{ tabNumber, location } as Branch],
});

// In the last case Drive beats Charger at 1, Lamp takes 3 from Drive's second pole, and IQ8 takes
// 4 from Oven's.
test.each<[string, SpaceData[], PanelHardware[], string[]]>([
  ['two poles cover the next row', [circuit('Oven', 1, true)], [], ['Oven 1+3', '-', '^', '-']],
  ['hardware takes two rows', [], [device('IQ8', 2)], ['-', 'IQ8 2+4', '-', '^']],
  ['hardware outside is left out', [], [device('IQ8', 1, 'UPSTREAM')], ['-', '-', '-', '-']],
  [
    'a circuit wins over hardware, and both over a second pole',
    [circuit('Drive', 1, true), circuit('Oven', 2, true), circuit('Lamp', 3)],
    [device('Charger', 1), device('IQ8', 4)],
    ['Drive 1+3', 'Oven 2+4', 'Lamp 3', 'IQ8 4+6'],
  ],
])('%s', (_, spaces, hardware, expected) => {
  const records = parseBreakersInformation(spaces, hardware);
  // A covered position also has exist set, so it must be told apart first. It becomes "^", a free
  // one "-".
  const drawn = records.map(({ exist, isSecondPartOfDipoleOrHardware, name, breakers }) => {
    if (isSecondPartOfDipoleOrHardware) return '^';
    return exist ? `${name} ${breakers?.join('+')}` : '-';
  });
  // Every panel gives 32 records, though only the first four are compared.
  expect(drawn).toHaveLength(32);
  expect(drawn.slice(0, 4)).toEqual(expected);
});
