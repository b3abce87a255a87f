/** Texts of today's training, wherever it is told. */
export const todayTexts = {
  'today:model.training': 'אימון',
  'today:workouts.planned': 'מתוכנן להיום',
  'today:workouts.completed': 'האימון של היום מאחוריך',
  'today:workouts.completedPartial': 'חלק מהאימון של היום מאחוריך',
  'today:workouts.extra': 'אימון נוסף',
  'today:workouts.extraPartial': 'אימון נוסף, לא עד הסוף',
  'today:restDay.tomorrowWorkout': 'מחר: {{title}}',
  'today:leftOpen.failed': 'זה לא נשמר. האימון עדיין פתוח.',
  'today:suggestions.talkToUmo': 'לדבר עם Umo',
} as const;
