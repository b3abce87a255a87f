/*
 * Shows the cardio options that can replace a planned session and starts the one that is pressed.
 * The card's data and the local `notice` together decide whether the options or a closing note are
 * drawn. A press clears the notice, awaits the mutation, and then either opens the session or sets
 * a notice that says why not.
 */
import { useNavigation, useRouter } from 'expo-router';
import { PersonSimpleRunIcon } from 'phosphor-react-native/src/icons/PersonSimpleRun';
import { useState } from 'react';
import { View } from 'react-native';
import type { LiveWorkoutCardioCard } from '@/contracts/chat/cards';
import type { CardioTemplateId } from '@/contracts/training/cardio';
import { sessionHref } from '@/domain/program/workoutLinks';
import { minutesShortLabel } from '@/domain/words/durations';
import { useStartCardio } from '@/domain/workout/cardio/useCardio';
import { useWhenIdle } from '@/platform/useWhenIdle';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/press/pressable';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useLineLimit } from '@/ui/kit/text/useLineLimit';
import { TONES } from '@/ui/scene/tones';
import { CardFrame } from './cardFrame';
import { CardNote } from './cardNote';

/**
 * Has no `gone`: that outcome takes the options away and has its own text in their place, while
 * these two appear under options that can be pressed again.
 */
const NOTICES = {
  open: 'pages:workouts.lobby.cardioOpenSession',
  failed: 'pages:workouts.lobby.cardioStartFailed',
} as const;

/** Cardio in place of the day's session; a press starts it. */
export function CardioOfferCard({ card }: { card: LiveWorkoutCardioCard }) {
  const router = useRouter();
  const most = useLineLimit();
  const navigation = useNavigation();
  const { mutateAsync, isPending } = useStartCardio();
  // `gone` lasts as long as the card is mounted, since only a press clears the notice and no
  // option is left to press.
  const [notice, setNotice] = useState<keyof typeof NOTICES | 'gone' | null>(null);
  const { active, planSessionIndex, options } = card;
  // Compared with null because 0 is a valid index.
  const isOffered = active && planSessionIndex !== null && notice !== 'gone';

  const start = useWhenIdle(async (templateId: string) => {
    // Also narrows the index to a number for the request and the link below.
    if (planSessionIndex === null) return;
    setNotice(null);
    // The service offers what it can start.
    const wanted = { templateId: templateId as CardioTemplateId, planSessionIndex };
    // A rejected call becomes null, which keeps a failure apart from an answer that declines: null
    // ends in `failed`, `strength_open` in `open`, and any other status but `started` in `gone`.
    const outcome = await mutateAsync(wanted).catch(() => null);
    if (outcome?.status === 'started') {
      // Not from a page that the trainee has opened meanwhile.
      if (navigation.isFocused())
        router.push(sessionHref(outcome.session.replacesPlanSessionIndex ?? planSessionIndex));
    } else if (outcome) setNotice(outcome.status === 'strength_open' ? 'open' : 'gone');
    else setNotice('failed');
  });
  return (
    <CardFrame testID="cardio-offer-card" className="gap-2 p-2">
      {isOffered ? (
        options.map(({ templateId, titleHe, summaryHe, totalMinutes }) => {
          // The label is given seconds, so 20 minutes go in as 1200. Empty parts drop out, so that
          // neither the spoken label nor the visible line has a stray separator.
          const facts = [minutesShortLabel(totalMinutes * 60), summaryHe].filter(Boolean);
          return (
            <Pressable
              key={templateId}
              testID={`cardio-offer-${templateId}`}
              role="button"
              aria-label={[titleHe, ...facts].join(', ')}
              disabled={isPending}
              onPress={() => start(templateId)}
              className={cn(
                'flex-row items-center gap-3 rounded-xl p-3 active:opacity-80',
                TONES.walk.tint,
                isPending && 'opacity-60',
              )}
            >
              <View className={cn('size-10 items-center justify-center rounded-full', TONES.walk.solid)}>
                <Icon as={PersonSimpleRunIcon} preset="tab" weight="bold" className={TONES.walk.ink} />
              </View>
              <View className="min-w-0 flex-1">
                <Text numberOfLines={most(2)} className="font-sans-semibold leading-5">
                  {titleHe}
                </Text>
                <NumericText numberOfLines={most(2)} className="text-muted-foreground text-sm">
                  {facts.join(' · ')}
                </NumericText>
              </View>
            </Pressable>
          );
        })
      ) : (
        <View className="p-1.5">
          <CardNote>{t('pages:workouts.lobby.cardioGone')}</CardNote>
        </View>
      )}
      {notice && notice !== 'gone' && (
        <View className="p-1.5">
          <CardNote tone="failed">{t(NOTICES[notice])}</CardNote>
        </View>
      )}
    </CardFrame>
  );
}
