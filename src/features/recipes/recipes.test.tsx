import { act, render, screen } from '@testing-library/react-native';
import { queryKeys } from '@/session/query/queryKeys';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { RecipeScreen } from './recipeScreen';
import { RecommendationsScreen } from './recommendationsScreen';

jest.mock('expo-router', () => ({
  useRouter: () => ({}),
  useNavigation: () => ({ isFocused: () => true }),
  useIsFocused: () => true,
}));

test.each([
  ['a list of recipes', () => <RecommendationsScreen />],
  [
    'a recipe that is being cooked',
    ({ recipeId, recipeVersionId }: Record<'recipeId' | 'recipeVersionId', string>) => (
      <RecipeScreen recipeId={recipeId} recipeVersionId={recipeVersionId} onLogged={() => {}} />
    ),
  ],
])('%s stays in view when the connection goes', async (_, page) => {
  const { wrapper, queryClient, session } = await openApp(traineeWith('joined'));
  const { recipes } = await session().api.mealDiscovery.recommendations({});
  const [recipe] = recipes;
  if (!recipe) throw new Error('no recipe was seeded');
  await render(page(recipe), { wrapper });
  await screen.findByText(recipe.descriptionHe, { exact: false });

  spoil({ effect: { kind: 'fail', status: 500, code: 'INTERNAL' } });
  await act(() => queryClient.refetchQueries({ queryKey: queryKeys.mealDiscoveryRoot }));
  expect(screen.getByText(recipe.descriptionHe, { exact: false })).toBeOnTheScreen();
});
