/*
 * Checks how the spaces of a panel become entries, how feeders are labelled, which entries keep
 * their identity after a change, and how live power reads. Helpers write traits and resources into
 * the shared stores, and the hooks or selectors then read them back. Because the stores outlive a
 * test, they are reset before each one.
 */
import { renderHook } from '@testing-library/react-native';
import { appState } from '@/gen3/state/appState';
import type { PanelResources } from '@/gen3/state/resources/resourceModel';
import {
  clearTraits,
  linkTo,
  putBreaker,
  putPower,
  putTrait,
  select,
} from '@/gen3/state/traits/testing';
import {
  BackupSystemTrait,
  SolarInverterTrait,
  TeslaSystem_TeslaModel,
} from '@/messages/io/wexo/traits/backup/backup';
import { BranchControllerTrait } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { SwitchState } from '@/messages/io/wexo/traits/common/electrical/electrical';
import { useBreakerLivePower } from '../useBreakerLivePower';
import { panelViewSelector } from './selectors';
import { breakerDataSelector, useBreakersData } from './useBreakersData';

// Jest lifts this call above the imports, so appState already loads with the mocked storage.
jest.mock('@/platform/storage');

/**
 * The instance id follows the tab number unless a test needs the two to differ.
 */
const putSpace = (panelTabNumber: number, id = panelTabNumber) =>
  putTrait('main', BranchControllerTrait, { panelTabNumber }, id);

/**
 * Puts a 60 A breaker at the tab and a bare space two tabs further, which has no breaker link of
 * its own.
 */
function putTwoPoles(tab: number, breaker: object = {}) {
  const neutralType = { oneofKind: 'standard', standard: { circuit: linkTo(tab) } } as const;
  const breakerType = { oneofKind: 'twoPStandard', twoPStandard: { neutralType } } as const;
  putBreaker('main', tab, {
    circuit: { ampereRatingAmps: 60 },
    breaker: { breakerType, ...breaker },
  });
  putSpace(tab + 2);
}

/**
 * Gives the panel "main" its devices. Kinds that are left out stay empty.
 */
function wire(devices: Partial<PanelResources>) {
  const main = { drives: {}, backupSystems: {}, solarSystems: {}, ...devices };
  appState.getState().siteState.setSiteResource('home', { name: 'Home', panels: { main } });
}

// The reset has to come before the setters, which choose the site and the panel that the selectors
// read.
beforeEach(() => {
  clearTraits();
  appState.setState(appState.getInitialState());
  appState.getState().siteState.setKnownSitesIds(['home']);
  appState.getState().panelState.setPanelResourceId('main');
});

test('every space has its entry, by tab number whatever the ids', () => {
  putTwoPoles(1);
  // Without load management tab 2 turns out empty, yet it has already reserved tab 4, hence "4
  // skip" below.
  putTwoPoles(2, { breakerLoadManagement: undefined });
  // An id of 99 would put this space last if ids decided the order.
  putSpace(5, 99);
  putBreaker('main', 6, { breaker: { meter: undefined } });
  putBreaker('main', 7, {
    breaker: { breakerType: { oneofKind: 'onePUnknown', onePUnknown: {} } },
  });
  putBreaker('main', 8);
  const { result } = renderHook(useBreakersData);
  expect(result.current.map(({ tabNumber, breakerType }) => `${tabNumber} ${breakerType}`)).toEqual(
    ['1 twoPole', '2 empty', '3 skip', '4 skip', '5 empty', '6 empty', '7 empty', '8 onePole'],
  );
});

test('a feeder names its batteries, then its inverters, five at most', () => {
  putTwoPoles(2, { breakerLoadManagement: undefined });
  const link = { resourceId: { id: 'main' }, traitInfo: linkTo(2) };
  const onFeeder = {
    connectionType: 'downstreamFeeder' as const,
    circuitDetails: [{ circuitBreaker: link, circuit: link }],
  };
  // "mute" gets no BackupSystemTrait below and so adds no label. The two named batteries and four
  // makers make six, and the limit of five drops M4.
  wire({
    backupSystems: { a: onFeeder, b: onFeeder, mute: onFeeder },
    solarSystems: { home: onFeeder },
  });
  const system = {
    oneofKind: 'tesla',
    tesla: { model: TeslaSystem_TeslaModel.POWERWALL_3 },
  } as const;
  for (const id of ['a', 'b']) putTrait(id, BackupSystemTrait, { systemInformation: { system } });
  for (const id of [1, 2, 3, 4])
    putTrait('home', SolarInverterTrait, { manufacturer: `M${id}` }, id);

  expect(renderHook(useBreakersData).result.current).toMatchObject([
    {
      variant: 'solar-battery',
      amperage: 60,
      batteryAndSolarLabels: ['Tesla Powerwall 3', 'Tesla Powerwall 3', 'M1', 'M2', 'M3'],
    },
    { breakerType: 'skip' },
  ]);
});

test('a reading changes no entry, and a switched breaker only its own', () => {
  putBreaker('main', 1);
  putBreaker('main', 2);
  // One selector serves the whole test, because it remembers its own last entries.
  const entries = breakerDataSelector(panelViewSelector(appState.getState()));
  const before = select(entries);
  putPower('main', 1, 100);
  // toBe compares identity, so an equal copy of the list would fail here.
  expect(select(entries)).toBe(before);

  putBreaker('main', 2, { load: { switchState: SwitchState.OPEN } });
  expect(select(entries)[0]).toBe(before[0]);
  expect(select(entries)[1]).toMatchObject({ status: 'Off' });
});

// Exactly 0 gives no text, whereas 1.5 W counts as a reading though it shows as 0W.
test.each([
  [0, undefined],
  [1.5, '0W'],
  [-5, '-5W'],
  [1234.5, '1,235W'],
])('a breaker that draws %d W reads %s', (watts, text) => {
  putPower('main', 7, watts);
  expect(renderHook(() => useBreakerLivePower('main', 7)).result.current).toBe(text);
});
