import { Text } from '@/ui/kit/text/text';

interface TryOutcomeProps {
  /** Null as long as there is nothing to tell. */
  isDone: boolean | null;
  done: string;
  failed: string;
}

export const TryOutcome = ({ isDone, done, failed }: TryOutcomeProps) =>
  isDone !== null && (
    <Text aria-live="polite" className={isDone ? 'text-center text-brand' : 'text-center text-destructive'}>
      {isDone ? done : failed}
    </Text>
  );
