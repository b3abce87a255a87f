import { createSharedState, useSharedState } from '@/platform/sharedState';
import { setWalkSessionPaused } from '@/platform/walkSession';
import { widgetBridge } from '@/platform/widgetBridge';
import type { WalkCommand, WalkLiveMessage } from './messages';

/** The walk that the phone and the watch both show, whichever of them runs it. Null where there is no watch. */
export const liveWalk = createSharedState<WalkLiveMessage | null>(null);
export const useLiveWalk = (): WalkLiveMessage | null => useSharedState(liveWalk);

/** The walk that couldn't be paused: its screen offers it no more. */
const pauseFailedFor = createSharedState<string | null>(null);
export const useWalkPauseFailedFor = (): string | null => useSharedState(pauseFailedFor);
export const reportWalkPauseFailed = (): void => pauseFailedFor.set(liveWalk.get()?.walkId ?? null);

let carryOut: ((command: WalkCommand) => void) | null = null;
export function bindWalkCommands(handler: typeof carryOut): void {
  carryOut = handler;
}
/** Reaches the device that runs the walk. */
export const commandLiveWalk = (command: WalkCommand): void => carryOut?.(command);

const DISCONNECTED_MS = 6000;

export const walkTerminal = ({ state }: WalkLiveMessage): boolean =>
  state === 'ended' || state === 'discarded';
export const mirrorDisconnected = (walk: WalkLiveMessage, now: number): boolean =>
  !walkTerminal(walk) && now - walk.at > DISCONNECTED_MS;

const LONG_SILENT_MS = 5 * 60_000;

/** A watch that tells neither of its walk nor of its end for so long holds up nothing any more. */
export const isLongSilent = (walk: WalkLiveMessage): boolean =>
  walk.owner === 'watch' && !walkTerminal(walk) && Date.now() - walk.at > LONG_SILENT_MS;

/** Should it speak again, its walk is taken up again. */
export function forgetSilentWatch(): void {
  const walk = liveWalk.get();
  if (walk && isLongSilent(walk)) liveWalk.set(null);
}

/** Whether the watch has a walk under way: then the phone begins none. */
export function isWatchWalking(): boolean {
  const walk = liveWalk.get();
  return walk?.owner === 'watch' && !walkTerminal(walk);
}

/** Later than what was last told of the walk, whichever clock that went by. */
export const walkStamp = (): number => Math.max(Date.now(), (liveWalk.get()?.at ?? 0) + 1);

export function tellLiveWalk(walk: WalkLiveMessage): void {
  liveWalk.set(walk);
  widgetBridge.sendWatchLive(JSON.stringify(walk));
}

/** The phone's own walk, while it goes on. */
export function phoneWalk(): WalkLiveMessage | null {
  const walk = liveWalk.get();
  return walk?.owner === 'phone' && !walkTerminal(walk) ? walk : null;
}

export function endPhoneWalkLive(state: 'ended' | 'discarded'): void {
  const walk = phoneWalk();
  if (walk) tellLiveWalk({ ...walk, at: walkStamp(), state });
}

/** For whoever throws the phone's walk away. */
export const discardPhoneWalkLive = (): void => endPhoneWalkLive('discarded');

/** A walk that stands still is set going before it ends. */
export async function wakePausedPhoneWalk(): Promise<void> {
  if (phoneWalk()?.state === 'paused') await setWalkSessionPaused(false).catch(() => {});
}
