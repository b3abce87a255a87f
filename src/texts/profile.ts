/** Texts of the profile: the trainee, goals, answers and awards. */
export const profileTexts = {
  'app:profile.journeyNow': 'עכשיו',
  'app:profile.title': 'הפרופיל שלי',
  'app:profile.goals.targetWeightTitle': 'משקל יעד',
} as const;
