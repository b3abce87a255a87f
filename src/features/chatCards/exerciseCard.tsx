/*
 * Shows an exercise from the conversation as a LinkCard and opens its movement view on a press.
 * The same fields feed both: the card takes a name, a line of muscles and the first step, while
 * the press hands the whole exercise to onOpenMovement.
 */
import type { AttachedWorkout } from '@/contracts/chat/messages';
import { muscleLine } from '@/domain/exercises/movementCopy';
import { isMuscleGroup } from '@/domain/exercises/muscles';
import { useCardImage } from '@/features/exercises/cards/useCardImage';
import type { MovementCandidate } from '@/features/exercises/movement/useMovementDoor';
import { t } from '@/session/i18n/t';
import { LinkCard } from './linkCard';

interface ExerciseCardProps {
  exercise: Extract<AttachedWorkout, { kind: 'exercise' }>;
  onOpenMovement: (exercise: MovementCandidate) => void;
}

/** An exercise, and the way to see how it is done. */
export function ExerciseCard({ exercise, onOpenMovement }: ExerciseCardProps) {
  const { nameEn, primaryMuscles, secondaryMuscles, steps, card, cardImage } = exercise;
  // The English name steps in when there is no Hebrew one, so the title, the spoken label and the
  // opened view always agree.
  const nameHe = exercise.nameHe ?? nameEn;
  const picture = useCardImage({ card, cardImage });
  // The candidate accepts only known muscle groups, so other names are filtered out here, while
  // the card's own line is worded from the full lists. An exercise without steps gives a null
  // detail, which LinkCard leaves out.
  const open = () =>
    onOpenMovement({
      nameHe,
      nameEn,
      muscles: primaryMuscles.filter(isMuscleGroup),
      secondaryMuscles: secondaryMuscles.filter(isMuscleGroup),
      instructions: steps,
      card,
      cardImage,
    });
  return (
    <LinkCard
      picture={picture}
      title={nameHe}
      details={[
        { text: muscleLine(primaryMuscles, secondaryMuscles), lines: 1 },
        { text: steps[0] ?? null, lines: 2 },
      ]}
      accessibilityLabel={t('app:chatCards.openExercise', { name: nameHe })}
      onPress={open}
    />
  );
}
