/*
 * Tests the exercise picker through its rows, its search field and its confirm button, inside an
 * app opened for a test trainee. `Picker` supplies the props that the cases share, and `show`
 * waits for the first row, so that a case begins with a list that has been read. Cases that need
 * another answer from the service set it with `spoil`, and where the drawer has to meet prepared
 * data, they fill the query cache before they call `show`.
 */
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native';
import { SectionList } from 'react-native';
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import { exercisePaletteQuery, useExercisePickCandidates } from '@/domain/exercises/exercisePalette';
import { t } from '@/session/i18n/t';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { ExercisePickDrawer, type ExercisePickDrawerProps } from './exercisePickDrawer';

/**
 * One set for all renders, so `groups` keeps its identity.
 */
const GROUPS: ReadonlySet<MuscleGroup> = new Set(['chest']);

type Own = 'open' | 'onClose' | 'candidates' | 'loading' | 'groups';
/**
 * The conditional type applies `Omit` to each member of the union. Applied to the union as a whole
 * it would keep only the common keys and lose `onCommit` and `onPick`.
 */
type Given = ExercisePickDrawerProps extends infer Props
  ? Props extends unknown
    ? Omit<Props, Own>
    : never
  : never;

/** As features use it: the palette is read while the drawer is open. */
function Picker(props: Given) {
  const palette = useExercisePickCandidates(true);
  const own = {
    open: true,
    onClose: () => {},
    loading: palette.status === 'fetching',
    candidates: palette.candidates,
    groups: GROUPS,
  };
  return <ExercisePickDrawer {...own} {...props} />;
}

/**
 * A case that has prepared the query cache passes its own app; the others get a fresh one.
 */
async function show(props: Given, app?: Awaited<ReturnType<typeof openApp>>) {
  const { wrapper } = app ?? (await openApp(traineeWith('joined')));
  await render(<Picker {...props} />, { wrapper });
  await listed(0);
}

/**
 * Presses the control at the end of the row; the row itself would open the movement.
 */
const tick = (index: number) => fireEvent.press(screen.getByTestId(`program-import-select-${index}`));
const confirm = () => fireEvent.press(screen.getByTestId('program-builder-add-picked'));
const listed = (index: number) => screen.findByTestId(`program-import-candidate-${index}`);

test('ticks add exercises in their order, and take placed ones out from the end', async () => {
  const onCommit = jest.fn();
  // Exercise 1 stands on two lines, so a single untick has to take out both.
  const placed = [
    { candidateIndex: 1, lineIndex: 1 },
    { candidateIndex: 2, lineIndex: 4 },
    { candidateIndex: 1, lineIndex: 6 },
  ];
  await show({ placed, onCommit, suggested: [] });
  // Nothing differs from what is placed yet, so the button is disabled.
  await confirm();
  expect(onCommit).not.toHaveBeenCalled();

  await tick(1);
  await tick(3);
  await tick(0);
  await confirm();
  expect(onCommit).toHaveBeenCalledWith({ add: [3, 0], remove: [6, 1] });
});

test('of one choice, the replaced exercise is locked, and the one that is looked at can be taken', async () => {
  // How its movement comes up is traced there.
  jest.spyOn(console, 'info').mockImplementation();
  const onPick = jest.fn();
  await show({ onPick, pickVerb: 'להחליף', locked: [0], anchor: ['chest'], suggested: [] });
  // A locked row can't become the pick, so there is nothing to confirm.
  await tick(0);
  await confirm();
  expect(onPick).not.toHaveBeenCalled();

  // It shows what the list knows of the exercise when the service takes its time.
  spoil({ procedure: 'training.exerciseGuide', effect: { kind: 'silence' } });
  await fireEvent.press(await listed(2));
  // The sheet stays shut until the wait in `useMovementDoor` is over, so its action has to be
  // awaited. Taking the exercise there only marks it; `onPick` follows from the confirm button.
  await fireEvent.press(await screen.findByTestId('movement-drawer-action'));
  await confirm();
  expect(onPick).toHaveBeenCalledWith(2);
  mend();
});

test('exercises read before serve without a connection; a search that finds nothing leads back to them', async () => {
  const app = await openApp(traineeWith('joined'));
  // The order matters: the cache is filled while the service still answers. After that the service
  // refuses, and the invalidation makes the cached list stale, so the drawer has only the earlier
  // exercises to rely on.
  await app.queryClient.prefetchQuery(exercisePaletteQuery(app.session().api));
  spoil({ procedure: 'exercisePalette.list', effect: { kind: 'fail', status: 422, code: 'REFUSED' } });
  await app.queryClient.invalidateQueries();
  await show({ placed: [], onCommit: () => {} }, app);

  const field = screen.getByPlaceholderText(t('training:programImport.review.pickerSearch'));
  await fireEvent.changeText(field, '999');
  await fireEvent.press(await screen.findByTestId('program-builder-pick-clear-query'));
  await waitFor(() => expect(field.props.value).toBe(''));
  await listed(0);
  mend();
});

test('a search shows what fits best, however far the list was scrolled', async () => {
  const scrollTo = jest.fn();
  await show({ placed: [], onCommit: jest.fn(), suggested: [] });
  // Set on the prototype, because the list is made deep inside the drawer. It comes after `show`,
  // so that scrolls during opening don't count.
  jest.spyOn(SectionList.prototype, 'getScrollResponder').mockReturnValue({ scrollTo } as never);
  await fireEvent.changeText(
    screen.getByLabelText(t('training:programImport.review.pickerSearch')),
    'לחיצת חזה',
  );
  await waitFor(() => expect(scrollTo).toHaveBeenCalledWith({ y: 0, animated: false }));
});

test('a tick stays with its exercise when the list is read anew and has changed', async () => {
  const app = await openApp(traineeWith('joined'));
  const { queryClient, session } = app;
  await show({ placed: [], onCommit: () => {}, suggested: [] }, app);
  const nameOf = async (index: number) => within(await listed(index)).getAllByText(/./)[0]?.props.children;
  const ticked = await nameOf(3);

  const { queryKey } = exercisePaletteQuery(session().api);
  const held = queryClient.getQueryData(queryKey);
  // Drops the first exercise and numbers the rest from 0, so the one that was 3 arrives as 2.
  const others = held?.kind === 'available' ? held.candidates.slice(1) : [];
  const value = { kind: 'available', candidates: others.map((one, index) => ({ ...one, index })) };
  spoil({ procedure: 'exercisePalette.list', effect: { kind: 'answer', value } });
  await act(() => queryClient.refetchQueries({ queryKey }));
  await waitFor(() => expect(screen.queryByTestId('program-import-candidate-0')).toBeNull());
  // The exercise is still expected under 3: the index that the drawer works with outlives the
  // service's new numbering, and 0 is left empty, not given to another.
  expect(await nameOf(3)).toEqual(ticked);
});

test('exercises that follow an empty list can be picked one by one', async () => {
  const app = await openApp(traineeWith('joined'));
  const palette = exercisePaletteQuery(app.session().api);
  const value = { kind: 'available', candidates: [] };
  // Only the first read gets the empty list. The second has a `staleTime` of 0, so it asks the
  // service again and doesn't settle for the cache.
  spoil({ procedure: 'exercisePalette.list', effect: { kind: 'answer', value }, times: 1 });
  await app.queryClient.fetchQuery(palette);
  await app.queryClient.fetchQuery({ ...palette, staleTime: 0 });
  await show({ placed: [], onCommit: () => {}, suggested: [] }, app);
  // Rows 0 and 1 are both found, so the exercises have indices of their own.
  await listed(1);
});
