/*
 * Draws a chat that has no messages yet: a figure, a title and a body in the middle, and tappable
 * openings below. The bottom padding is animated from the dock's height and the keyboard's lift,
 * so the openings stay above both. While the keyboard is open, the figure and the body fold away.
 * A tapped opening goes out as plain text through onPick, and nothing about it is kept here.
 */
import { View } from 'react-native';
import { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { useChatOpenings } from '@/domain/chat/openings';
import { t } from '@/session/i18n/t';
import { FLOW_INSET, THREAD_PADDING_X } from '@/ui/chat/chatMetrics';
import { FlowChips } from '@/ui/chat/flowChips';
import { SKELETON_INK, useChatColors } from '@/ui/chat/useChatColors';
import { Accordion } from '@/ui/chrome/accordion';
import { useKeyboardLift } from '@/ui/chrome/useKeyboardLift';
import { useKeyboardOpen } from '@/ui/chrome/useKeyboardOpen';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { UmoInDisc } from '@/ui/kit/image/umoFigure';
import { LoadingSwap } from '@/ui/kit/loadingSwap';
import { GLASS_PILL_HEIGHT } from '@/ui/kit/press/glassPillButton';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { Skeleton } from '@/ui/kit/skeleton';
import { Text } from '@/ui/kit/text/text';
import { withAlpha } from '@/ui/kit/theme/colorText';
import { KEYBOARD_GAP, useDockBottom } from '../dock/dockSeat';

interface ChatEmptyStateProps {
  /** The height of the dock. */
  footRoom: SharedValue<number>;
  onPick: (text: string) => void;
}

/** Where nothing has been said yet: the coach, and a few ways to begin. */
export function ChatEmptyState({ footRoom, onPick }: ChatEmptyStateProps) {
  // The lift is added in full, while progress scales the extra gap: none at 0, half of
  // KEYBOARD_GAP at 0.5.
  const { lift, progress } = useKeyboardLift(useDockBottom());
  // The accordions need a plain value of the render, unlike lift and progress, which the animated
  // style reads by itself.
  const isWriting = useKeyboardOpen();
  // The chips sit on the composer, and rise with it.
  const free = useAnimatedStyle(() => ({
    paddingBottom: footRoom.get() + lift.get() + progress.get() * KEYBOARD_GAP,
  }));
  return (
    <AnimatedView testID="chat-empty" className="flex-1" style={free}>
      <View className="flex-1 justify-center px-8">
        {/* With the keyboard up only the title has room. */}
        <Accordion open={!isWriting}>
          <View className="items-center pb-4">
            <UmoInDisc pose="offer-hand" size="sm" />
          </View>
        </Accordion>
        <Text className="text-center font-sans-bold text-2xl">{t('app:chat.empty.title')}</Text>
        <Accordion open={!isWriting}>
          <Text className="pt-1.5 text-center text-muted-foreground leading-relaxed">
            {t('app:chat.empty.body')}
          </Text>
        </Accordion>
      </View>
      <View style={{ paddingHorizontal: THREAD_PADDING_X }}>
        <Openings onPick={onPick} />
      </View>
    </AnimatedView>
  );
}

/**
 * The text of an opening is also its id, so what onSend hands back can go straight to onPick. Two
 * equal texts would share an id. An empty selection sends nothing.
 */
function Openings({ onPick }: Pick<ChatEmptyStateProps, 'onPick'>) {
  const openings = useChatOpenings();
  // Null and undefined differ: null draws nothing, while undefined means that the openings are
  // still loading and brings the skeleton. A check for both at once would lose the skeleton.
  if (openings === null) return null;
  return (
    <LoadingSwap loading={openings === undefined} skeleton={<OpeningsSkeleton />}>
      <FlowChips
        testID="chat-openings"
        options={(openings ?? []).map((text) => ({ id: text, label: text }))}
        onSend={([text]) => text && onPick(text)}
      />
    </LoadingSwap>
  );
}

/**
 * Shares of the row, not widths in points: they add up to 128, so the first pill takes 36/128,
 * about 28%, of the space to be shared. They are the keys as well, so no two may be equal.
 */
const WIDTHS = [36, 28, 40, 24];

/**
 * The parent already pads by THREAD_PADDING_X, so only the rest of FLOW_INSET is added here.
 */
function OpeningsSkeleton() {
  const backgroundColor = withAlpha(useChatColors().assistant.ink, SKELETON_INK);
  return (
    <View
      {...READ_AS_ONE}
      aria-label={t('app:chat.empty.openingsLoading')}
      className="h-11 flex-row items-center gap-2"
      style={{ paddingStart: FLOW_INSET - THREAD_PADDING_X }}
    >
      {WIDTHS.map((flexGrow) => (
        <Skeleton key={flexGrow} glint style={{ height: GLASS_PILL_HEIGHT, flexGrow, backgroundColor }} />
      ))}
    </View>
  );
}
