/** Touches pass through the view, not through what it holds. */
export const PASS_TOUCHES = { pointerEvents: 'box-none' } as const;

/** For decoration inside such a view: in a browser its rule for children is stronger than a class. */
export const NO_TOUCHES = { pointerEvents: 'none' } as const;
