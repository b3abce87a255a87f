export const stored: Record<string, string | undefined> = {};

// While the app is being worked on, all of them are there at once.
if (__DEV__) Object.assign(stored, require('./texts').texts);
