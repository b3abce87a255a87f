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
      onLogged={(mealId) => {
        if (from === 'chat' && recipeId) {
          eaten.set({ mealId, recipeId });
          leaveRoute(router, '/nutrition');
        } else router.replace({ pathname: '/logged-meal', params: { mealId } });
      }}
    />
  );
}
