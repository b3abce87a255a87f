/** Names of the ready programmes. */
export const programPresetsTexts = {
  'training:programPresets.splits.full_body_2_4.label': 'כל הגוף',
  'training:programPresets.splits.full_body_2_4.note':
    'כל הגוף בכל אימון. מתאים לשניים עד ארבעה אימונים בשבוע.',
  'training:programPresets.splits.upper_lower_4.label': 'פלג עליון ותחתון',
  'training:programPresets.splits.upper_lower_4.note': 'יום למעלה, יום למטה. ארבעה אימונים בשבוע.',
  'training:programPresets.splits.push_pull_legs_3_6.label': 'דחיפה, משיכה, רגליים',
  'training:programPresets.splits.push_pull_legs_3_6.note':
    'כל אימון עם תנועה משלו. שלושה עד שישה אימונים בשבוע.',
  'training:programPresets.splits.abc_rotation_3_6.label': 'שלושה אימונים בסבב',
  'training:programPresets.splits.abc_rotation_3_6.note':
    'שרירים אחרים בכל יום. שלושה עד שישה אימונים בשבוע.',
} as const;
