/*
 * Checks, against a running test app, where a day's title comes from. The program is built first,
 * and the day hook is then driven through toggling muscles, leaving and renaming, with the title
 * read after each round.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useProgramImport } from '@/domain/program/import/programImport';
import { weekdayLabel } from '@/domain/program/programLabels';
import { openApp, traineeWith } from '@/testing/trainee';
import { useBuilderDay } from './useBuilderDay';

test('a day goes by its muscles until the trainee names it, whatever the name', async () => {
  const { wrapper } = await openApp(traineeWith('joined'));
  const { result } = await renderHook(
    () => {
      const builder = useProgramImport();
      const { flow } = builder;
      // Until the flow has an open program the day hook is given null, so it can be rendered
      // before the build is done.
      return { ...builder, day: useBuilderDay('open' in flow ? flow.open : null, 0) };
    },
    { wrapper },
  );
  const { actions } = result.current;
  await act(async () => void actions.build('built'));
  await waitFor(() => expect(result.current.flow.phase).toBe('editing'));
  const train = async (muscle: 'chest' | 'biceps') => {
    await act(async () => result.current.day.toggleMuscles([muscle]));
    await act(async () => result.current.day.leave());
    return result.current.day.title;
  };
  // The new day has a weekday as its raw title, and training chest still replaces it.
  await act(async () => actions.write([{ kind: 'addSession', rawTitle: weekdayLabel('sun') }]));
  expect(await train('chest')).toBe('חזה');

  // Both names could pass for automatic ones: the first equals the chest title, the second is a
  // weekday. Once given by `rename`, they must outlast a change of muscles.
  for (const name of ['חזה', weekdayLabel('tue')]) {
    await act(async () => result.current.day.rename(name));
    expect(await train('biceps')).toBe(name);
  }
});
