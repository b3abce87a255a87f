/*
 * Gathers the texts around a workout: its start, sets, plan, rests and end. Two plain objects,
 * `rest` and `completion`, are spread into `SESSION_COPY`, and `rest` also becomes a smaller table
 * of its own. Entries that need a choice are functions, which lean on `setsCount`, `durationLabel`
 * and `exerciseCountLabel` so that a count or a duration reads the same wherever those are used.
 */
import { t } from '@/session/i18n/t';
import { copyTable } from './copyTable';
import { durationLabel } from './durations';
import { exerciseCountLabel } from './exerciseCountLabel';

/**
 * The index is the ordinal itself, so the first slot only keeps the places aligned: index 3 is
 * "השלישי". The list ends at ten, and `restForSet` relies on a missing word to fall back to the
 * figure.
 */
const ORDINAL_WORDS = [
  '',
  'הראשון',
  'השני',
  'השלישי',
  'הרביעי',
  'החמישי',
  'השישי',
  'השביעי',
  'השמיני',
  'התשיעי',
  'העשירי',
];

/**
 * `count` chooses the wording and `done` is the figure: 1 reads "סט אחד", 2 "שני סטים" and 4 "4
 * סטים".
 */
const setsCount = (done: number): string => t('training:session.setsCount', { done, count: done });

/**
 * Stays an object of raw keys until `copyTable` takes it. Spreading a finished table into
 * `SESSION_COPY` would run its getters at once and pass translated texts on as if they were keys.
 * `as const` keeps the keys as literal types, which `copyTable` needs to accept them.
 */
const rest = {
  restPaused: 'common:states.paused',
  // The seconds go in as a number and not through `durationLabel`, so 120 isn't turned into
  // minutes here.
  restAddShort: (seconds: number) => t('training:session.rest.addShort', { seconds }),
  restAdd: (seconds: number) => t('training:session.rest.addLabel', { seconds }),
  restPause: 'training:session.rest.pauseLabel',
  restResume: 'training:session.rest.resumeLabel',
  restSkip: 'training:session.rest.skip',
  restSkipLabel: 'training:session.rest.skipLabel',
  // A null total means that no "out of" can be told, so a text with the ordinal alone is used.
  restBeforeSet: (ordinal: number, total: number | null) =>
    total === null
      ? t('training:session.rest.beforeSet', { ordinal })
      : t('training:session.rest.beforeSetOf', { ordinal, total }),
  // The duration is worded first and then put into the sentence: `(90, 3)` gives "90 שניות" and
  // "השלישי". From 11 on the lookup is undefined and the other text shows the number.
  restForSet(seconds: number, ordinal: number) {
    const duration = durationLabel(seconds);
    const word = ORDINAL_WORDS[ordinal];
    return word
      ? t('training:session.rest.forOrdinalSet', { duration, ordinal: word })
      : t('training:session.rest.forSet', { duration, ordinal });
  },
  restUpNext: 'training:session.rest.upNext',
  restFinished: 'training:session.rest.finished',
  restOvertime: 'training:session.rest.overtime',
  restActivityRest: 'training:session.rest.activityRest',
  restActivitySession: 'training:session.rest.activitySession',
  restActivitySets: 'common:labels.sets',
  restActivityElapsed: 'training:session.rest.activityDuration',
  restActivityWorkout: (name: string) => t('training:session.rest.activityWorkout', { name }),
  restActivitySet: (ordinal: number) => t('training:session.setOrdinal', { ordinal }),
  restActivityLoad: (load: string) => t('training:session.rest.activityLoad', { load }),
  restActivityNext: (name: string) => t('training:session.rest.activityNext', { name }),
  restSetReady: (ordinal: number) => t('training:session.rest.setReady', { ordinal }),
  restStartSet: 'training:session.rest.startSet',
  restDismiss: 'ui:sheet.close',
} as const;

/**
 * Joins `SESSION_COPY` only; a reader of `SESSION_REST_COPY` doesn't get these texts.
 */
