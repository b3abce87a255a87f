import { MEAL_LABEL_MAX_CHARS } from '@/contracts/nutrition/limits';
import type { LoggedMealView } from '@/domain/meals/day/loggedMealView';
import { useAddMealAgain } from '@/domain/meals/favourites/useAddMealAgain';
import { useFavoriteMeals, useFavoriteMealWrites } from '@/domain/meals/favourites/useFavoriteMeals';
import { isMealId } from '@/domain/meals/ledger/isMealId';
import { cutText } from '@/session/cutText';

/** Names as the service keeps them. */
const kept = (name: string) => cutText(name.trim().replace(/\s+/g, ' '), MEAL_LABEL_MAX_CHARS).trim();

/** What the menu of a meal offers about eating it again; nothing while the meal is still being saved. */
export function useMyMealsEntry(meal: Pick<LoggedMealView, 'id' | 'title'> | undefined) {
  const canBeKept = isMealId(meal?.id);
  const { data } = useFavoriteMeals(canBeKept);
  const { add } = useAddMealAgain();
  const { save, remove } = useFavoriteMealWrites();
  if (!meal || !canBeKept) return undefined;
  const { id, title } = meal;
  const match =
    data?.saved.find(({ sourceMealId }) => sourceMealId === id) ??
    data?.saved.find(({ meal: { name } }) => kept(name) === kept(title));
  return {
    /** Not known before the list has come. */
    saved: data && match !== undefined,
    onAddToday: () => void add({ kind: 'meal', mealId: id }),
    onToggleSaved: () => void (match ? remove(match.id) : save(id)),
  };
}
