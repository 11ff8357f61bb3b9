/*
 * Checks the access point's name and password for a sample panel, with firmware versions on both
 * sides of the minimum.
 */
import { getNetworkName, getNetworkPassword } from './accessPoint';

const panel = (firmwareVersion?: string) => ({ serialNumber: 'NJ-2231-c1akc', firmwareVersion });

test('the network bears the end of the serial number', () => {
  expect(getNetworkName('nj-2231-c1akc')).toBe('Wexo-C1AKC');
  expect(getNetworkName(undefined)).toBe('');
});

const older = 'nj2231c1akc';
// The first ten digits of the SHA-256 of "nj2231c1akc:panel-7".
const newer = 'f8005da209';

// Versions compare as texts, whatever their case: "R1" reaches "r1", but "10" falls short of "2"
// because "1" sorts before "2".
test.each([
  ['1.6.4', '', newer],
  ['R1', 'r1', newer],
  [undefined, '', older],
  ['10', '2', older],
])('firmware %s with newer passwords from "%s" on has %s', (firmware, minimum, password) => {
  // The panel's ID is passed in capitals to show that it is lower-cased before hashing.
  expect(getNetworkPassword(panel(firmware), 'PANEL-7', minimum)).toBe(password);
});

test('without a serial number there is no password', () => {
  expect(getNetworkPassword({ firmwareVersion: '1.6.4' }, 'panel-7', '')).toBe('');
});
