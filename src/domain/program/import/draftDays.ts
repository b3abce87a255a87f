import type { TraineeApiClient } from '@/contracts/client';
import type { TraineeKycAnswers, TraineeWeekday } from '@/contracts/intake/kyc';
import { sendAgain } from '@/session/sending/sendAgain';
import { daysOf, weekOf } from './builderWeek';
import type { OpenImport } from './importFlow';
import { exerciseCount } from './lines';

/** How often and when the trainee likes to train. */
export type WeekAnswer = NonNullable<TraineeKycAnswers['t02']>;

/**
 * The days on which the draft trains; null when they are the trainee's own. A day without an exercise doesn't become part
 * of the programme: its weekday goes with it, or the sessions behind it would move up.
 */
export function draftDays(
  { view, standing }: Pick<OpenImport, 'view' | 'standing'>,
  chosen: readonly TraineeWeekday[] | undefined,
): TraineeWeekday[] | null {
  const { sessions } = view.draft;
  const isEmpty = (place: number) => !sessions[place] || exerciseCount(sessions[place]) === 0;
  if (!chosen && !sessions.some((_, place) => isEmpty(place))) return null;
  return daysOf(weekOf({ sessions }, chosen ?? standing.trainingDays)).filter((_, place) => !isEmpty(place));
}

type Kyc = Pick<TraineeApiClient, 'kyc'>;

export const readWeekAnswer = async ({ kyc }: Kyc): Promise<WeekAnswer | undefined> =>
  (await sendAgain((signal) => kyc.answers.get(undefined, { signal }))).answers.t02;

export const saveWeekAnswer = ({ kyc }: Kyc, answers: WeekAnswer): Promise<unknown> =>
  sendAgain((signal) => kyc.answers.save({ step: 't02', answers }, { signal }));
