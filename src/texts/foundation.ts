/** Texts of the session: access, sign-out, what went wrong with a call. */
export const foundationTexts = {
  'app:auth.revokedTitle': 'הגישה שלך ל־Umo הסתיימה',
  'app:auth.revokedBody': 'אם זו טעות, או אם בא לך לחזור, נשמח לעזור.',
  'app:auth.revokedSupport': 'לפנות לתמיכה',
} as const;
