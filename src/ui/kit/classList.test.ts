/*
 * Checks that `cn` knows the app's own class names well enough to drop just the classes that a
 * later one replaces.
 */
import { cn } from './classList';

// Each row holds its name, a component's own classes, the caller's and the result. What survives
// keeps its order: `h-12 w-full` with `h-input` gives `w-full h-input`.
test.each([
  ['a size leaves a colour alone', 'text-foreground text-base', 'text-title', 'text-foreground text-title'],
  ['a thinned colour', 'text-title text-foreground', 'text-session-fg/60', 'text-title text-session-fg/60'],
  ['a fractional size name', 'text-choice-chip text-brand', 'text-2xs', 'text-brand text-2xs'],
  ['faces', 'font-sans-bold text-sm', 'font-numeric', 'text-sm font-numeric'],
  ['corners', 'rounded-panel bg-card', 'rounded-quick-action', 'bg-card rounded-quick-action'],
  ['a shadow', 'shadow-hairline', 'shadow-floating-pill', 'shadow-floating-pill'],
  [
    'a border width leaves its colour alone',
    'border border-border',
    'border-checkbox',
    'border-border border-checkbox',
  ],
  ['a named height', 'h-12 w-full', 'h-input', 'w-full h-input'],
  ['one side of a padding stays', 'p-4 ps-2', 'pe-choice-chip-native-x', 'p-4 ps-2 pe-choice-chip-native-x'],
  ['letter spacing', 'tracking-tight', 'tracking-caption', 'tracking-caption'],
])('%s', (_, own, callers, merged) => {
  // The `undefined` and `false` stand for conditional classes that don't apply, and must leave no
  // trace.
  expect(cn(own, undefined, false, callers)).toBe(merged);
});
