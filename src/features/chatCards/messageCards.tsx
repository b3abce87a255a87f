/*
 * Decides which cards go with a message at each of three places around its bubble. The actions
 * that the app has kept are first laid over the message as it was told, and the cards are drawn
 * from the result. A card can thus show what the trainee has just chosen before the service's copy
 * says so. The conversation is expected to draw this once for each place.
 */
import type { ConversationMessage } from '@/contracts/chat/messages';
import { referenceFromMessage } from '@/domain/chat/chatReference';
import type { MovementCandidate } from '@/features/exercises/movement/useMovementDoor';
import { useKeptState } from '@/session/keptState';
import { keptCalls, withCall } from './cardCalls';
import { CardioOfferCard } from './cardioOfferCard';
import { ChangeCard } from './changeCard';
import { DayCard } from './dayCard';
import { ExerciseCard } from './exerciseCard';
import { LiveWorkoutCard } from './liveWorkoutCard';
import { MealCard } from './mealCard';
import { MemoryCard } from './memoryCard';
import { ProgressCard } from './progressCard';
import { ReferenceCard } from './referenceCard';
import { SessionCard } from './sessionCard';
import { WeeklyReviewCard } from './weeklyReviewCard';

interface MessageCardsProps {
  message: ConversationMessage;
  /** Inside the bubble, before or after its words; or in a row of its own under it. */
  place: 'above' | 'below' | 'outside';
  /** Sends words into the conversation, as the composer does. */
  say: (text: string) => void;
  /** Shows how an exercise is done. */
  onOpenMovement: (exercise: MovementCandidate) => void;
}

/** What a message carries beside its words. The trainee's own carry only what they are about. */
export function MessageCards({ message: told, place, say, onOpenMovement }: MessageCardsProps) {
  const [calls] = useKeptState(keptCalls);
  // Calls are applied in list order, each to the result of the one before. With no kept calls the
  // message stays as told.
  const message = calls.reduce(withCall, told);
  const isCoach = message.direction === 'out';
  // Taken from the merged message, not from the one told, so that it agrees with the cards.
  const reference = referenceFromMessage(message);
  // Returning here keeps coach cards away from the trainee's own messages, whatever fields they
  // carry.
  if (!isCoach) {
    return place === 'above' && reference ? <ReferenceCard reference={reference} from="user" /> : null;
  }

  const { id, attachedMeal, attachedWorkout, attachedMemory, workoutProposal } = message;
  const { dayCard, liveWorkoutCard, cardioOffer, weeklyReview } = message;
  // Both early returns leave 'above' for the rest. A new place would also end up there unless it
  // gets a line of its own.
  if (place === 'below') return attachedMemory && <MemoryCard memory={attachedMemory} />;
  if (place === 'outside') return weeklyReview && <WeeklyReviewCard review={weeklyReview} messageId={id} />;
  return (
    <>
      {attachedMeal && <MealCard meal={attachedMeal} />}
      {attachedWorkout?.kind === 'exercise' && (
        <ExerciseCard exercise={attachedWorkout} onOpenMovement={onOpenMovement} />
      )}
      {attachedWorkout?.kind === 'session' && <SessionCard session={attachedWorkout} />}
      {attachedWorkout?.kind === 'progress' && <ProgressCard progress={attachedWorkout} />}
      {workoutProposal && <ChangeCard proposal={workoutProposal} messageId={id} />}
      {dayCard && <DayCard card={dayCard} />}
      {liveWorkoutCard && <LiveWorkoutCard card={liveWorkoutCard} say={say} />}
      {cardioOffer && <CardioOfferCard card={cardioOffer} />}
      {reference && <ReferenceCard reference={reference} from="assistant" />}
    </>
  );
}
