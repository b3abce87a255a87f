/*
 * Runs accepting a lighter week through the shared set of failures, with the real hooks and a
 * mocked router.
 */
import { useQueryClient } from '@tanstack/react-query';
import { shell } from '@/session/shell/shellState';
import { clearToast } from '@/session/shell/toasts';
import { testEveryFailure } from '@/testing/everyFailure';
import { useTraining } from '../useTraining';
import { useProgramReview } from './useProgramReview';

jest.mock('expo-router', () => ({
  useRouter: () => ({ setParams: () => {}, push: () => {} }),
  usePathname: () => '/program',
  useLocalSearchParams: () => ({}),
}));

testEveryFailure('a lighter week that is agreed to', {
  procedure: 'training.respondToReview',
  seeds: ['trained', 'reviewDue'],
  useHands() {
    const proposal = useTraining().data?.reviewProposal ?? null;
    return { proposal, client: useQueryClient(), ...useProgramReview(proposal) };
  },
  isReady: ({ proposal }) => proposal !== null,
  async press({ respond, client }) {
    clearToast();
    respond('accept');
    // Waits before the first look as well, so that a write that starts a little late isn't missed.
    do await new Promise((later) => setTimeout(later, 1000));
    while (client.isMutating() > 0);
    // A tone can outlast its toast, so a failure counts only while there is a toast.
    return shell.get().toastTone !== 'failure' || shell.get().toast === null;
  },
  // The proposal must be gone and the lighter week set, as `done` says.
  held: ({ training }) => [training.review, training.lighterUntil !== null],
  done: [null, true],
  isForgotten: true,
});
