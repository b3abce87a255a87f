import { useLocalSearchParams, useRouter } from 'expo-router';
import { recordLoggedFromChat } from '@/domain/chat/loggedFromChat';
import { RecipeScreen } from '@/features/recipes/recipeScreen';
import { leaveRoute } from '@/ui/chrome/leaveRoute';

export default function RecipeRoute() {
  const router = useRouter();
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
          recordLoggedFromChat({ mealId, recipeId });
          leaveRoute(router, '/nutrition');
        } else router.replace({ pathname: '/logged-meal', params: { mealId } });
      }}
    />
  );
}
