/** Texts of the scenes shown while a programme is built. */
export const waitTexts = {
  'training:program.loadingLabel': 'פותחים את התוכנית שלך',
  'training:program.loading.buildingPlan': 'בונים לך תוכנית',
  'training:program.loading.openingWorkout': 'פותחים את האימון',
} as const;
