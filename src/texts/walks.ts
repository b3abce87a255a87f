/** Texts of walks, runs and rides. */
export const walksTexts = {
  'app:walk.title': 'הליכה',
  'app:walk.resumeLabel': 'לחזור להליכה',
  'app:walk.start': 'יוצאים להליכה',
  'app:walk.km': 'ק״מ',
  'app:walk.kph': 'קמ״ש',
  'app:walk.heartRate': 'דופק',
  'app:activity.mode.run': 'ריצה',
  'app:activity.mode.cycle': 'רכיבה',
  'app:activity.start.run': 'יוצאים לריצה',
  'app:activity.start.cycle': 'יוצאים לרכיבה',
  'app:activity.routeNotification.title': 'הדרך נרשמת',
  'app:activity.routeNotification.body': 'אפשר לשים את הטלפון בכיס. Umo זוכר כל מטר.',
} as const;
