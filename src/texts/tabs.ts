/** Texts of the tabs, the plus menu, live pills and toasts. */
export const tabsTexts = {
  'app:shell.quickActions.open': 'פעולות מהירות',
  'app:shell.quickActions.title': 'מה עושים עכשיו?',
  'app:shell.quickActions.workout': 'אימון',
  'app:shell.quickActions.walkSubtitle': 'קצת אוויר, קצת צעדים',
  'app:shell.quickActions.chat': 'שיחה',
  'app:shell.quickActions.chatSubtitle': 'Umo כאן לכל שאלה',
  'app:shell.quickActions.chatAvailable': 'זמין עכשיו',
  'app:shell.greeting': 'שלום',
  'app:shell.greetingNamed': 'שלום, {{name}}',
  'pages:nutrition.mealTitle': 'צילום ארוחה',

  'app:walk.title': 'הליכה',
  'app:walk.resumeLabel': 'חזרה להליכה',

  'today:next.today': 'האימון של היום',
  'today:next.rest': 'היום נחים. האימון הבא:',
  'today:next.weekDone': 'כל האימונים של השבוע מאחוריך',
  'training:minutes': '{{amount}} דקות',
  'training:week.title': 'האימונים של השבוע',
  'training:week.place': 'שבוע {{week}} מתוך {{total}}',
  'training:week.done': 'אימונים השבוע: {{done}} מתוך {{total}}',
  'pages:nutrition.ofKcal': 'מתוך {{target}} קל׳',
  'pages:nutrition.ofGrams': '{{amount}}/{{target}} ג׳',
  'pages:nutrition.emptyTitle': 'עוד אין כאן ארוחות',
  'pages:nutrition.emptyBody': 'צילום אחד של הצלחת, ואנחנו סופרים.',
} as const;
