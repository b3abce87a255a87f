/*
 * Checks how a stored chat message with its cards is read. Missing cards must become null, full
 * cards must come back unchanged, and cards with one broken rule must sink the whole message. The
 * fixtures are valid pieces which the refusal table spoils one at a time by spreading a change
 * over them.
 */
import { sampleMessage } from '@/testing/sampleChat';
import { conversationMessageSchema } from './messages';

const EXPIRES_AT = '2026-03-08T16:00:00.000Z';
const id = '00000000-0000-4000-8000-000000000001';

// The bare message has only the five required fields. The unknown mood is dropped without an
// error, and the defaults fill in the rest as null.
test('a message without cards reads each as null', () => {
  const { id, direction, content, contentType, createdAt } = sampleMessage();
  const bare = { id, direction, content, contentType, createdAt };
  expect(conversationMessageSchema.parse({ ...bare, mood: 'good' })).toEqual(sampleMessage());
});

/**
 * Not a whole card yet: options is missing, and each test adds its own.
 */
const swap = {
  kind: 'swap_choice',
  sessionId: 'session',
  sessionExerciseId: 'slot',
  active: true,
  exerciseName: 'סקוואט',
  swapped: false,
} as const;
const alternative = { exerciseId: id, nameHe: null, nameEn: 'Leg press', equipment: [], media: null };

/**
 * A valid review has one food entry for each of the seven weekdays. The move names its target day
 * and the free days, while "no_change" needs only its id and whether it fits.
 */
const review = {
  status: 'pending',
  food: (['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'] as const).map((weekday) => ({
    weekday,
    state: 'logged' as const,
  })),
  sessions: [{ title: 'רגליים', weekday: null, state: 'missed' }],
  options: [
    {
      id: 'move_session',
      fits: true,
      sessionTitle: 'רגליים',
      fromWeekday: 'tue',
      toWeekday: 'thu',
      freeWeekdays: ['thu', 'fri'],
    },
    { id: 'no_change', fits: false },
  ],
  choice: null,
  expiresAt: EXPIRES_AT,
} as const;

test('cards are read whole', () => {
  const message = sampleMessage({
    attachedWorkout: {
      kind: 'progress',
      name: 'סקוואט',
      loadKg: 90,
      reps: 5,
      previousLoadKg: 85,
      localDate: '2026-03-01',
    },
    workoutProposal: {
      status: 'pending',
      scope: 'today_only',
      summaryHe: 'אימון קצר יותר',
      beforeHe: '60 דקות',
      afterHe: '40 דקות',
      advisories: ['session_duration'],
      expiresAt: EXPIRES_AT,
      today: null,
      why: null,
    },
    dayCard: {
      day: '2026-03-01',
      isToday: true,
      loggedWaterMl: 250,
      waterEntries: 1,
      steps: { value: 0, source: null },
      logged: { amountMl: 250 },
    },
    liveWorkoutCard: { ...swap, options: { kind: 'available', alternatives: [alternative] } },
    replyOptions: [{ id: 'as_planned', label: 'לפי התוכנית', opens: 'training' }],
  });
  const read = conversationMessageSchema.parse({ ...message, weeklyReview: review });
  // Equality with the input also proves that no card field was stripped on the way, which a mere
  // success wouldn't show.
  expect(read).toEqual({ ...message, weeklyReview: review });
});

// The unlisted field shows that alternatives are strict: an extra key is refused there, whereas
// the message itself just drops one. A cardio offer has a field of its own, cardioOffer, and isn't
// taken as a live card.
test.each([
  [
    'swap without alternatives',
    { liveWorkoutCard: { ...swap, options: { kind: 'available', alternatives: [] } } },
  ],
  [
    'swap with an unlisted field',
    {
      liveWorkoutCard: {
        ...swap,
        options: { kind: 'available', alternatives: [{ ...alternative, level: 'beginner' }] },
      },
    },
  ],
  ['review of six days', { weeklyReview: { ...review, food: review.food.slice(1) } }],
  ['review without options', { weeklyReview: { ...review, options: [] } }],
  ['move to no day', { weeklyReview: { ...review, options: [{ ...review.options[0], freeWeekdays: [] }] } }],
  [
    'cardio offer among the live cards',
    { liveWorkoutCard: { kind: 'cardio_offer', active: true, planSessionIndex: 0, options: [] } },
  ],
])('a %s is refused', (_, card) => {
  expect(conversationMessageSchema.safeParse({ ...sampleMessage(), ...card }).success).toBe(false);
});
