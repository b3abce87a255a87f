/** Texts of the components of the kit. */
export const kitTexts = {
  'app:safetyHold.title': 'עצרנו את הליווי כדי לשמור עליך',
  'app:safetyHold.body': 'לפני שממשיכים, חשוב לדבר עם רופא או איש מקצוע. כל מה שרשמת נשמר ומחכה לך.',
} as const;
