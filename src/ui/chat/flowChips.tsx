import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { PaperPlaneRightIcon } from 'phosphor-react-native/src/icons/PaperPlaneRight';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { selectionTick } from '@/ui/kit/press/haptics';
import { BUBBLE_TAIL_WIDTH, FLOW_INSET, THREAD_PADDING_X } from './chatMetrics';
import { EdgeFadeRow } from './edgeFadeRow';

const GAP = 8;

interface FlowChipsProps {
  options: readonly { id: string; label: string }[];
  /** Taps choose and take back, and a pill sends what is chosen. Otherwise a tap sends at once. */
  multi?: boolean;
  onSend: (ids: string[]) => void;
  /** For a choice that is kept elsewhere. */
  picked?: { chosen: readonly string[]; onToggle: (id: string) => void };
  /** In as many lines as they need, for what is to be looked over as a whole; otherwise they are one line to scroll. */
  wraps?: boolean;
  /** Before the chips. */
  leading?: ReactNode;
  doneLabel?: string;
  testID?: string;
}

/** Answers to choose from, from edge to edge of the screen. */
export function FlowChips({
  options,
  multi = false,
  onSend,
  picked,
  wraps = false,
  leading,
  doneLabel = t('app:dinnerFlow.done'),
  testID,
}: FlowChipsProps) {
  const [own, setOwn] = useState<readonly string[]>([]);
  const chosen = picked?.chosen ?? own;
  const toggleOwn = (id: string) =>
    setOwn((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));
  const press = (id: string) => {
    if (!multi) return onSend([id]);
    selectionTick();
    (picked?.onToggle ?? toggleOwn)(id);
  };

  const sent = options.filter(({ id }) => chosen.includes(id)).map(({ id }) => id);
  const chips = options.map(({ id, label }) => {
    const isChosen = multi && chosen.includes(id);
    return (
      <GlassPillButton
        key={id}
        tone="plain"
        label={label}
        icon={isChosen ? CheckIcon : undefined}
        accessibilityLabel={isChosen ? t('app:dinnerFlow.chosen', { label }) : label}
        onPress={() => press(id)}
      />
    );
  });
  const done = multi && (
    <GlassPillButton
      tone="brand"
      label={doneLabel}
      icon={PaperPlaneRightIcon}
      glyphSide="trailing"
      glyphMirrored
      disabled={sent.length === 0}
      onPress={() => onSend(sent)}
    />
  );
  if (wraps) {
    return (
      <View
        testID={testID}
        className="flex-row flex-wrap gap-2"
        style={{ paddingHorizontal: BUBBLE_TAIL_WIDTH }}
      >
        {leading}
        {chips.map((chip) => (
          <View key={chip.key} className="max-w-full">
            {chip}
          </View>
        ))}
        <View className="ms-auto">{done}</View>
      </View>
    );
  }
  return (
    <View testID={testID} className="flex-row items-center" style={{ marginHorizontal: -THREAD_PADDING_X }}>
      <View className="min-w-0 flex-1">
        <EdgeFadeRow gap={GAP} insetStart={FLOW_INSET} insetEnd={multi ? GAP : FLOW_INSET}>
          {leading}
          {chips}
        </EdgeFadeRow>
      </View>
      {done && <View style={{ marginEnd: FLOW_INSET }}>{done}</View>}
    </View>
  );
}
