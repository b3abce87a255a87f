import type { MuscleGroup } from './muscles';

/** What people call the muscles when they look for exercises. */
export const MUSCLE_WORDS: Record<MuscleGroup, readonly string[]> = {
  chest: ['חזה', 'chest', 'pecs'],
  lats: ['גב', 'רחב גבי', 'back', 'lats'],
  'middle back': ['גב', 'back'],
  'lower back': ['גב', 'גב תחתון', 'lower back'],
  traps: ['טרפז', 'גב', 'traps'],
  shoulders: ['כתפיים', 'כתף', 'דלתא', 'shoulders', 'delts'],
  biceps: ['יד קדמית', 'דו ראשי', 'זרועות', 'ידיים', 'biceps', 'arms'],
  triceps: ['יד אחורית', 'תלת ראשי', 'זרועות', 'ידיים', 'triceps', 'arms'],
  forearms: ['אמות', 'אמה', 'זרועות', 'ידיים', 'forearms', 'arms'],
  abdominals: ['בטן', 'ליבה', 'abs', 'core', 'abdominals'],
  quadriceps: ['ירך קדמית', 'ארבע ראשי', 'ירכיים', 'רגליים', 'quads', 'quadriceps', 'legs'],
  hamstrings: ['ירך אחורית', 'ירכיים', 'רגליים', 'hamstrings', 'legs'],
  glutes: ['ישבן', 'רגליים', 'glutes', 'legs'],
  adductors: ['מקרבים', 'רגליים', 'adductors', 'legs'],
  abductors: ['מרחיקים', 'רגליים', 'abductors', 'legs'],
  calves: ['תאומים', 'שוקיים', 'רגליים', 'calves', 'legs'],
  neck: ['צוואר', 'neck'],
};

/** For exercises that are rather about the heart. */
export const CARDIO_WORDS = ['קרדיו', 'אירובי', 'אירובית', 'cardio', 'aerobic'] as const;
