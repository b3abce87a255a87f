/*
 * Lets the trainee swap a planned session for cardio in a single sheet with two pages: a list of
 * options, and a preview of the one chosen. Which page shows follows from the chosen template id
 * looked up in the current offer, and the title, subtitle, back button and footer follow the same
 * lookup. Starting sends the template id; the outcome either passes a session index to the caller
 * or becomes a notice that closes the sheet. An offer that settles with no options also ends in a
 * notice, sent from an effect.
 */
import { ArrowRightIcon } from 'phosphor-react-native/src/icons/ArrowRight';
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import { Easing, FadeInLeft, FadeInRight } from 'react-native-reanimated';
import type { CardioOption, CardioSwapStartOutcome, CardioTemplateId } from '@/contracts/training/cardio';
import { useCardioOptions, useRefreshAfterCardio, useStartCardio } from '@/domain/workout/cardio/useCardio';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Button } from '@/ui/kit/press/button';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { useFreshOnOpen } from '@/ui/kit/sheets/useFreshOnOpen';
import { Skeleton } from '@/ui/kit/skeleton';
import { StateMessage } from '@/ui/kit/stateMessage';
import { Text } from '@/ui/kit/text/text';
import { TONES } from '@/ui/scene/tones';
import { CardioOptionIcon } from './cardioDial';
import { LobbyCardioPreview, minutesOf } from './cardioPreview';

interface LobbyCardioSheetProps {
  open: boolean;
  onClose: () => void;
  onStarted: (planSessionIndex: number) => void;
  /** Something that the trainee should know. */
  onNotice: (text: string) => void;
}

/**
 * The status "ok" gets here only when an offer came back fine but with an empty list, hence its
 * text about no options. Statuses other than "ok" and "strength_open" share the text that the
 * cardio is gone.
 */
const noticeOf = (status: CardioSwapStartOutcome['status'] | 'ok'): string => {
  if (status === 'strength_open') return t('pages:workouts.lobby.cardioOpenSession');
  return status === 'ok' ? t('pages:workouts.lobby.cardioNoOptions') : t('pages:workouts.lobby.cardioGone');
};

/** Swaps the day's session for cardio: choose, look, start. */
export function LobbyCardioSheet({ open, onClose, onStarted, onNotice }: LobbyCardioSheetProps) {
  const { data: offer, isError, isFetching, refetch } = useCardioOptions('choice', open);
  const { mutate: start, isPending: starting } = useStartCardio();
  const refresh = useRefreshAfterCardio();
  // Only the id is kept, not the option itself, so the preview shows the option as the latest
  // offer has it.
  const [chosen, choose] = useFreshOnOpen<CardioTemplateId | null>(open, () => null);
  // Tells a list that is returned to from one shown on opening: only the former slides in.
  const [cameBack, setCameBack] = useFreshOnOpen(open, () => false);

  const options = offer?.status === 'ok' ? offer.options : [];
  // When a newer offer lacks the chosen id, this is undefined and the sheet falls back to the list
  // by itself.
  const option = options.find(({ templateId }) => templateId === chosen);
  // An error counts only while there is no offer at all. If a later fetch fails, the options
  // already loaded stay usable.
  const failed = isError && !offer;

  // As an effect event this sees the callbacks of the latest render without being a dependency, so
  // a parent that passes new functions on each render doesn't cause the notice to be repeated.
  const sayNothingThere = useEffectEvent((status: Parameters<typeof noticeOf>[0]) => {
    onNotice(noticeOf(status));
    onClose();
    refresh();
  });
  // Waits until fetching is over, because an empty offer from an earlier fetch may still be
  // replaced by one with options. The value is a plain status string, so renders that leave it
  // unchanged don't run the effect again.
  const nothingThere = open && !isFetching && offer && options.length === 0 ? offer.status : null;
  useEffect(() => {
    if (nothingThere) sayNothingThere(nothingThere);
  }, [nothingThere]);

  const startChosen = ({ templateId }: CardioOption) => {
    // Narrows the type as well: planSessionIndex is read only from an offer whose status is "ok".
    if (offer?.status !== 'ok') return;
    // Taken before the request goes out, so the fallback below is the index of the offer that was
    // on screen when the button was pressed.
    const { planSessionIndex } = offer;
    start(
      { templateId },
      {
        // The index stored with the session wins over the offered one. The fallback uses ??
        // because 0 is a valid index that || would throw away. After a start the sheet doesn't
        // close itself; that is left to onStarted. Any other outcome means that this offer can't
        // be used, so it is told and the sheet closes.
        onSuccess(outcome) {
          // Since it was offered, it may have become another session's turn.
          if (outcome.status === 'started')
            return onStarted(outcome.session.replacesPlanSessionIndex ?? planSessionIndex);
          onNotice(noticeOf(outcome.status));
          onClose();
        },
        // The sheet stays open with the option still chosen, so the same button can try again.
        onError: () => onNotice(t('pages:workouts.lobby.cardioStartFailed')),
      },
    );
  };

  return (
    <Sheet
      open={open}
      onClose={onClose}
      initialSize="fit"
      followsBody
      animateFit
      title={option?.titleHe ?? t('pages:workouts.lobby.cardioChoiceTitle')}
      subtitle={failed ? undefined : subtitleOf(option, options.length)}
      titleIcon={
        option && (
          <GlassIconButton
            size={44}
            fallbackIcon={<Icon as={ArrowRightIcon} preset="navigation" />}
            accessibilityLabel={t('pages:workouts.lobby.cardioBack')}
            disabled={starting}
            onPress={() => {
              // Both changes come from one press and land in one render, so the list already knows
              // on mounting that it should slide in.
              setCameBack(true);
              choose(null);
            }}
          />
        )
      }
      footer={
        option ? (
          <Button
            testID="lobby-cardio-start"
            size="sheet"
            className="w-full bg-info"
            textClassName="text-info-foreground"
            loading={starting}
            onPress={() => startChosen(option)}
          >
            {t('pages:workouts.lobby.cardioStart')}
          </Button>
        ) : (
          <GlassPillButton
            variant="activity"
            testID={failed ? 'lobby-cardio-retry' : 'lobby-cardio-close'}
            label={failed ? t('common:actions.retry') : t('ui:sheet.close')}
            onPress={failed ? () => refetch() : onClose}
          />
        )
      }
    >
      <SheetScrollView>
        {option ? (
          <Turned key={option.templateId} from="list">
            <LobbyCardioPreview option={option} />
          </Turned>
        ) : (
          <Turned key="list" from={cameBack ? 'preview' : undefined}>
            {failed && (
              <StateMessage
                tone="ours"
                layout="inline"
                title={t('pages:workouts.lobby.cardioLoadFailed')}
                body={t('pages:workouts.lobby.cardioLoadFailedDetail')}
              />
            )}
            {!offer && !failed && [0, 1].map((row) => <Skeleton key={row} className="h-16 rounded-card" />)}
            {options.map((one) => (
              <OptionRow key={one.templateId} option={one} onPress={() => choose(one.templateId)} />
            ))}
          </Turned>
        )}
      </SheetScrollView>
    </Sheet>
  );
}

