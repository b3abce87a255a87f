/** Texts of the welcome before sign-in. */
export const welcomeTexts = {
  'onboarding:preface.skip': 'לדלג',
  'onboarding:preface.forward': 'ממשיכים',
  'onboarding:welcome.signIn': 'כבר יש לי חשבון',
  'onboarding:welcome.start': 'בא לי להתחיל',

  // The four stations
  'onboarding:preface.titles.1': 'היי, אני Umo',
  'onboarding:preface.bodies.1': 'המאמן שלך לאימונים ולאוכל.\nנכנס לכיס, בלי משרוקית.',
  'onboarding:preface.titles.2': 'תוכנית בדיוק במידה שלך',
  'onboarding:preface.bodies.2': 'מכניסים מטרות, שגרה והעדפות.\nיוצאת תוכנית אישית.',
  'onboarding:preface.titles.3': 'רואים שזה עובד',
  'onboarding:preface.bodies.3': 'כל אימון וכל ארוחה נספרים.\nגם יום ספה מותר.',
  'onboarding:preface.titles.4': 'מתחילים?',
  'onboarding:preface.bodies.4': 'כמה שאלות קצרות,\nויש לך תוכנית ראשונה.',

  // What their scenes show
  'onboarding:preface.chips.goals': 'מטרות',
  'onboarding:preface.chips.routine': 'שגרה',
  'onboarding:preface.chips.preferences': 'העדפות',
  'onboarding:preface.progress': 'ההתקדמות שלך',
  'onboarding:preface.ledgerRows.meals': 'ארוחות',
  'onboarding:preface.ledgerRows.activity': 'תנועה',
  'onboarding:preface.weekDays': 'א׳ ב׳ ג׳ ד׳ ה׳ ו׳ ש׳',
  'onboarding:preface.board.goals': 'מטרה ברורה',
  'onboarding:preface.board.routine': 'שגרה שמחזיקה',
  'onboarding:preface.board.fit': 'התאמה אישית',
} as const;
