/*
 * Describes the cardio machines as exercise facts, each with its steps. This is plain data: what
 * they share stands in `CARDIO`, and each entry spreads it first and then adds its names, the
 * regions it strains and its steps.
 */
import type { ExerciseFacts } from './exerciseFacts';

/**
 * `satisfies` checks the fields without widening them, so 'locomotion' stays a literal that fits
 * `ExerciseFacts` after the spread. `holdSeconds` makes them timed, here 5 minutes.
 */
const CARDIO = {
  card: null,
  pattern: 'locomotion',
  muscles: [],
  secondary: ['quadriceps', 'calves', 'glutes'],
  equipment: ['machine'],
  level: 'beginner',
  holdSeconds: 300,
} satisfies Partial<ExerciseFacts> & { card: null };

/** They stand beside the brisk walk, for those who train in a gym. */
export const CARDIO_MACHINES: readonly (ExerciseFacts & { card: null; steps: readonly string[] })[] = [
  {
    ...CARDIO,
    nameHe: 'הליכה בעלייה על מסלול',
    nameEn: 'Incline Treadmill Walk',
    strains: ['ankle', 'hip', 'knee'],
    steps: [
      'להעלות את המסלול לשיפוע של 5 עד 8 אחוזים.',
      'ללכת זקוף, בלי להישען על הידיות.',
      'להוריד את השיפוע לפני שעוצרים.',
    ],
  },
  {
    ...CARDIO,
    nameHe: 'אופני כושר',
    nameEn: 'Stationary Bike',
    strains: ['knee'],
    steps: [
      'לכוון את המושב כך שהברך כמעט ישרה כשהדוושה למטה.',
      'לדווש בקצב אחיד, והכתפיים רפויות.',
      'להוריד את ההתנגדות בדקה האחרונה.',
    ],
  },
  {
    ...CARDIO,
    nameHe: 'אליפטיקל',
    nameEn: 'Elliptical Trainer',
    strains: ['hip'],
    steps: [
      'לעמוד זקוף, וכף הרגל כולה על המשטח.',
      'לנוע בקצב אחיד, ולדחוף גם בידיים.',
      'להאט בהדרגה לפני שיורדים.',
    ],
  },
];
