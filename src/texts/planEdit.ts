/** Texts of changing a planned workout. */
export const planEditTexts = {
  'training:planEdit.pickReplacing': 'במקום',
  'training:planEdit.pickVerb': 'להחליף',
  'training:planEdit.sameSlotBand': 'עושים את אותה עבודה',
} as const;
