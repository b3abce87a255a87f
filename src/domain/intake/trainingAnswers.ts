import type { TraineeT01Answers } from '@/contracts/intake/kyc';
import type { CopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import { EQUIPMENT_OPTIONS, trainingLevelLabel } from './intakeOptions';

/** Training answers while they are changed: another level may leave the background open. */
export type TrainingAnswersDraft = Omit<TraineeT01Answers, 'trainingBackground'> & {
  trainingBackground: TraineeT01Answers['trainingBackground'] | null;
};

/** null while something is open. */
export const completeAnswers = ({
  trainingBackground,
  ...answers
}: TrainingAnswersDraft): TraineeT01Answers | null =>
  trainingBackground && { ...answers, trainingBackground };

/** The order in which it was chosen means nothing. */
const isSameKit = (one: TraineeT01Answers, other: TraineeT01Answers): boolean =>
  [...one.equipment].sort().join() === [...other.equipment].sort().join();

const isSameExperience = (one: TraineeT01Answers, other: TraineeT01Answers): boolean =>
  one.trainingLevel === other.trainingLevel && one.trainingBackground === other.trainingBackground;

export const areSameAnswers = (one: TraineeT01Answers, other: TraineeT01Answers): boolean =>
  one.sessionLength === other.sessionLength && isSameKit(one, other) && isSameExperience(one, other);

/** What stands now, with what was changed between `before` and `after`: another phone may have changed the rest. */
export function withChanges(
  now: TraineeT01Answers,
  before: TraineeT01Answers,
  after: TraineeT01Answers,
): TraineeT01Answers {
  const { sessionLength } = after.sessionLength === before.sessionLength ? now : after;
  const { equipment } = isSameKit(before, after) ? now : after;
  const { trainingLevel, trainingBackground } = isSameExperience(before, after) ? now : after;
  return { sessionLength, equipment, trainingLevel, trainingBackground };
}

/** "60 דקות", "חדר כושר ועוד 2", "בינוני" */
export function answerFacts(
  { sessionLength, equipment, trainingLevel }: Omit<TrainingAnswersDraft, 'trainingBackground'>,
  address: CopyAddress,
): string[] {
  const [first, ...others] = equipment.map(
    (chosen) => EQUIPMENT_OPTIONS.find(({ key }) => key === chosen)?.label ?? chosen,
  );
  const kit =
    first && others.length > 0
      ? t('training:programPresets.kitAndMore', { first, count: others.length })
      : first;
  return [
    t('app:workout.minutesValue', { amount: sessionLength }),
    kit ?? t('training:programPresets.noKit'),
    trainingLevelLabel(trainingLevel, address),
  ];
}
