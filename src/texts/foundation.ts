/** Texts of the session: access, sign-out, what went wrong with a call. */
export const foundationTexts = {
  'app:auth.revokedTitle': 'הגישה שלך ל-Umo הסתיימה',
  'app:auth.revokedBody': 'נראה לך שזו טעות, או שבא לך לחזור? אנחנו כאן ונשמח לעזור.',
  'app:auth.revokedSupport': 'לפנות לתמיכה',
  'app:settings.publicLinkFailed': 'לא הצלחנו לפתוח את הדף. כדאי לנסות שוב עוד רגע.',
} as const;
