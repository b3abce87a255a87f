/*
 * Connects the training answers to the controls that edit them. The answers stay with the caller,
 * and every handler sends a partial change through the callback. The hook itself remembers just
 * whether the custom length sheet is open: the questions open it, and closing or confirming shuts
 * it.
 */
import { type ComponentProps, useState } from 'react';
import { type IntakeAnswers, toggleIntakeMulti } from '@/domain/intake/intakeAnswers';
import { trainingBackgroundAfterLevel } from '@/domain/intake/intakeOptions';
import type { TrainingAnswersDraft } from '@/domain/intake/trainingAnswers';
import type { CustomDurationSheet } from './customDurationSheet';
import type { TrainingBackgroundStep } from './trainingBackgroundStep';

type Answers = Pick<IntakeAnswers, 'equipment' | 'trainingLevel' | 'trainingBackground' | 'sessionLength'>;

/** The props of the questions about training, and of the sheet for a length that isn't among the usual ones. */
export function useTrainingFields(
  answers: Answers,
  change: (changes: Partial<TrainingAnswersDraft>) => void,
) {
  const { equipment, trainingLevel, trainingBackground, sessionLength } = answers;
  const [picksLength, setPicksLength] = useState(false);
  const questions: ComponentProps<typeof TrainingBackgroundStep> = {
    equipment,
    trainingLevel,
    trainingBackground,
    sessionLength,
    onToggleEquipment: (one) => change({ equipment: toggleIntakeMulti(equipment, one) }),
    // Level and background travel in one change because the background may have to give way to the
    // new level. With a caller that lays changes over the draft of the last render, two calls in a
    // row would lose the first.
    onTrainingLevelChange: (level) =>
      change({
        trainingLevel: level,
        trainingBackground: trainingBackgroundAfterLevel(level, trainingBackground),
      }),
    onTrainingBackgroundChange: (background) => change({ trainingBackground: background }),
    onSessionLengthChange: (minutes) => change({ sessionLength: minutes }),
    onCustomDuration: () => setPicksLength(true),
  };
  // Lengths are stored as text but picked as numbers: '50' opens the sheet at 50, and a confirmed
  // 55 is stored as '55'. Null has to become undefined first, as Number(null) would be 0.
  const lengthSheet: ComponentProps<typeof CustomDurationSheet> = {
    open: picksLength,
    initialMinutes: sessionLength === null ? undefined : Number(sessionLength),
    onClose: () => setPicksLength(false),
    onConfirm(minutes) {
      change({ sessionLength: String(minutes) });
      setPicksLength(false);
    },
  };
  return { questions, lengthSheet };
}