const completion = {
  finishCta: 'training:session.finishCta',
  finishTitle: 'training:session.finishTitle',
  finishError: 'training:session.finishError',
  // The wording follows the part that was done, whereas `setsOf` and `roundsOf` follow the total.
  finishPartial: (done: number, total: number) =>
    t('training:session.finishPartial', { done, total, count: done }),

  effortQuestion: 'training:session.effortQuestion',
  effortOptional: 'training:session.effortOptional',

  summaryTitle: 'training:session.summaryTitle',
  summaryRecapTitle: 'training:session.summaryRecapTitle',
  summaryNotReached: 'training:session.summaryNotReached',
  summaryNotPerformed: 'training:session.summaryNotPerformed',
  summaryBackToApp: 'training:session.summaryBackToApp',
  summaryStatTime: 'training:session.summaryStatTime',
  summaryStatDuration: 'training:session.summaryStatDuration',
  summaryStatVolumeKg: 'training:session.summaryStatVolumeKg',
  summaryStatCardioMinutes: 'training:session.summaryStatCardioMinutes',
  summaryMetaNoSkips: 'training:session.summaryMetaNoSkips',
  summaryMetaExercises: exerciseCountLabel,
  summaryMetaSets: setsCount,
  summaryMetaSkipped: (count: number) => t('training:session.summaryMetaSkipped', { count }),
  summaryMetaSetsNotDone: (count: number) => t('training:session.summaryMetaSetsNotDone', { count }),

  // Nothing is rounded in these cardio texts, so callers pass figures ready to show.
  cardioMinutesOf: (done: number, total: number) => t('training:session.cardioMinutesOf', { done, total }),
  cardioSegmentsOf: (done: number, total: number) => t('training:session.cardioSegmentsOf', { done, total }),
  cardioFinishLine: (done: number, total: number) => t('training:session.cardioFinishLine', { done, total }),

  recordTitle: 'training:session.recordTitle',
  recordUnit: 'common:units.kg',
  // Takes a string too, so that a caller can pass a figure it has already formatted.
  recordPrevious: (previous: string | number) => t('training:session.recordPrevious', { previous }),

  partialTitle: 'training:session.partialTitle',
  partialTitleEmpty: 'training:session.partialTitleEmpty',
  partialEmpty: 'training:session.partialEmpty',
  partialConfirm: 'training:session.partialConfirm',
} as const;

/** The words of a rest. */
export const SESSION_REST_COPY = copyTable(rest);

