import { render, screen } from '@testing-library/react-native';
import { sampleWorkout } from '@/contracts/workoutSession/sampleWorkout';
import { useWalkFlow } from '@/domain/walks/useWalkFlow';
import { useLiveRest } from '@/session/shell/restTimer';
import { LiveSessionOverlay } from './liveSessionOverlay';
import { useLiveSession } from './useLiveSession';

let mockPath = '/today';
jest.mock('expo-router', () => ({ usePathname: () => mockPath, useRouter: () => ({}) }));
jest.mock('@/session/shell/restTimer');
jest.mock('@/ui/kit/textScale', () => ({ useFontScale: () => 1 }));
jest.mock('@/domain/walks/useWalkFlow');
jest.mock('./useLiveSession');
jest.mock('./liveWorkoutPill', () => {
  const { Text } = jest.requireActual<typeof import('react-native')>('react-native');
  return {
    LiveWorkoutPill: ({ title, bottom }: { title: string; bottom: number }) => (
      <Text testID="pill">{`${title} ${bottom}`}</Text>
    ),
  };
});

const startedAt = '2026-03-01T16:00:00.000Z';
const session = sampleWorkout({ planSessionTitle: 'רגליים', exercises: [] });

interface Moment {
  workout?: boolean;
  hasCard?: boolean;
  walk?: boolean;
  resting?: boolean;
  path?: string;
}

test.each<[string, Moment, string[]]>([
  ['a workout alone', { workout: true }, ['רגליים 96']],
  ['a workout over a walk', { workout: true, walk: true }, ['הליכה 96', 'רגליים 158']],
  ['a walk over the bar of a rest', { workout: true, walk: true, resting: true }, ['הליכה 184']],
  ['nothing beside the bar of a rest', { workout: true, resting: true }, []],
  ['only a walk where the workout has its card', { workout: true, hasCard: true, walk: true }, ['הליכה 96']],
  ['nothing over a recipe', { workout: true, walk: true, path: '/recipe/7' }, []],
])('%s', async (_, { workout, hasCard, walk, resting, path = '/today' }, pills) => {
  mockPath = path;
  jest.mocked<() => unknown>(useLiveSession).mockReturnValue(workout ? { session, hasCard } : null);
  jest.mocked(useWalkFlow).mockReturnValue(walk ? { phase: 'walking', startedAt } : { phase: 'idle' });
  jest.mocked<() => unknown>(useLiveRest).mockReturnValue(resting ? {} : null);
  await render(<LiveSessionOverlay />);
  expect(screen.queryAllByTestId('pill').map((pill) => pill.props.children)).toEqual(pills);
});
