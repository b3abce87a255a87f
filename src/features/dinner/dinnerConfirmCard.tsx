/*
 * Asks the trainee to confirm a list of foods, and afterwards shows what was kept. An open entry
 * is drawn as chips that can be switched on and off; a locked one becomes a record that takes no
 * presses. The card holds no state: what is kept lives in the entry, and changes go out through
 * the callbacks.
 */
import { useWindowDimensions, View } from 'react-native';
import type { DinnerConfirm } from '@/domain/dinner/dinnerEntry';
import { t } from '@/session/i18n/t';
import { BUBBLE_TAIL_WIDTH, bubbleMaxWidth } from '@/ui/chat/chatMetrics';
import { FlowChips } from '@/ui/chat/flowChips';
import { cn } from '@/ui/kit/classList';
import { Text } from '@/ui/kit/text/text';

interface DinnerConfirmCardProps {
  entry: DinnerConfirm;
  /**
   * Gets the text of the food, which is also the id of its chip, so a food should stand in the
   * list only once.
   */
  onToggle: (item: string) => void;
  onConfirm: () => void;
}

/** The foods that the coach understood: the trainee takes out what is wrong. */
export const DinnerConfirmCard = ({ entry, onToggle, onConfirm }: DinnerConfirmCardProps) =>
  entry.locked ? (
    <ConfirmRecord entry={entry} />
  ) : (
    <FlowChips
      testID="dinner-confirm"
      multi
      wraps
      options={entry.items.map((item) => ({ id: item, label: item }))}
      picked={{ chosen: entry.kept, onToggle }}
      doneLabel={t('app:dinnerFlow.confirmed')}
      onSend={onConfirm}
    />
  );

/** What was answered. */
function ConfirmRecord({ entry: { items, kept } }: { entry: DinnerConfirm }) {
  // Read through the hook, so the widest size follows a turn or resize of the window.
  const { width } = useWindowDimensions();
  return (
    <View
      className="flex-row flex-wrap items-center gap-1.5 self-start rounded-card border border-border bg-card p-2.5"
      style={{ maxWidth: bubbleMaxWidth(width), marginStart: BUBBLE_TAIL_WIDTH }}
    >
      {items.map((item) => {
        // Foods taken out stay in the record, struck through: with rice and egg as items and only
        // rice kept, rice is a pill and egg is crossed out.
        const isKept = kept.includes(item);
        return (
          <Text
            key={item}
            className={cn(
              'px-2.5 py-1 text-sm',
              isKept ? 'rounded-full bg-muted' : 'text-muted-foreground line-through',
            )}
          >
            {item}
          </Text>
        );
      })}
    </View>
  );
}
