interface WordArray {
  /** How many bytes the words hold. */
  sigBytes: number;
  /** 32 bits each, the most significant byte first. */
  words: number[];
}

const isWordArray = (data: object): data is WordArray => 'sigBytes' in data && 'words' in data;

export const wordArrayToBytes = ({ sigBytes, words }: WordArray): Uint8Array =>
  Uint8Array.from(
    { length: sigBytes },
    (_, index) => (words[index >>> 2] ?? 0) >>> (24 - 8 * (index % 4)),
  );

/** The bytes of a realtime message, in whichever form the platform's client hands them over. */
export function toBytes(data: unknown): Uint8Array | undefined {
  if (data instanceof ArrayBuffer) return new Uint8Array(data);
  if (ArrayBuffer.isView(data)) {
    return new Uint8Array(data.buffer, data.byteOffset, data.byteLength);
  }
  if (typeof data === 'object' && data && isWordArray(data)) return wordArrayToBytes(data);
}
