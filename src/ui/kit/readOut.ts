/**
 * For a view whose changes are read out. A phone leaves out views that draw nothing, and would say nothing of this one.
 */
export const READ_OUT = { 'aria-live': 'polite', collapsable: false } as const;
