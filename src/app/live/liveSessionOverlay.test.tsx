import { act, render, screen, waitFor } from '@testing-library/react-native';
import { endWalk, startWalk } from '@/domain/walks/walkFlow';
import { t } from '@/session/i18n/t';
import { dispatchRest } from '@/session/shell/restTimer';
import { openApp, traineeWith } from '@/testing/trainee';
import { LiveSessionOverlay } from './liveSessionOverlay';

let mockPath = '/today';
jest.mock('expo-router', () => ({
  usePathname: () => mockPath,
  useSegments: () => mockPath.split('/').slice(1),
  useRouter: () => ({}),
}));

interface Moment {
  workout?: boolean;
  walk?: boolean;
  resting?: boolean;
  path?: string;
}

const RESUME = { walk: t('app:walk.resumeLabel'), workout: t('training:session.resumeCta') };

const rest = { exerciseName: 'סקוואט', setOrdinal: 1, setTotal: 3, sessionStartedAt: null };

afterEach(endWalk);

test.each<[string, Moment, ('workout' | 'walk')[]]>([
  ['a workout alone', { workout: true }, ['workout']],
  ['a workout over a walk', { workout: true, walk: true }, ['walk', 'workout']],
  ['a walk over the bar of a rest', { workout: true, walk: true, resting: true }, ['walk']],
  ['nothing beside the bar of a rest', { workout: true, resting: true }, []],
  ['only a walk where the workout has its card', { workout: true, walk: true, path: '/training' }, ['walk']],
  ['nothing over a recipe', { workout: true, walk: true, path: '/recipe/[recipeId]' }, []],
])('%s', async (_, { workout, walk, resting, path = '/today' }, pills) => {
  mockPath = path;
  if (walk) startWalk(null);
  const app = await openApp(traineeWith(workout ? 'runningWorkout' : 'joined'));
  await render(<LiveSessionOverlay />, { wrapper: app.wrapper });
  if (resting) {
    const at = Date.now();
    await act(() => dispatchRest({ type: 'START_REST', restId: 'a', seconds: 90, context: rest, at }));
  }
  await waitFor(() => expect(app.queryClient.isFetching()).toBe(0));
  const names = screen.queryAllByRole('button').map(({ props }) => String(props.accessibilityLabel));
  expect(names).toEqual(pills.map((pill) => expect.stringContaining(RESUME[pill])));
});

test('a run is called a run, and tells how long it has lasted', async () => {
  mockPath = '/today';
  startWalk(null, new Date(Date.now() - 125_000), 'run');
  const app = await openApp(traineeWith('joined'));
  await render(<LiveSessionOverlay />, { wrapper: app.wrapper });
  const run = `${t('app:activity.live.run.back')}: ${t('app:activity.mode.run')}`;
  screen.getByRole('button', { name: `${run}, ${t('app:walk.elapsedLabel')}: 2:05` });
});
