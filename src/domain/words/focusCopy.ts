/*
 * Holds the texts for changing an exercise during a workout, for supersets and for the list of
 * exercises, as three tables built by `copyTable`. A bare key is translated at its first read and
 * the result is kept, while an entry that needs values is a function that calls `t` at every call.
 * Callers therefore read the fixed texts as properties and call the others with their values.
 */
import { t } from '@/session/i18n/t';
import { copyTable } from './copyTable';

/** The words of changing an exercise in the middle of a workout. */
export const FOCUS_EDIT_COPY = copyTable({
  // Without a muscle the exercise goes by its place alone: `(null, 2)` reads "תרגיל 2", and
  // `('חזה', 2)` reads "חזה · תרגיל 2".
  subtitle: (muscle: string | null, ordinal: number) =>
    muscle === null
      ? t('training:session.focus.edit.subtitleBare', { ordinal })
      : t('training:session.focus.edit.subtitle', { muscle, ordinal }),
  ordinal: (ordinal: number) => t('training:session.focus.edit.ordinal', { ordinal }),
  // The part comes first and the whole second; both are numbers, so the compiler won't notice them
  // swapped.
  halfOf: (done: number, total: number) => t('common:values.outOf', { done, total }),
  today: 'training:session.focus.edit.today',
  goTo: 'training:session.focus.edit.goTo',
  goToShort: 'training:session.focus.edit.goToShort',
  infoShort: 'training:session.focus.moreInfo',
  logged: 'training:session.focus.ledger.recorded',
  failed: 'training:session.focus.edit.failed',

  numbers: 'training:session.focus.edit.numbers',
  sets: 'training:session.focus.edit.sets',
  rounds: 'training:session.focus.edit.rounds',
  reps: 'training:session.focus.edit.reps',
  hold: 'training:session.focus.edit.hold',
  repsUnit: 'training:session.repsUnit',
  secondsUnit: 'training:session.seconds',
  // `what` goes into the sentence as given, so it has to be a word ready to show and not a text
  // key.
  more: (what: string) => t('training:session.focus.edit.more', { what }),
  less: (what: string) => t('training:session.focus.edit.less', { what }),

  rest: 'training:session.focus.edit.rest',
  restAfterRound: 'training:session.focus.edit.restAfterRound',
  restBetween: 'training:session.focus.edit.restBetween',
  restBetweenValue: 'training:session.focus.edit.noRest',
  restBetweenNote: 'training:session.focus.edit.restBetweenNote',

  // One number under two names: with `round` true 3 reads "סבב 3", otherwise "סט 3". A half of a
  // superset is counted in rounds.
  setOrdinal: (ordinal: number, round: boolean) =>
    round
      ? t('training:session.focus.edit.roundOrdinal', { ordinal })
      : t('training:session.setOrdinal', { ordinal }),
  addSet: 'training:session.addSet',
  deleteSet: 'training:session.deleteSet',
  deleteShort: 'training:session.focus.edit.deleteShort',
  addRound: 'training:session.focus.edit.addRound',
  deleteRound: 'training:session.focus.edit.deleteRound',

  structure: 'training:session.focus.edit.structure',
  pair: 'training:session.focus.edit.pair',
  pairShort: 'training:session.focus.stationSuperset',
  pairNote: 'training:session.focus.edit.pairNote',
  pickTitle: 'training:session.focus.edit.pickTitle',
  pickNote: 'training:session.focus.edit.pickNote',
  thisHalf: 'training:session.focus.edit.thisHalf',
  ofPair: 'training:session.focus.edit.ofPair',
  swapShort: 'training:session.focus.edit.swapShort',
  swapOrder: 'training:session.focus.edit.swapOrder',
  swapOrderNote: (name: string) => t('training:session.focus.edit.swapOrderNote', { name }),
  split: 'training:session.focus.edit.split',
  splitNote: 'training:session.focus.edit.splitNote',
});

/** The words of a superset. */
export const FOCUS_PAIR_COPY = copyTable({
  word: 'training:session.focus.stationSuperset',
  // The number goes in twice: `count` for choosing between wordings, `amount` for the figure that
  // is shown.
  rounds: (count: number) => t('training:session.roundsCount', { count, amount: count }),
  meta: 'training:session.focus.pairMeta',
  /** What the two exercises go by. */
  letters: ['training:session.focus.pairFirst', 'training:session.focus.pairSecond'],
  // `groups` is a single string: a caller with several names joins them first.
  titleOf: (groups: string) => t('training:session.focus.pairTitle', { groups }),
  // No offset is added, so the second round is passed as 2 and not as an index of 1.
  roundOf: (round: number, total: number) => t('training:session.focus.roundOf', { round, total }),
  beforeRound: (round: number, total: number) => t('training:session.focus.beforeRound', { round, total }),
  logRound: 'training:session.focus.logRound',
  updateRound: 'training:session.focus.updateRound',
  logHalf: (name: string) => t('training:session.focus.pairLogHalf', { name }),
  halfLogged: (name: string) => t('training:session.focus.pairHalfLogged', { name }),
  showHalf: 'training:session.focus.pairShowHalf',
});

/** The words of the list of a workout's exercises. */
export const FOCUS_MAP_COPY = copyTable({
  mapTitle: 'training:session.focus.mapTitle',
  prepOf: (done: number, total: number) => t('training:session.focus.prepOf', { done, total }),
  listMenu: 'training:session.focus.listMenu',
  addExercise: 'training:session.focus.addExercise',
  editList: 'training:session.focus.editList',
  editListDone: 'training:session.focus.editListDone',
  moveUp: 'training:session.focus.moveUp',
  moveDown: 'training:session.focus.moveDown',
  removeExercise: 'training:session.focus.removeExercise',
  // Only the title takes the name; the body that follows is a fixed text.
  removeAskTitle: (name: string) => t('training:session.focus.removeAskTitle', { name }),
  removeAskBody: 'training:session.focus.removeAskBody',
  removeFailed: 'training:session.focus.removeFailed',
  orderFailed: 'training:session.focus.orderFailed',
  addTitle: 'training:session.focus.addTitle',
  addSubtitle: 'training:session.focus.addSubtitle',
  // A failure and a refusal have separate texts for the same name, so the caller has to know which
  // of the two happened.
  addFailed: (name: string) => t('training:session.focus.addFailed', { name }),
  addRefused: (name: string) => t('training:session.focus.addRefused', { name }),
});
