/*
 * Gives the stage to one row of the warm-up at a time, as a countdown if the row is held for a
 * time and as a number of repetitions if not. Both forms log through the same function, whose
 * count is seconds in the one and repetitions in the other. Only the countdown sends a command key
 * along.
 */
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import type { SessionFlow } from '@/domain/workout/flow/useSessionFlow';
import { repsForLog } from '@/domain/workout/sets/sessionRow';
import { timerKey } from '@/domain/workout/timed/timerKey';
import type { OpenWarmup } from '@/domain/workout/view/openWarmup';
import { type CardSource, cardImageKey, useCardImage } from '@/features/exercises/cards/useCardImage';
import { t } from '@/session/i18n/t';
import { StageCover } from './stageCover';
import { TimedCard } from './timedCard';
import { RepsRing } from './timerRing';

/** Leaves out all that is left of it. */
export function skipWarmup(
  { slotId, warmup }: OpenWarmup,
  { skipRow }: Pick<SessionFlow['logging'], 'skipRow'>,
): void {
  // skipRow hears the slot and the kind but not which row, so it is called once for each row
  // without a setId: three rows of which one has a setId make two calls.
  for (const { setId } of warmup.rows) if (setId === null) skipRow(slotId, 'warmup');
}

interface WarmupCardProps extends OpenWarmup {
  flow: Pick<SessionFlow, 'session' | 'logging'>;
}

/** Takes the stage until everybody is warm, or has skipped it. */
export function WarmupCard({ flow: { session, logging }, slotId, warmup, row }: WarmupCardProps) {
  const { name, rows } = warmup;
  const { media } = warmup.guide;
  const own = useCardImage(media);
  // The count replaces whatever reps the row held, and the load is null, as a warm-up is logged
  // without weight.
  const log = (count: number, commandKey?: string) =>
    logging.confirm(
      { ...row, reps: count, loadKg: null },
      slotId,
      null,
      { exerciseName: name, setOrdinal: row.ordinal, setTotal: rows.length },
      [],
      commandKey,
    );
  const word = t('training:session.focus.warmupEyebrow');
  const card = {
    testID: 'focus-warmup-card',
    ...screenPicture(own, media?.card),
    eyebrow: rows.length > 1 ? `${word} · ${SESSION_COPY.setNowOf(row.ordinal, rows.length)}` : word,
    name,
  };
  // Leaves out a single row, while skipWarmup goes through all that are still open.
  const skip = () => logging.skipRow(slotId, 'warmup');

  // The clock needs a length and its key needs the session, so a target of null or 0, or no
  // session, leads to the plain cover below.
  if (row.hold && row.targetRepsCount && session) {
    return (
      <TimedCard
        {...card}
        // Whichever exercise comes first: the trainee may still be putting them in order.
        rowKey={`${session.id} warmup ${row.ordinal}`}
        targetSeconds={row.targetRepsCount}
        onDone={(seconds) => log(seconds, timerKey(session, slotId, row))}
        skipLabel={t('training:session.focus.warmupSkipLabel')}
        onSkip={skip}
      />
    );
  }
  return (
    <StageCover
      {...card}
      says={row.key}
      renderRing={(size) => row.targetReps && <RepsRing amount={row.targetReps} size={size} />}
      skip={{
        label: SESSION_COPY.restSkip,
        accessibilityLabel: t('training:session.focus.warmupSkipLabel'),
        testID: 'focus-timer-skip',
        onPress: skip,
      }}
      main={{
        label: t('training:session.focus.warmupDone'),
        accessibilityLabel: t('training:session.focus.warmupDoneLabel'),
        testID: 'focus-timer-done',
        // A row that gives no number is logged as 1, so that the press still logs something.
        onPress: () => log(repsForLog(row) ?? 1),
      }}
    />
  );
}

/** One of the app's own pictures comes in a tall form, too. */
function screenPicture(picture: CardSource | null, card: string | null | undefined) {
  // The key has to match as well as the card's name: a picture from another source is kept and
  // framed, even where the card is 'brisk-walk'. A missing picture isn't a string and stays null.
  const isOwn = typeof picture === 'string' && picture === cardImageKey(card);
  return isOwn && card === 'brisk-walk'
    ? { picture: 'workouts/warmup/brisk-walk.webp' as const, isTall: true }
    : { picture, isTall: false };
}
