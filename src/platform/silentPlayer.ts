import type { VideoPlayer } from 'expo-video';
import { onAppStateChange } from './appState';

/** Nobody hears it, the system doesn't tell of it, and the screen may go dark while it plays. */
export function silence(player: VideoPlayer, loop: boolean): void {
  player.loop = loop;
  player.muted = true;
  player.audioMixingMode = 'mixWithOthers';
  player.showNowPlayingNotification = false;
  player.keepScreenOnWhilePlaying = false;
}

export function showMoment(player: VideoPlayer, seconds: number): void {
  player.currentTime = seconds;
}

/** The phone stops what plays when the app is left, and leaves it so. Answers how to end that. */
export function playInSight(player: Pick<VideoPlayer, 'play'>): () => void {
  player.play();
  return onAppStateChange((state) => {
    if (state === 'active') player.play();
  });
}
