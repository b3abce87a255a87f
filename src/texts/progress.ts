/** Texts of the progress tab. */
export const progressTexts = {
  'pages:progress.records.today': 'היום',
  'pages:progress.records.yesterday': 'אתמול',
  'pages:progress.weight': 'המשקל שלך',
  'pages:progress.lost': 'ירדת {{change}} ק״ג מאז {{date}}',
  'pages:progress.gained': 'עלית {{change}} ק״ג מאז {{date}}',
  'pages:progress.same': 'אותו משקל מאז {{date}}',
  'pages:progress.noWeight': 'עוד אין שקילות',
  'pages:progress.streak': 'שבועות ברצף',
  'pages:progress.workouts': 'אימונים בחודש האחרון',
  'pages:progress.volume': 'ק״ג שהרמת עד היום',
} as const;
