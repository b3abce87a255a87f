/** Texts of the choice of a training week. */
export const weekPickerTexts = {
  'training:weekPicker.heading': 'לאיזה שבוע?',
  'training:weekPicker.subheading': 'הימים שהתאמנת בהם מסומנים',
  'training:weekPicker.apply': 'להציג את השבוע',
} as const;
