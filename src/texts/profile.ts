/** Texts of the profile: the trainee, goals, answers and awards. */
export const profileTexts = {
  'app:profile.journeyNow': 'עכשיו',
  'app:profile.title': 'הפרופיל שלי',
  'app:profile.factSessionLength': 'אורך האימון',
  'app:profile.goals.targetWeightTitle': 'משקל יעד',
  'app:profile.awards.earnedNow': 'הגעת לזה!',
  'app:profile.awards.goOn': 'להמשיך',
} as const;