/** The words that everything around a workout shares, those of its rests and its end among them. */
export const SESSION_COPY = copyTable({
  ...rest,
  ...completion,

  startTitle: 'training:session.startTitle',
  startCta: 'training:session.startCta',
  startConfirmTitle: 'training:session.startConfirmTitle',
  startConfirmBody: 'training:session.startConfirmBody',
  startConfirmCta: 'training:session.startConfirmCta',
  startedToast: 'training:session.startedToast',
  openTodayA11y: 'training:session.openTodayA11y',
  resumeCta: 'training:session.resumeCta',
  sessionLive: 'training:session.sessionLive',
  planOtherLiveNote: 'training:session.planOtherLiveNote',
  planDetachedLiveNote: 'training:session.planDetachedLiveNote',
  finishShort: 'training:session.finishShort',
  finishConfirmTitle: 'training:session.finishConfirmTitle',
  finishConfirmBody: 'training:session.finishConfirmBody',
  // `duration` arrives already worded, but the sets arrive as a number and are worded here: `(2,
  // 6, '31 דקות', 1)` ends in "סט אחד". `done` and `total` count exercises, not sets.
  finishLine: (done: number, total: number, duration: string, setCount: number) =>
    t('training:session.finishLine', { done, total, duration, sets: setsCount(setCount) }),

  elapsedLabel: 'training:session.elapsedLabel',
  estimatedTime: 'training:session.estimatedTime',
  minutesUnit: 'training:session.minutesUnit',
  progressLabel: 'training:session.progressLabel',
  // The number is neither scaled nor clamped: a caller passes 40 for forty percent, not 0.4.
  percentOfSession: (percent: number) => t('training:session.percentOfSession', { percent }),

  howTo: 'training:session.howTo',
  moreInfo: 'training:session.focus.moreInfo',
  allExercises: 'training:session.focus.mapTitle',
  tapExerciseHint: 'training:session.tapExerciseHint',
  exerciseMenu: 'training:session.exerciseMenu',
  askUmo: 'training:session.askUmo',
  swapExercise: 'training:session.swapExercise',
  swapExerciseNote: 'training:swap.scopeTitle',
  // The text names what a press will do, so an exercise that is already skipped gets the text for
  // taking it back.
  skipExercise: (skipped: boolean) =>
    skipped ? t('training:session.unskipExercise') : t('training:session.skipExercise'),
  exerciseOf: (done: number, total: number) => t('training:session.exerciseOf', { done, total }),

  loadLabel: 'training:session.loadKg',
  repsLabel: 'training:session.reps',
  saveSet: 'training:session.saveSet',
  undoSet: 'training:session.undoSet',
  deleteSet: 'training:session.deleteSet',
  addSet: 'training:session.addSet',
  setOrdinal: (ordinal: number) => t('training:session.setOrdinal', { ordinal }),
  setsCount,
  // `count` is the total, because the noun belongs to it: `(0, 1)` reads "סטים: 0 מתוך 1" and `(1,
  // 4)` reads "1 מתוך 4 סטים".
  setsOf: (done: number, total: number) => t('training:session.setsOf', { done, total, count: total }),
  // Zero has no wording of its own here and takes the text for many; `setsLogged` is the one that
  // says nothing was recorded yet.
  setsDone: (done: number) =>
    done === 1 ? t('training:session.setsDoneOne') : t('training:session.setsDoneMany', { done }),
  setsLogged(done: number) {
    if (done === 0) return t('training:session.setsLoggedNone');
    return done === 1 ? t('training:session.setsLoggedOne') : t('training:session.setsLoggedMany', { done });
  },
  // Differs from `roundNowOf` only in its text: this one is for sets, the next for rounds. Both
  // take the current number first, as it is to be shown.
  setNowOf: (round: number, total: number) => t('training:session.focus.setOf', { round, total }),
  roundNowOf: (round: number, total: number) => t('training:session.focus.roundOf', { round, total }),
  roundsOf: (done: number, total: number) => t('training:session.roundsOf', { done, total, count: total }),
  prepOfTotal: (count: number) => t('training:session.prepOfTotal', { count }),
  lastTime: (day: string) => t('training:session.lastTime', { day }),
  // Null minutes leave out the second half together with its dot: `(4, null)` reads "4 סטים", `(2,
  // 35)` reads "שני סטים · 35 דקות". Zero minutes aren't null and would still be shown.
  lastTimeResult(done: number, minutes: number | null) {
    if (minutes === null) return setsCount(done);
    return `${setsCount(done)} · ${t('app:workout.minutesValue', { amount: minutes, count: minutes })}`;
  },

  planNoSets: 'training:session.planNoSets',
  planSetOpener: 'training:session.planSetOpener',
  planSetWorking: 'training:session.planSetWorking',
  planSetClosing: 'training:session.planSetClosing',
  planHold: durationLabel,
  // Equal bounds are told as one number, so 10 to 10 reads "10 חזרות" instead of a range. The
  // bounds aren't sorted: the lower one must come first.
  planRepRange: (min: number, max: number) =>
    min === max
      ? t('common:values.reps', { amount: min, count: min })
      : t('training:session.planRepRange', { min, max }),
  // Worded by `durationLabel`, so a planned rest of 120 seconds is told in minutes and one of 90
  // in seconds.
  planRest: (seconds: number) => t('training:session.planRest', { rest: durationLabel(seconds) }),
});
