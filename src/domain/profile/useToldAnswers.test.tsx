/*
 * Checks that what is told outside the interview reaches the line about food, by way of
 * `useToldAnswers` and `nutritionLine`. One test adds a dislike in the app and follows it into the
 * line and out of the suggestions. The other begins with a memory at the service and sees its food
 * leave the line once that is forgotten.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useKycAnswers } from '@/domain/intake/useKycAnswers';
import { useAddFoodPreference } from '@/domain/meals/recipes/useFoodPreferences';
import { useTodaySuggestions } from '@/domain/meals/recipes/useMealDiscovery';
import { happened } from '@/session/query/events';
import { openApp, traineeWith } from '@/testing/trainee';
import { remember } from '../../../service/areas/chat/memories';
import { nutritionLine } from './profileLines';
import { useToldAnswers } from './useToldAnswers';

test('what is never eaten stands in the profile, and is suggested no more', async () => {
  const { wrapper } = await openApp(traineeWith('joined'));
  // The hooks are rendered together, so what `add` changes can be seen in the other two.
  const { result } = await renderHook(
    () => ({
      line: nutritionLine(useToldAnswers(useKycAnswers().data?.answers)),
      ideas: useTodaySuggestions().data?.recipes.map(({ nameHe }) => nameHe) ?? [],
      add: useAddFoodPreference(),
    }),
    { wrapper },
  );
  await waitFor(() => expect(result.current.ideas).toHaveLength(3));
  // The food is taken from the ideas themselves, or its absence at the end would prove nothing.
  const [labelHe = ''] = result.current.ideas;
  await act(() => result.current.add.mutateAsync({ kind: 'dislike', labelHe, strength: 'hate' }));
  await waitFor(() => expect(result.current.line).toContain(`בלי ${labelHe}`));
  expect(result.current.ideas).not.toContain(labelHe);
});

test('what only the coach was told not to offer stands there for as long as he remembers it', async () => {
  const trainee = traineeWith('joined');
  const memory = remember(trainee, 'אני אלרגית לדגים');
  const { wrapper, queryClient } = await openApp(trainee);
  const { result } = await renderHook(() => nutritionLine(useToldAnswers(useKycAnswers().data?.answers)), {
    wrapper,
  });
  await waitFor(() => expect(result.current).toContain('בלי דגים'));
  // Changed at the service only. The event below is what makes the app look again.
  memory.status = 'forgotten';
  await act(() => happened(queryClient, 'foodPreference'));
  await waitFor(() => expect(result.current).not.toContain('דגים'));
});
