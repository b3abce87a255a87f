/**
 * Every rebuild of the programme runs as a mutation under this key and is kept for good, so that all screens see the
 * one in flight and the outcome of the last.
 */
export const REBUILD_PROGRAM_KEY = ['trainee', 'training', 'rebuild-program'] as const;
