/*
 * Makes random UUIDs and hashes text to SHA-256 in hexadecimal.
 */
import * as Crypto from 'expo-crypto';

export const randomUUID = (): string => Crypto.randomUUID();

export const sha256Hex = (text: string): Promise<string> =>
  Crypto.digestStringAsync(Crypto.CryptoDigestAlgorithm.SHA256, text);
