import type { takeSystemBack as onPhone } from './systemBack';

/** How a browser passes on the phone's back, before it leaves the page. Those without it leave. */
declare const CloseWatcher: new () => { onclose: () => void; destroy: () => void };

const takers: (() => void)[] = [];
let watcher: InstanceType<typeof CloseWatcher> | undefined;

/** Browsers take the key for the phone's back, too. What is open listens to it by itself. */
const keepEscape = (event: KeyboardEvent) => {
  if (event.key === 'Escape') event.preventDefault();
};

/** A watcher hears one back only. One for all takers at a time: browsers join those made without a touch between them. */
function watch(): void {
  watcher?.destroy();
  watcher = undefined;
  document.removeEventListener('keydown', keepEscape);
  if (takers.length === 0 || !('CloseWatcher' in window)) return;
  document.addEventListener('keydown', keepEscape);
  watcher = new CloseWatcher();
  watcher.onclose = () => {
    takers.at(-1)?.();
    watch();
  };
}

/** The browser's own back leads to the page before, unless something lies over this one. A back of the app's always does. */
function closeInstead(event: NavigateEvent): void {
  const here = navigation.currentEntry?.index ?? 0;
  const isBack = event.navigationType === 'traverse' && event.userInitiated && event.destination.index < here;
  const onBack = takers.at(-1);
  // Browsers let nobody be held back twice without a touch between.
  if (!isBack || !event.cancelable || !onBack) return;
  event.preventDefault();
  onBack();
}

export const takeSystemBack: typeof onPhone = (onBack) => {
  if ('navigation' in window) navigation.addEventListener('navigate', closeInstead);
  takers.push(onBack);
  if (!watcher) watch();
  return () => {
    takers.splice(takers.indexOf(onBack), 1);
    if (takers.length === 0) watch();
  };
};
