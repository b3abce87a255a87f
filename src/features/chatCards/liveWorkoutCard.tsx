/*
 * Shows what the coach did or offers during a running workout: a receipt for a set, a choice of
 * swaps, or the question whether to finish. LiveWorkoutCard picks the view by the card's kind. The
 * receipt and the finish question each check that the card is still live and read the cached
 * session, because the workout may have moved on since the message was written. A correction goes
 * back into the conversation as words through say, and finishing leads to the summary page.
 */
import { useRouter } from 'expo-router';
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { PencilSimpleIcon } from 'phosphor-react-native/src/icons/PencilSimple';
import { useState } from 'react';
import { View } from 'react-native';
import type {
  LiveWorkoutCard as LiveCard,
  LiveWorkoutFinishCard,
  LiveWorkoutSetCard,
} from '@/contracts/chat/cards';
import { liveSessionIndex } from '@/domain/program/liveSession';
import { useTraining } from '@/domain/program/useTraining';
import { goToSummary } from '@/domain/program/workoutLinks';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { Pressable } from '@/ui/kit/press/pressable';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useLineLimit } from '@/ui/kit/text/useLineLimit';
import { CardFrame } from './cardFrame';
import { CardNote } from './cardNote';
import { LiveSwapCard } from './liveSwapCard';
import { setFigures, setPlace } from './setWords';
import { NOT_LIVE, useCardIsLive } from './useCardIsLive';

interface LiveWorkoutCardProps {
  card: LiveCard;
  /** Sends words into the conversation. */
  say: (text: string) => void;
}

/** What the coach does in the middle of a workout. */
export function LiveWorkoutCard({ card, say }: LiveWorkoutCardProps) {
  // There is no default, so a new kind of card needs a case of its own here; without one nothing
  // is returned to draw.
  switch (card.kind) {
    case 'set_saved':
      return <SetReceipt card={card} say={say} />;
    case 'swap_choice':
      return <LiveSwapCard card={card} />;
    case 'finish_choice':
      return <FinishChoice card={card} />;
  }
}

function SetReceipt({ card, say }: { card: LiveWorkoutSetCard; say: (text: string) => void }) {
  const { state, sessionExerciseId, setId, exerciseName } = card;
  const most = useLineLimit();
  const isDeleted = state === 'deleted';
  const isLive = useCardIsLive(card) === 'live';
  const session = useActiveWorkoutSession(card.active).data?.session;
  // Sets before it may have gone since, or the set itself.
  const slot = session?.exercises.find(({ id }) => id === sessionExerciseId);
  // Sets are numbered among the working ones only, so sets of another kind do not shift the count.
  // A slot that is not found gives an empty list.
  const working = slot?.sets.filter(({ setKind }) => setKind === 'working') ?? [];
  // A set saved as number 3 becomes number 2 once a working set before it is deleted: its index is
  // now 1, plus 1. If the set itself is gone, findIndex gives -1 and the number is 0. The number
  // on the card serves only until the session is loaded.
  const setNumber = session ? working.findIndex(({ id }) => id === setId) + 1 : card.setNumber;
  // Boolean turns away both 0, for a set that is gone, and an absent number. The words for a fix
  // are therefore sent only with a real set number, and the ?? 0 in the press handler is there for
  // the types.
  const canFix = isLive && !isDeleted && Boolean(setNumber);
  return (
    <CardFrame
      testID="live-set-receipt"
      className={cn(
        'min-h-14 flex-row items-center py-2',
        isDeleted ? 'bg-muted' : 'bg-brand/8',
        canFix && 'pe-1',
      )}
    >
      <Icon
        as={CheckIcon}
        preset="compact"
        weight="bold"
        className={isDeleted ? 'text-muted-foreground' : 'text-brand'}
      />
      <View className="min-w-0 flex-1">
        <Text numberOfLines={most(1)} className="text-sm">
          <Text className="font-sans-semibold text-sm">{`${t(`training:liveInChat.${state}`)}: `}</Text>
          {exerciseName}
        </Text>
        <NumericText className="text-muted-foreground text-xs">
          {[setPlace(card), setFigures(card)].filter(Boolean).join(' · ')}
        </NumericText>
      </View>
      {canFix && (
        <Pressable
          role="button"
          aria-label={t('training:liveInChat.fix')}
          onPress={() => say(t('training:liveInChat.fixSay', { n: setNumber ?? 0, name: exerciseName }))}
          className="size-11 items-center justify-center rounded-full active:opacity-60"
        >
          <Icon as={PencilSimpleIcon} preset="field" className="text-brand" />
        </Pressable>
      )}
    </CardFrame>
  );
}

/**
 * Without a plan there is no total to compare with, so only the sets done are counted. With 5 done
 * of 12 planned, both numbers go into the sentence.
 */
const finishSets = ({ doneSets: done, plannedSets: of }: LiveWorkoutFinishCard) =>
  of === null ? SESSION_COPY.setsCount(done) : t('training:liveInChat.finishSets', { done, of });

function FinishChoice({ card }: { card: LiveWorkoutFinishCard }) {
  const router = useRouter();
  // Once the workout is no longer live, a note takes the place of both buttons, while the title
  // and the count of sets remain as a record.
  const liveness = useCardIsLive(card);
  const session = useActiveWorkoutSession(card.active).data?.session;
  // The programme's sessions are needed only to find the place of the running one among them,
  // which goToSummary takes. Either value may still be undefined when the button is pressed.
  const sessions = useTraining(undefined, card.active).data?.program?.sessions;
  // Going on changes nothing in the workout: it only hides the buttons, and they return if the
  // card is mounted anew.
  const [goesOn, setGoesOn] = useState(false);
  return (
    <CardFrame testID="live-finish-card">
      <View>
        <Text className="font-sans-semibold">{SESSION_COPY.finishConfirmTitle}</Text>
        <NumericText className="text-muted-foreground text-sm">
          {`${finishSets(card)}. ${t('training:liveInChat.finishNote')}`}
        </NumericText>
      </View>
      {liveness !== 'live' && <CardNote>{t(NOT_LIVE[liveness])}</CardNote>}
      {liveness === 'live' && !goesOn && (
        <View className="flex-row gap-2">
          <Button
            size="compact"
            className="flex-1"
            onPress={() => goToSummary(router, liveSessionIndex(sessions, session))}
          >
            {t('training:liveInChat.finishGo')}
          </Button>
          <Button size="compact" variant="secondary" className="flex-1" onPress={() => setGoesOn(true)}>
            {t('training:liveInChat.finishKeep')}
          </Button>
        </View>
      )}
    </CardFrame>
  );
}
