/*
 * Offers replacements for one exercise of the running workout, or says why that is no longer
 * possible. LiveSwapCard checks that the card still belongs to a live workout and only then mounts
 * SwapChoice. That one compares the card with the cached session to see whether the exercise is
 * still there or already swapped, and otherwise lists the alternatives. A choice goes straight to
 * swap, or through the sheet for picking freely.
 */
import { ArrowsLeftRightIcon } from 'phosphor-react-native/src/icons/ArrowsLeftRight';
import { MagnifyingGlassIcon } from 'phosphor-react-native/src/icons/MagnifyingGlass';
import { useState } from 'react';
import { View } from 'react-native';
import type { LiveWorkoutSwapCard } from '@/contracts/chat/cards';
import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';
import { ExerciseThumb } from '@/features/exercises/cards/exerciseThumb';
import { ExerciseSwapSheet } from '@/features/exercises/swap/exerciseSwapSheet';
import { noAlternativesCopy } from '@/features/exercises/swap/swapCopy';
import { useExerciseSwap } from '@/features/exercises/swap/useExerciseSwap';
import { t } from '@/session/i18n/t';
import { Icon } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';
import { useLineLimit } from '@/ui/kit/text/useLineLimit';
import { CardFrame } from './cardFrame';
import { CardNote } from './cardNote';
import { NOT_LIVE, useCardIsLive } from './useCardIsLive';

/** What could take an exercise's place in the running workout. */
export function LiveSwapCard({ card }: { card: LiveWorkoutSwapCard }) {
  const { exerciseName, sessionExerciseId } = card;
  // Any value but 'live' is also a key of NOT_LIVE, which holds the words that replace the choice.
  // SwapChoice is keyed by the exercise, so a card for another one starts without an old refusal
  // or a "keep" pressed earlier.
  const liveness = useCardIsLive(card);
  const most = useLineLimit();
  return (
    <CardFrame testID="live-swap-card">
      <View className="flex-row items-center gap-2">
        <Icon as={ArrowsLeftRightIcon} preset="compact" weight="bold" className="text-brand" />
        <Text numberOfLines={most(2)} className="min-w-0 flex-1 font-sans-semibold">
          {t('training:liveInChat.swapTitle', { name: exerciseName })}
        </Text>
      </View>
      {liveness === 'live' ? (
        <SwapChoice key={sessionExerciseId} card={card} />
      ) : (
        <CardNote>{t(NOT_LIVE[liveness])}</CardNote>
      )}
    </CardFrame>
  );
}

function SwapChoice({ card }: { card: LiveWorkoutSwapCard }) {
  const { sessionId, sessionExerciseId, exerciseName, options } = card;
  const session = useActiveWorkoutSession().data?.session;
  // Undefined in two different cases: the session is not loaded yet, or it is loaded and no longer
  // has this exercise. The checks below keep the two apart.
  const slot = session?.exercises.find(({ id }) => id === sessionExerciseId);
  const { swap, refusal } = useExerciseSwap();
  // Keeping the exercise sends nothing to the service. It is remembered only while this component
  // is mounted, and the choice comes back after that.
  const [isKept, setIsKept] = useState(false);
  const [picks, setPicks] = useState(false);
  const most = useLineLimit();

  // The order counts: an exercise that is gone comes first, then a finished swap, then "keep", and
  // the choice last. A swap made after pressing "keep", for example from the workout page, is
  // therefore still reported as done.
  const choice = () => {
    // Only a loaded session can prove that the exercise is gone. Until then the alternatives are
    // shown, but pressing one does nothing.
    if (session && !slot) return <CardNote>{t('training:swap.refused.slotMissing')}</CardNote>;
    // It may have been swapped before, and stand here to be swapped again.
    const isSwapped = slot?.swappedAt && slot.performedName !== exerciseName;
    // If the card names A and the slot was swapped to B, the names differ and the swap is done. A
    // later card that names B finds the same swappedAt but an equal name, so it still offers a
    // choice.
    if (isSwapped) return <CardNote tone="done">{t('training:liveInChat.swapped')}</CardNote>;
    if (isKept) return <CardNote>{t('training:liveInChat.kept')}</CardNote>;
    return (
      <>
        {refusal && <CardNote tone="failed">{refusal}</CardNote>}
        {options?.kind === 'none' && <CardNote>{noAlternativesCopy(options.reason)}</CardNote>}
        {options?.kind === 'available' &&
          options.alternatives.map(({ exerciseId, nameHe, nameEn, media }) => {
            const name = nameHe ?? nameEn;
            // The literal type of kind has to be kept by as const; widened to string it would no
            // longer single out a catalogue target.
            const target = { kind: 'catalogue' as const, exerciseId, name };
            return (
              <PressRow
                key={exerciseId}
                accessibilityLabel={name}
                // Until the workout is known there is nothing to change in it.
                onPress={() => slot && swap({ sessionId, sessionExerciseId, target })}
                className="min-h-11 flex-row items-center gap-3"
              >
                <ExerciseThumb media={media} muscle={null} className="size-11" />
                <Text numberOfLines={most(2)} className="min-w-0 flex-1 text-sm">
                  {name}
                </Text>
              </PressRow>
            );
          })}
        <View className="flex-row flex-wrap gap-2">
          <Button
            size="compact"
            variant="secondary"
            className="grow"
            icon={<Icon as={MagnifyingGlassIcon} preset="compact" weight="bold" />}
            onPress={() => setPicks(true)}
          >
            {t('training:liveInChat.pickSelf')}
          </Button>
          <Button size="compact" variant="muted" onPress={() => setIsKept(true)}>
            {t('training:liveInChat.keep')}
          </Button>
        </View>
      </>
    );
  };
  // The sheet stands outside choice(), so it stays mounted when the notes or the list change
  // beneath it, and a swap made in it does not tear it down midway.
  return (
    <>
      {choice()}
      <ExerciseSwapSheet
        open={picks}
        sessionExerciseId={sessionExerciseId}
        currentName={exerciseName}
        onClose={() => setPicks(false)}
      />
    </>
  );
}
