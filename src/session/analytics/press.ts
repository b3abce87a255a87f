/*
 * Records presses on controls without recording what the trainee typed or chose.
 * `withPressTracking` wraps a handler, `trackPress` reads the current screen and sends the events,
 * and `pressTarget` decides which name, if any, may go along.
 */
import { labelKey } from './labelKeys';
import type { EventProps } from './outbox';
import { analytics } from './tracker';

export type PressKind =
  | 'pressable'
  | 'button'
  | 'row'
  | 'chip'
  | 'checkbox'
  | 'link'
  | 'switch'
  | 'glass_icon'
  | 'menu_item'
  | 'native';

export type PressNames = { analyticsId?: string; testID?: string; accessibilityLabel?: string };

/** Screens on which controls carry the trainee's own answers. */
const FORM_SCREEN = /^\/(onboarding|missing-details|profile\/answers)(\/|$)/;
/**
 * The action has to be the whole last word of the name: "program-builder-continue" matches,
 * "onboarding-primary-touch" doesn't.
 */
const ACTION_WORD =
  /(^|[-_.:])(continue|next|back|skip|close|dismiss|submit|save|cancel|done|edit|retry|exit|later|start|confirm|finish|cta|primary)$/i;
const SETTINGS_SCREEN = /^\/(settings|profile)/;

/** What a press is recorded as, or null where the name could give an answer of the trainee away. */
export function pressTarget(props: PressNames, kind: PressKind, screen: string | null): string | null {
  const { analyticsId, testID, accessibilityLabel } = props;
  if (analyticsId) return analyticsId;
  // On a form even a testID can spell an answer, such as "goal-lose-weight", so a name without an
  // action word at its end gives null.
  if (screen !== null && FORM_SCREEN.test(screen)) {
    const name = testID || labelKey(accessibilityLabel);
    return name && ACTION_WORD.test(name) ? name : null;
  }
  // The label of these kinds is left out, as it may show the trainee's own content.
  if (kind === 'row' || kind === 'chip' || kind === 'checkbox') return testID || null;
  return testID || labelKey(accessibilityLabel);
}

export function trackPress(props: PressNames, kind: PressKind, extra: EventProps = {}): void {
  const screen = analytics.currentScreen();
  const target = pressTarget(props, kind, screen);
  analytics.track('ui_pressed', { kind, ...extra }, { target });
  if (kind === 'switch' && extra.on !== undefined && target && screen && SETTINGS_SCREEN.test(screen)) {
    analytics.track('setting_changed', { setting: target, on: extra.on });
  }
}

/** A control without a handler stays without one. */
export function withPressTracking<Args extends unknown[]>(
  handler: ((...args: Args) => void) | null | undefined,
  props: PressNames,
  kind: PressKind,
  extra?: EventProps,
): ((...args: Args) => void) | undefined {
  if (!handler) return undefined;
  return (...args) => {
    // Tracked before the handler runs, since the handler may navigate and the press belongs to the
    // screen it was made on.
    trackPress(props, kind, extra);
    handler(...args);
  };
}
