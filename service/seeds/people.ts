/*
 * Maps the suffix of a test phone number to the pieces from which `seededTrainee` builds that
 * trainee. The table is also the list of cases for the seeds test, so a new entry is tested
 * without further work. The order of pieces within an entry has no effect, because `seededTrainee`
 * only asks whether a piece is included and applies them in its own order.
 */
import { isTestPoolAlias, parsePhoneAlias } from '@/contracts/shared/phoneNumbers';
import type { SeedPiece } from './seeds';

/** Who answers behind the "+" of the test phone. All other numbers are new trainees. */
export const PEOPLE: Record<number, { who: string; pieces: SeedPiece[] }> = {
  20: { who: 'stopped in the middle of the interview', pieces: ['intakeOpen'] },
  30: { who: 'has trained for three weeks', pieces: ['trained'] },
  31: { who: 'has trained, and eaten today', pieces: ['trained', 'mealsToday'] },
  32: { who: 'is in the middle of a workout', pieces: ['trained', 'runningWorkout'] },
  33: { who: "left yesterday's workout open", pieces: ['trained', 'leftOpenWorkout'] },
  34: { who: 'comes back after a long break', pieces: ['trained', 'onBreak'] },
  35: { who: 'has answered everything, but has no programme', pieces: ['noProgram'] },
  36: { who: 'wants a programme that takes more time', pieces: ['noProgram', 'demanding'] },
  37: { who: 'has hurt a knee since the programme was built', pieces: ['trained', 'injuredSince'] },
  38: { who: 'is offered a lighter week', pieces: ['trained', 'reviewDue'] },
  39: { who: 'has a session of everything today, with short rests', pieces: ['variedProgram', 'trained'] },
  40: { who: 'has an injury that was never explained', pieces: ['unexplainedInjury', 'trained'] },
  41: { who: 'sees exercises as moving figures', pieces: ['trained', 'movingFigures'] },
  42: {
    who: 'has trained for half a year, measures and walks, and has talked with the coach',
    pieces: [
      'trainsToday',
      'trainedLong',
      'measured',
      'steps',
      'talked',
      'reminders',
      'mealsToday',
      'waterToday',
    ],
  },
  43: {
    who: 'rests today, is due on the scales, and cooks every evening',
    pieces: ['restsToday', 'trained', 'weighInDue', 'steps', 'learnsDinnerTime'],
  },
  44: { who: 'has earned awards that wait to be seen', pieces: ['trainedLong', 'awardsUnseen'] },
  45: { who: 'must clear something up before the coach goes on', pieces: ['trained', 'safetyHold'] },
};

export function piecesOfPhone(phone: string): SeedPiece[] {
  // The suffix is text and the table has numbers as keys, hence the conversion.
  const alias = parsePhoneAlias(phone);
  // Suffix 31 gives `trained` and `mealsToday`. A number without an alias, an alias outside the
  // test pool and a suffix without an entry all end in the empty list, for which `seededTrainee`
  // returns a new trainee.
  return (alias && isTestPoolAlias(alias) && PEOPLE[Number(alias.suffix)]?.pieces) || [];
}
