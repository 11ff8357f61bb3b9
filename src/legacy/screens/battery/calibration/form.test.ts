/*
 * Checks the pure form functions without rendering a screen: when a form counts as changed, and
 * how the reserve follows the operating mode. Forms are built through the same helpers that handle
 * typed text, so the stripping of non-digits is covered too.
 */
import {
  type CalibrationState,
  digitsOf,
  hasNews,
  initialState,
  type OperatingMode,
  withCharge,
  withMode,
  withReserve,
} from './form';

/**
 * Typed text passes through `digitsOf`, so '1a5' becomes a charge of '15'. `withReserve` also
 * remembers the reserve as the one to restore.
 */
const formOf = (charge: string, mode: OperatingMode | undefined, reserve: string) => ({
  ...initialState,
  ...withCharge(digitsOf(charge)),
  ...withReserve(digitsOf(reserve)),
  newOperatingMode: mode,
});

test.each([
  ['nothing changed', formOf('60', 'TIME_OF_USE', '30'), false],
  ['another charge', formOf('1a5', 'TIME_OF_USE', '30'), true],
  ['an empty battery', formOf('0', 'TIME_OF_USE', '30'), true],
  ['another mode', formOf('60', 'UNKNOWN', '30'), true],
  ['the whole battery in reserve', formOf('60', 'TIME_OF_USE', '100'), true],
  ['too much charge', formOf('101', 'TIME_OF_USE', '30'), false],
  ['no reserve', formOf('61', 'TIME_OF_USE', ''), false],
  ['no mode', formOf('61', undefined, '30'), false],
])('whether the panel learns something from %s: %#', (_, form, expected) => {
  // Each row is compared with the same stored values, 60, TIME_OF_USE and 30, so a row with
  // exactly these is the unchanged case.
  expect(hasNews(form, { charge: 60, mode: 'TIME_OF_USE', reserve: 30 })).toBe(expected);
});

test('a full backup holds the reserve at 100, and another mode gives the typed one back', () => {
  let form: CalibrationState = { ...formOf('60', 'TIME_OF_USE', '30'), backupReserveOpen: true };
  const choose = (mode: OperatingMode) => {
    form = { ...form, ...withMode(form, mode) };
  };
  choose('BACKUP');
  // Choosing the backup twice proves that the 100 set by the first choice doesn't replace the
  // remembered 30.
  choose('BACKUP');
  expect(form).toMatchObject({ newBackupReserve: '100', backupReserveOpen: false });
  choose('SELF_CONSUMPTION');
  expect(form.newBackupReserve).toBe('30');
});
