/** Texts of signing in: phone, code, consent, name, leaving. */
export const accountTexts = {
  // Phone and code
  'onboarding:fields.phoneInvalid': 'נראה שיש טעות במספר',
  'onboarding:fields.phoneTooLong': 'המספר ארוך מדי',
  'onboarding:errors.requestCodeGeneric': 'הקוד לא נשלח. כדאי לבדוק את החיבור ולנסות שוב.',
  'onboarding:errors.requestCodeRateLimited': 'נשלחו כבר כמה קודים. כדאי לחכות כמה דקות ולנסות שוב.',
  'onboarding:errors.otpInvalid': 'הקוד לא עבר. כדאי לבדוק את הספרות או לבקש קוד חדש.',
  'onboarding:errors.accountLoad': 'הקוד אומת, אבל הפרטים שלך עוד לא נטענו. אפשר לנסות שוב.',

  // Name
  'onboarding:nameGender.nameLabel': 'השם שלך',

  // Leaving
  'app:settings.logoutFailureTitle': 'היציאה לא הושלמה עד הסוף',
  'app:settings.logoutFailureBodyMasculine': 'יצאת מהחשבון בטלפון הזה, אבל השירות עוד לא עודכן.',
  'app:settings.logoutFailureBodyFeminine': 'יצאת מהחשבון בטלפון הזה, אבל השירות עוד לא עודכן.',
  'app:settings.logoutFailureBodyNeutral': 'החשבון נותק בטלפון הזה, אבל השירות עוד לא עודכן.',
  'app:settings.logoutFailureAction': 'הבנתי',
} as const;
