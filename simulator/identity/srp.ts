/*
 * Plays the server in an SRP-6a sign-in with big integers and SHA-256. Starting a handshake
 * derives a verifier from the password and returns the public values for the client, while the
 * secret exponent stays in the closure of verify. That function later rebuilds the shared key and
 * compares signatures. Both sides must turn numbers into bytes alike, so each number passes
 * through hex before it is hashed.
 */
import { createHash, createHmac, randomBytes } from 'node:crypto';

// The 3072-bit group of RFC 5054 with its generator, as the identity provider uses them.
const N = BigInt(
  `0x${[
    'FFFFFFFFFFFFFFFFC90FDAA22168C234C4C6628B80DC1CD129024E088A67CC74',
    '020BBEA63B139B22514A08798E3404DDEF9519B3CD3A431B302B0A6DF25F1437',
    '4FE1356D6D51C245E485B576625E7EC6F44C42E9A637ED6B0BFF5CB6F406B7ED',
    'EE386BFB5A899FA5AE9F24117C4B1FE649286651ECE45B3DC2007CB8A163BF05',
    '98DA48361C55D39A69163FA8FD24CF5F83655D23DCA3AD961C62F356208552BB',
    '9ED529077096966D670C354E4ABC9804F1746C08CA18217C32905E462E36CE3B',
    'E39E772C180E86039B2783A2EC07A28FB5C55DF06F4C52C9DE2BCBF695581718',
    '3995497CEA956AE515D2261898FA051015728E5A8AAAC42DAD33170D04507A33',
    'A85521ABDF1CBA64ECFB850458DBEF0A8AEA71575D060C7DB3970F85A6E1E4C7',
    'ABF5AE8CDB0933D71E8C94E04A25619DCEE3D2261AD2EE6BF12FFA06D98A0864',
    'D87602733EC86A64521F2B18177B200CBBE117577A615D6C770988C0BAD946E2',
    '08E24FA074E5AB3143DB5BFCE0FD108E4B82D120A93AD2CAFFFFFFFFFFFFFFFF',
  ].join('')}`,
);
const G = 2n;

/** Hex of even length whose first bit is never set: the protocol reads the bytes as a signed number. */
function hex(value: bigint): string {
  const text = value.toString(16);
  const even = text.length % 2 ? `0${text}` : text;
  // 0x7f stays "7f" and 0x9a becomes "009a". 0xabc has become "0abc" by now and needs no more
  // zeros.
  return /^[89a-f]/.test(even) ? `00${even}` : even;
}

/**
 * Hashes the bytes that the hex stands for, not its letters, so the text must have an even length.
 */
const hashHex = (text: string): bigint =>
  BigInt(`0x${createHash('sha256').update(Buffer.from(text, 'hex')).digest('hex')}`);

/**
 * The multiplier that ties the verifier into the public key B. The client computes the same one.
 */
const K = hashHex(hex(N) + hex(G));

/**
 * Square and multiply, from the lowest bit of the exponent up. For 2 to the 5th, bits 101, the
 * result goes 1, 2, 2, 32 while the square goes 2, 4, 16. An exponent of 0 gives 1.
 */
export function power(base: bigint, exponent: bigint, modulus = N): bigint {
  let result = 1n;
  let square = ((base % modulus) + modulus) % modulus;
  for (let rest = exponent; rest > 0n; rest >>= 1n) {
    if (rest & 1n) result = (result * square) % modulus;
    square = (square * square) % modulus;
  }
  return result;
}

export interface Handshake {
  salt: string;
  publicKey: string;
  secretBlock: string;
  /** Whether the signature proves that the other side knows the password. */
  verify: (signature: string, timestamp: string) => boolean;
}

/** The provider's side of a secure-remote-password sign-in. */
export function beginHandshake(
  pool: string,
  username: string,
  password: string,
  clientKey: string,
): Handshake {
  const A = BigInt(`0x${clientKey}`);
  const salt = BigInt(`0x${randomBytes(16).toString('hex')}`);
  const identity = createHash('sha256').update(`${pool}${username}:${password}`).digest('hex');
  // The salt and the hashed identity give the private exponent. Pool, name and password must be
  // joined exactly as the client joins them, or no signature will match.
  const verifier = power(G, hashHex(hex(salt) + identity));
  const secret = BigInt(`0x${randomBytes(128).toString('hex')}`);
  const B = (K * verifier + power(G, secret)) % N;
  const secretBlock = randomBytes(64).toString('base64');
  return {
    salt: salt.toString(16),
    publicKey: B.toString(16),
    secretBlock,
    verify(signature, timestamp) {
      // If A were a multiple of N, the shared number would be 0 whatever the password.
      if (A % N === 0n) return false;
      const u = hashHex(hex(A) + hex(B));
      // The client reaches the same number from its own secret and the password, without either
      // side sending it.
      const shared = power(A * power(verifier, u), secret);
      const extracted = createHmac('sha256', Buffer.from(hex(u), 'hex'))
        .update(Buffer.from(hex(shared), 'hex'))
        .digest();
      const key = createHmac('sha256', extracted)
        .update('Caldera Derived Key\u0001')
        .digest()
        .subarray(0, 16);
      // The timestamp is signed as the text that the client sent, so it must not be reformatted on
      // the way.
      const expected = createHmac('sha256', key)
        .update(`${pool}${username}`)
        .update(Buffer.from(secretBlock, 'base64'))
        .update(timestamp)
        .digest('base64');
      return expected === signature;
    },
  };
}