/**
 * While the offer loads the count is 0, which gets the same general subtitle as a single option; a
 * number is named from two options up.
 */
function subtitleOf(option: CardioOption | undefined, count: number): string {
  if (option) return minutesOf(option.totalMinutes);
  return count > 1
    ? t('pages:workouts.lobby.cardioChoiceSubtitle', { count })
    : t('pages:workouts.lobby.cardioSubtitle');
}

const TURN_MS = 340;
const TURN = Easing.bezier(0.32, 0.72, 0, 1);
/**
 * The key names the page that is being left, not the one coming in: the preview is entered from
 * "list" and fades in from the left, the list from "preview" and from the right. This suits a
 * right-to-left layout, where forward points left.
 */
const ENTRIES = {
  list: FadeInLeft.duration(TURN_MS).easing(TURN),
  preview: FadeInRight.duration(TURN_MS).easing(TURN),
};

/** A page of the sheet; it comes in from the side where it lies. */
function Turned({ from, children }: { from?: keyof typeof ENTRIES; children: ReactNode }) {
  // An entering animation plays on mount only. The callers therefore give each page its own key,
  // which makes React mount a new one instead of reusing the old. Without "from", or with reduced
  // motion, the page simply appears.
  const still = useReducedMotionPref();
  return (
    <AnimatedView entering={from && !still ? ENTRIES[from] : undefined} className="gap-2 pb-2">
      {children}
    </AnimatedView>
  );
}

/**
 * The spoken label puts title, length and number of segments into one phrase. The segment text
 * wants a done and a total number; nothing is being done yet, so both get the total.
 */
const OptionRow = ({ option, onPress }: { option: CardioOption; onPress: () => void }) => (
  <PressRow
    testID={`lobby-cardio-${option.templateId}`}
    accessibilityLabel={[
      option.titleHe,
      minutesOf(option.totalMinutes),
      t('training:session.cardioSegmentsCount', {
        done: option.segments.length,
        count: option.segments.length,
      }),
    ].join(', ')}
    className={cn('min-h-16 flex-row items-center gap-3 rounded-card px-3.5 py-2.5', TONES.walk.tint)}
    onPress={onPress}
  >
    <CardioOptionIcon option={option} />
    <View className="min-w-0 flex-1">
      <Text numberOfLines={2} className="font-sans-semibold">
        {option.titleHe}
      </Text>
      <Text className="text-foreground/70 text-sm">{minutesOf(option.totalMinutes)}</Text>
    </View>
    <Icon as={CaretLeftIcon} preset="compact" weight="bold" />
  </PressRow>
);
