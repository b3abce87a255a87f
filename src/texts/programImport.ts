/** Texts of bringing along a programme of one's own. */
export const programImportTexts = {
  'training:programImport.review.pickerSearch': 'חיפוש תרגיל',
  'training:programImport.manual.suggestionsLoading': 'Umo בוחר תרגילים',
} as const;
