/** Texts of signing in: phone, code, consent, name, leaving. */
export const accountTexts = {
  // Phone
  'onboarding:accountFoundation.title': 'מה המספר שלך?',
  'onboarding:accountFoundation.subtitle': 'נכנסים עם מספר הטלפון, בלי סיסמה.',
  'onboarding:accountFoundation.note': 'קוד אימות יגיע בהודעה תוך כמה שניות.',

  // Code
  'onboarding:otp.title': 'מה הקוד שקיבלת?',
  'onboarding:otp.subtitleWithNumber': 'שלחנו אותו למספר שמסתיים ב־{{lastFour}}.',
  'onboarding:otp.subtitleNoNumber': 'שלחנו לך אותו בהודעה.',
  'onboarding:otp.resendIn': 'קוד חדש בעוד {{seconds}} שניות',
  'onboarding:otp.resendIn_one': 'קוד חדש בעוד שנייה',
  'onboarding:otp.resendIn_two': 'קוד חדש בעוד שתי שניות',
  'onboarding:otp.resendNow': 'שלחו לי קוד חדש',

  // What went wrong with phone and code
  'onboarding:errors.otpInvalid': 'הקוד לא התקבל. אפשר לבדוק אותו, או לבקש קוד חדש.',
  'onboarding:errors.otpUnanswered': 'לא הגיעה תשובה. כדאי לנסות שוב.',

  // Consent
  'onboarding:consent.title': 'לפני שמתחילים',
  'onboarding:consent.subtitle': 'שני אישורים, כדי שהליווי יהיה בטוח בשבילך.',
  'onboarding:consent.age.label': 'כבר מלאו לי 18',
  'onboarding:consent.boundary.label': 'ברור לי שזה לא ייעוץ רפואי',
  'onboarding:consent.boundary.description': 'כשמשהו כואב או מדאיג, הולכים לרופא.',
  'onboarding:consent.whatsapp.title': 'ליווי גם בוואטסאפ',
  'onboarding:consent.whatsapp.description': 'Umo יכתוב לך גם שם. לא חובה.',
  'onboarding:consent.privacy.title': 'מה עושים עם התשובות שלך',
  'onboarding:consent.privacy.body': 'מהן בונים לך תוכנית, ולפיהן מלווים אותך.',
  'onboarding:consent.ai.title': 'Umo הוא מאמן AI',
  'onboarding:consent.ai.body': 'לפעמים הוא טועה. המילה האחרונה שלך.',
  'onboarding:consent.legal.lead': 'כשממשיכים, מסכימים ל',
  'onboarding:consent.legal.terms': 'תנאי השימוש',
  'onboarding:consent.legal.conjunction': ' ול',
  'onboarding:consent.legal.privacy': 'מדיניות הפרטיות',
  'onboarding:consent.legal.period': '.',

  // Name and form of address
  'onboarding:nameGender.title': 'איך לקרוא לך?',
  'onboarding:nameGender.subtitle': 'כך Umo יפנה אליך.',
  'onboarding:nameGender.nameLabel': 'השם שלך',
  'onboarding:nameGender.namePlaceholder': 'שם פרטי או כינוי',
  'onboarding:nameGender.sexQuestion': 'גבר או אישה?',
  'onboarding:nameGender.sex.m': 'גבר',
  'onboarding:nameGender.sex.f': 'אישה',
  'onboarding:nameGender.sexHelp': 'לפי זה מחשבים קלוריות ופונים אליך.',
  'onboarding:nameGender.overrideOpen': 'לשנות את הפנייה',
  'onboarding:nameGender.overrideClose': 'להשאיר כרגיל',
  'onboarding:nameGender.addressQuestion': 'באיזו לשון לפנות אליך?',
  'onboarding:nameGender.address.male': 'זכר',
  'onboarding:nameGender.address.female': 'נקבה',
  'onboarding:nameGender.addressHelp': 'זה משנה רק את הניסוח, לא את התוכנית.',

  // Notifications
  'onboarding:notificationPreAsk.title': 'להזכיר לך בזמן?',
  'onboarding:notificationPreAsk.line': 'רק מה שעוזר. תמיד אפשר לכבות.',
  'onboarding:notificationPreAsk.previewLabel': 'כך ייראו ההתראות של Umo במסך הנעילה',
  'onboarding:notificationPreAsk.samples.rest.body': 'המנוחה נגמרה. הסט הבא מחכה.',
  'onboarding:notificationPreAsk.samples.meal.when': 'לפני שעה',
  'onboarding:notificationPreAsk.samples.meal.body': 'הארוחה נרשמה: 32 גרם חלבון.',
  'onboarding:notificationPreAsk.samples.plan.body': 'מחר יש אימון. כדאי לישון טוב.',
  'onboarding:notificationPreAsk.later': 'אולי אחר כך',
  'app:notifications.askableConfirm': 'כן, הזכירו לי',
  'app:notifications.blockedConfirm': 'לפתוח את ההגדרות',

  // Leaving
  'onboarding:leaveFlow.title': 'לצאת מהחשבון?',
  'onboarding:leaveFlow.body': 'תמיד אפשר לחזור, עם אותו מספר.',
  'onboarding:leaveFlow.leave': 'לצאת',
  'onboarding:leaveFlow.stay': 'להישאר כאן',
} as const;
