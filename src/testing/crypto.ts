import { createHash, randomUUID } from 'node:crypto';

// `expo-crypto` without a phone.

export { randomUUID };

export const CryptoDigestAlgorithm = { SHA256: 'sha256' };

export const digestStringAsync = async (algorithm: string, text: string): Promise<string> =>
  createHash(algorithm).update(text).digest('hex');
