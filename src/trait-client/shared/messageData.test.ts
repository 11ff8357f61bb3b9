/*
 * Checks toBytes with accepted and rejected input; five bytes in two words show that the negative
 * second word yields just its top byte, 255.
 */
import { toBytes } from './messageData';

test.each<[string, unknown, number[] | undefined]>([
  ['a buffer', Uint8Array.of(1, 2).buffer, [1, 2]],
  ['a part of a buffer', Uint8Array.of(1, 2, 3).subarray(1), [2, 3]],
  ['words with a rest', { sigBytes: 5, words: [0x01020304, 0xff000000 | 0] }, [1, 2, 3, 4, 255]],
  ['no words', { sigBytes: 0, words: [7] }, []],
  ['a text', 'AQI=', undefined],
  ['nothing', null, undefined],
])('%s', (_, data, bytes) => {
  expect(toBytes(data)).toEqual(bytes && Uint8Array.from(bytes));
});
