import { StyleSheet } from 'react-native';

// Browsers know the first only by a registered style.
const { pass, none } = StyleSheet.create({
  pass: { pointerEvents: 'box-none' },
  none: { pointerEvents: 'none' },
});

/** Touches pass through the view, not through what it holds. */
export const PASS_TOUCHES = pass;

/** The same as props for animated views, which lose registered styles in a browser. */
export const PASSING_TOUCHES = { pointerEvents: 'box-none' } as const;

/** For decoration inside such a view: in a browser its rule for children is stronger than a class. */
export const NO_TOUCHES = none;
