/*
 * Shows a recipe and, once it is logged as a meal, decides where the trainee goes next. Parameters
 * missing from the address reach the screen as null.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { loggedFromChat } from '@/domain/chat/loggedFromChat';
import { RecipeScreen } from '@/features/recipes/recipeScreen';
import { useSessionObject } from '@/session/sessionObject';
import { leaveRoute } from '@/ui/chrome/leaveRoute';

export default function RecipeRoute() {
  const router = useRouter();
  const eaten = useSessionObject(loggedFromChat);
  const { recipeId, recipeVersionId, from } = useLocalSearchParams<{
    recipeId?: string;
    recipeVersionId?: string;
    from?: string;
  }>();
  return (
    <RecipeScreen
      recipeId={recipeId ?? null}
      recipeVersionId={recipeVersionId ?? null}
      onLogged={(mealId, isHere) => {
        // Without a recipeId the chat has nothing to match the meal to, so from=chat alone counts
        // as an ordinary visit.
        const isFromChat = from === 'chat' && recipeId;
        // The chat shows it, whether one comes back to it now or has already.
        if (isFromChat) eaten.set({ mealId, recipeId });
        // With isHere false no navigation happens, though the chat's record is already set.
        if (!isHere) return;
        if (isFromChat) leaveRoute(router, '/nutrition');
        else router.replace({ pathname: '/logged-meal', params: { mealId } });
      }}
    />
  );
}
