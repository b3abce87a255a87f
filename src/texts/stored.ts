/** The texts by their keys: those that the files read so far have brought (scripts/bringAlong.cjs). */
export const stored: Record<string, string | undefined> = {};

// While the app is being worked on, all of them are there at once.
if (process.env.NODE_ENV !== 'production') Object.assign(stored, require('./texts').texts);
