/*
 * Tells the trainee what stands between the programme that was read and its being taken, and
 * offers the button that takes it. The block decides most of it: unresolved lines give a pressable
 * count, an empty programme gives a note, and no block leaves room for the warning about the
 * programme being replaced. A notice is shown whatever the block is.
 */
import { View } from 'react-native';
import type { ConfirmBlock, LinePlace } from '@/domain/program/import/lines';
import { t } from '@/session/i18n/t';
import { FlowAction } from '@/ui/flow/flowAction';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';

interface ReviewFooterProps {
  /**
   * Null means that nothing stands in the way. Any other value disables the confirm button,
   * whatever its kind.
   */
  block: ConfirmBlock | null;
  /** The title of the programme that this one replaces. */
  replacing: string | null;
  /**
   * Matters for an empty programme alone: it tells one that has days but nothing left to take from
   * one without days.
   */
  hasDays: boolean;
  /** The programme is being made the trainee's. */
  busy: boolean;
  notice: string | null;
  onConfirm: () => void;
  onShowLine: (place: LinePlace) => void;
}

/** Under the programme that was read: what keeps it from being taken, and the button that takes it. */
export function ReviewFooter(props: ReviewFooterProps) {
  const { block, replacing, hasDays, busy, notice, onConfirm, onShowLine } = props;
  return (
    <View className="gap-2.5">
      {notice && (
        <Text role="alert" className="text-center text-destructive text-sm">
          {notice}
        </Text>
      )}
      {block?.kind === 'unresolved' && <WaitingLines lines={block.lines} onShowLine={onShowLine} />}
      {block?.kind === 'empty' && (
        <Note testID="program-import-confirm-empty">
          {t(`training:programImport.review.${hasDays ? 'emptyDropped' : 'emptyNone'}`)}
        </Note>
      )}
      {!block && replacing && (
        <Note testID="program-import-replace-warning">
          {t('training:programImport.review.replaceWarning', { name: replacing })}
        </Note>
      )}
      <FlowAction
        testID="program-import-confirm"
        tone="brand"
        label={t('training:programImport.review.confirm')}
        busy={busy}
        disabled={block !== null}
        onPress={onConfirm}
      />
    </View>
  );
}

const Note = ({ children, testID }: { children: string; testID: string }) => (
  <Text testID={testID} className="text-center text-muted-foreground text-sm">
    {children}
  </Text>
);

/**
 * Counts the lines that still wait for a decision and leads to the first of them, so pressing
 * again after each decision walks through the rest.
 */
function WaitingLines({
  lines,
  onShowLine,
}: {
  lines: readonly LinePlace[];
  onShowLine: (place: LinePlace) => void;
}) {
  // Undefined for an empty list, in which case a press does nothing.
  const [first] = lines;
  const text =
    lines.length === 1
      ? t('training:programImport.review.waitingOne')
      : t('training:programImport.review.waiting', { count: lines.length });
  // The place is passed on as a fresh copy. The review scrolls when the marked object changes, so
  // a second press for the same line brings it into view again after the trainee has scrolled
  // away.
  return (
    <Pressable
      testID="program-import-confirm-blocked"
      role="button"
      aria-label={text}
      hitSlop={8}
      onPress={() => first && onShowLine({ ...first })}
      className="min-h-8 justify-center"
    >
      <Text className="text-center font-sans-semibold text-sm text-status-warning-foreground">{text}</Text>
    </Pressable>
  );
}
