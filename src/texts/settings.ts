/** Texts of the settings. */
export const settingsTexts = {
  'app:settings.logoutFailureTitle': 'היציאה לא הושלמה',
  'app:settings.logoutFailureBodyMasculine': 'יצאת מהחשבון בטלפון הזה, אבל היציאה עוד לא נרשמה אצלנו.',
  'app:settings.logoutFailureBodyFeminine': 'יצאת מהחשבון בטלפון הזה, אבל היציאה עוד לא נרשמה אצלנו.',
  'app:settings.logoutFailureBodyNeutral': 'החשבון נותק בטלפון הזה, אבל היציאה עוד לא נרשמה אצלנו.',
  'app:settings.logoutFailureAction': 'הבנתי',
  'app:settings.brandInitial': 'Umo',
  'app:settings.reminders': 'תזכורות',
  'app:settings.publicLinkFailed': 'לא הצלחנו לפתוח את הדף. כדאי לנסות שוב עוד רגע.',
} as const;
