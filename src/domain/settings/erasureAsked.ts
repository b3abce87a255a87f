import { deviceRecord, forgetAccountRecords } from '@/session/deviceRecords';
import { isRecord } from '@/session/isRecord';

const asked = deviceRecord('erasureAsked');

/** After so long the account has turned out to be there still. */
const OPEN_MS = 24 * 60 * 60 * 1000;

/** An account's erasure was asked for; null once there is an answer. */
export const noteErasure = (account: string | null): Promise<boolean> =>
  asked.write(account && { account, at: Date.now() });

/**
 * For when a session has ended. The erasure's answer may have got lost: then the service knows nobody any more, and this
 * is all that the phone ever hears of it.
 */
export async function forgetErasedAccount(): Promise<void> {
  const open = await asked.read();
  if (!isRecord(open)) return;
  await asked.write(null);
  const { account, at } = open;
  if (typeof account === 'string' && Date.now() - Number(at) < OPEN_MS) await forgetAccountRecords(account);
}
