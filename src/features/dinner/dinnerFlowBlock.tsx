/*
 * Draws the dinner flow as chat: the entries in order, then a thinking message while an answer is
 * under way, then the chips for the next reply. The view passed in holds all the state, and
 * presses go back to it through its callbacks. The kind of the neighbouring entries sets the gaps
 * and the bubble tails, so that entries of one kind in a row read as one group.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { endsLeftToRight } from '@/domain/chat/quotes';
import type { DinnerEntry } from '@/domain/dinner/dinnerEntry';
import type { DinnerView } from '@/domain/dinner/useDinnerFlow';
import { localTimeOf } from '@/session/days/dates';
import { IN_RUN_GAP, RUN_GAP } from '@/ui/chat/chatMetrics';
import { chatMotion } from '@/ui/chat/chatMotion';
import { ThinkingMessage } from '@/ui/chat/coachAnswering';
import { FlowChips } from '@/ui/chat/flowChips';
import { MessageResponse, takesTrailing } from '@/ui/chat/markdown/messageResponse';
import { Message } from '@/ui/chat/message';
import { MessageContent } from '@/ui/chat/messageContent';
import type { ChatSide } from '@/ui/chat/useChatColors';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { DinnerConfirmCard } from './dinnerConfirmCard';
import { DinnerDishes } from './dinnerDishes';
import { DinnerPhoto } from './dinnerPhoto';
import { DinnerReceipt } from './dinnerReceipt';

/** The way to a dinner, drawn as a part of the conversation. */
export function DinnerFlowBlock({ view }: { view: DinnerView }) {
  const { entries, step, typing, chips, onChips } = view;
  const { bubbleIn, fadeIn, fadeOut } = chatMotion(useReducedMotionPref());
  // Undefined while there are no entries; the thinking message then gets the wide gap.
  const last = entries.at(-1);
  return (
    <View testID="dinner-flow">
      {entries.map((entry, index) => {
        // For the first entry the index before is -1, which gives undefined, so it never counts as
        // part of a run; its margin is zero in any case.
        const isRun = entries[index - 1]?.kind === entry.kind;
        // The thinking message counts as a coming `umo` entry, so a last `umo` bubble drops its
        // tail while it shows. For umo, umo, me with typing on, the tails are no, yes, yes: only
        // the first is followed by its own kind.
        const next = entries[index + 1]?.kind ?? (typing ? 'umo' : undefined);
        return (
          <AnimatedView
            key={entry.id}
            entering={bubbleIn}
            style={{ marginTop: index === 0 ? 0 : isRun ? IN_RUN_GAP : RUN_GAP }}
          >
            <Entry entry={entry} tail={next !== entry.kind} view={view} />
          </AnimatedView>
        );
      })}
      {typing && (
        <AnimatedView
          entering={fadeIn}
          exiting={fadeOut}
          style={{ marginTop: last?.kind === 'umo' ? IN_RUN_GAP : RUN_GAP }}
        >
          <ThinkingMessage />
        </AnimatedView>
      )}
      {chips && (
        // What was picked and not sent belongs to the question before.
        <AnimatedView key={`${step} ${entries.length}`} entering={fadeIn} style={{ marginTop: RUN_GAP }}>
          <FlowChips {...chips} testID="dinner-chips" onSend={onChips} />
        </AnimatedView>
      )}
    </View>
  );
}

/**
 * Picks the drawing by `kind`, which also narrows the entry to the fields of that kind. Only the
 * text bubbles make use of `tail`.
 */
function Entry({ entry, tail, view }: { entry: DinnerEntry; tail: boolean; view: DinnerView }): ReactNode {
  switch (entry.kind) {
    case 'umo':
      return <Bubble from="assistant" text={entry.text} tail={tail} />;
    case 'me':
      // Only this side passes a time, turned from the stored moment into local time.
      return <Bubble from="user" text={entry.text} tail={tail} time={localTimeOf(new Date(entry.at))} />;
    case 'photo':
      return <DinnerPhoto uri={entry.uri} />;
    case 'confirm':
      // The card knows nothing of its entry's place in the flow, so the id is added here; the view
      // needs it to tell which entry to change.
      return (
        <DinnerConfirmCard
          entry={entry}
          onToggle={(item) => view.onToggle(entry.id, item)}
          onConfirm={() => view.onConfirm(entry.id)}
        />
      );
    case 'cards':
      return <DinnerDishes recipes={entry.recipes} />;
    case 'receipt':
      return <DinnerReceipt recipe={entry.recipe} />;
  }
}

interface BubbleProps {
  from: ChatSide;
  text: string;
  tail: boolean;
  time?: string;
}

function Bubble({ from, text, tail, time }: BubbleProps) {
  // The time goes into the text's last line only if there is one, the text can take something
  // trailing, and it does not end left to right. Both parts below must get the same answer:
  // MessageContent learns whether the time is inline, and MessageResponse gets it to draw only
  // then. If they disagreed, the time could show twice or not at all.
  const inline = time !== undefined && takesTrailing(text) && !endsLeftToRight(text);
  return (
    <Message from={from}>
      <MessageContent from={from} tail={tail} time={time} inlineTime={inline}>
        <MessageResponse from={from} text={text} trailing={inline ? time : undefined} />
      </MessageContent>
    </Message>
  );
}
