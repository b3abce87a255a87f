// `expo-localization` without a phone: one that is set as a trainee's in Israel.

export const getLocales = () => [{ languageTag: 'he-IL' }];

export const getCalendars = () => [{ timeZone: process.env.TZ }];
