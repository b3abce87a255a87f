import type { MuscleGroup } from '@/contracts/exercises/muscles';

/** What people call the muscles when they look for exercises. */
export const MUSCLE_WORDS: Record<MuscleGroup, readonly string[]> = {
  chest: ['חזה', 'chest', 'pecs'],
  lats: ['גב', 'רחב גבי', 'back', 'lats'],
  'middle back': ['גב', 'back'],
  'lower back': ['גב', 'גב תחתון', 'lower back'],
  traps: ['טרפז', 'גב', 'traps'],
  shoulders: ['כתפיים', 'כתף', 'shoulders', 'delts'],
  biceps: ['יד קדמית', 'זרועות', 'ידיים', 'biceps', 'arms'],
  triceps: ['יד אחורית', 'זרועות', 'ידיים', 'triceps', 'arms'],
  forearms: ['אמות', 'זרועות', 'ידיים', 'forearms', 'arms'],
  abdominals: ['בטן', 'ליבה', 'abs', 'core', 'abdominals'],
  quadriceps: ['ירך קדמית', 'רגליים', 'quads', 'quadriceps', 'legs'],
  hamstrings: ['ירך אחורית', 'רגליים', 'hamstrings', 'legs'],
  glutes: ['ישבן', 'רגליים', 'glutes', 'legs'],
  adductors: ['מקרבים', 'רגליים', 'adductors', 'legs'],
  abductors: ['מרחיקים', 'רגליים', 'abductors', 'legs'],
  calves: ['תאומים', 'שוקיים', 'רגליים', 'calves', 'legs'],
  neck: ['צוואר', 'neck'],
};

/** For exercises that are rather about the heart. */
export const CARDIO_WORDS = ['קרדיו', 'אירובי', 'אירובית', 'cardio', 'aerobic'] as const;
