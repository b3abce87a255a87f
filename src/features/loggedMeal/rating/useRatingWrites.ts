import { useState } from 'react';
import { type PortionFraction, useLoggedMealWrites } from '@/domain/meals/useLoggedMealWrites';
import { oneAtATime } from '@/session/oneAtATime';
import type { Fullness, Rating } from './ratingTalk';

type Answers = { rating: Rating | null; fullness: Fullness | null };

/**
 * Writes what is said about a meal in the order in which it is said. What failed goes along with the next answer, or
 * is sent once more at the end.
 */
export function useRatingWrites(mealId: string, stored: Answers) {
  const { setAftermath, updateMeal } = useLoggedMealWrites();
  const [queue] = useState(() => ({ inTurn: oneAtATime(), saved: stored }));

  const saveAnswers = ({ rating, fullness }: Answers): Promise<void> =>
    queue.inTurn(async () => {
      const changes = {
        ...(rating !== null && rating !== queue.saved.rating && { rating }),
        ...(fullness !== null && fullness !== queue.saved.fullness && { fullness }),
      };
      if (Object.keys(changes).length === 0) return;
      const { status } = await setAftermath({ mealId, ...changes });
      if (status !== 'updated') throw new Error(`the rating was answered with ${status}`);
      queue.saved = { ...queue.saved, ...changes };
    });

  /** Replaces the meal by one of that portion. */
  const savePortion = (portionEaten: PortionFraction): Promise<void> =>
    queue.inTurn(async () => {
      const { status } = await updateMeal({ mealId, items: [], portionEaten });
      if (status !== 'updated') throw new Error(`the portion was answered with ${status}`);
    });

  return { saveAnswers, savePortion };
}
