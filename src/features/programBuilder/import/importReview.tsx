/*
 * Lays out the draft day by day, then the choice of authority and the way to another upload. It
 * changes nothing itself: presses go up through the callbacks with the place of the line, and the
 * new draft comes back as props. The one thing it does by itself is scroll to the marked line,
 * using the scroll view that the sheet around it owns. While busy, its choices and buttons are
 * disabled.
 */
import { type RefObject, useEffect, useRef } from 'react';
import { type ScrollViewInstance, View, type ViewInstance } from 'react-native';
import type {
  ProgramAuthority,
  ProgramImportCandidate,
  ProgramImportDraft,
  ProgramImportLine,
} from '@/contracts/training/programImportRecords';
import { AUTHORITY_ORDER, authorityLabel, unresolvedReasonLabel } from '@/domain/program/import/importLabels';
import { type LinePlace, lineNumbersLabel, nameOfKey } from '@/domain/program/import/lines';
import type { CopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import { Card, CardSeparator } from '@/ui/kit/card';
import { ChoiceRow } from '@/ui/kit/choiceRow';
import { cn } from '@/ui/kit/classList';
import { Button } from '@/ui/kit/press/button';
import { StatusTag } from '@/ui/kit/statusTag';
import { Text } from '@/ui/kit/text/text';

interface ImportReviewProps {
  draft: ProgramImportDraft;
  candidates: readonly ProgramImportCandidate[];
  authority: ProgramAuthority;
  address: CopyAddress;
  onAuthorityChange: (authority: ProgramAuthority) => void;
  onPairLine: (place: LinePlace) => void;
  onDropLine: (place: LinePlace) => void;
  onUploadAnother: () => void;
  /** The line to look at: it comes into view. */
  marked: LinePlace | null;
  /**
   * Owned by the caller, since this component is the content of the scroll view and not the scroll
   * view itself.
   */
  scroll: RefObject<ScrollViewInstance | null>;
  busy: boolean;
}

/** The programme as it was read, line by line. */
export function ImportReview({
  draft,
  candidates,
  authority,
  address,
  onAuthorityChange,
  onPairLine,
  onDropLine,
  onUploadAnother,
  marked,
  scroll,
  busy,
}: ImportReviewProps) {
  // The top of this view moves along with the scrolling. Measuring a line against it gives the
  // line's offset within the content, however far the page is scrolled at that moment.
  const page = useRef<ViewInstance>(null);
  // Hangs on whichever line is marked, and is empty when the marked place matches no line of the
  // draft.
  const markedLine = useRef<ViewInstance>(null);
  // Runs after the commit, when the ref already points to the newly marked line. With the page's
  // top at -200 and the line's at 400, it scrolls to 400 + 200 - 80 = 520, which leaves 80 above
  // the line. It also runs on mount, so a review that comes back from the exercise picker with a
  // line marked goes straight to it. What counts is the identity of the marked object: an equal
  // place in a new object scrolls again.
  useEffect(() => {
    if (marked) scroll.current?.scrollTo({ y: topOf(markedLine) - topOf(page) - 80, animated: true });
  }, [marked, scroll]);
  return (
    <View ref={page} collapsable={false} className="gap-5">
      {draft.sessions.map(({ rawTitle, lines }, sessionIndex) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a day has no identity beyond its place.
        <View key={sessionIndex} className="gap-2">
          <Text className="px-1 font-sans-semibold text-body-strong">{rawTitle}</Text>
          <Card>
            {lines.map((line, lineIndex) => {
              // Both indexes have to match, because line numbers start from 0 again in each day.
              const isMarked = marked?.sessionIndex === sessionIndex && marked.lineIndex === lineIndex;
              // Lines are addressed by position, so a place holds for the draft it was taken from
              // and not for another one.
              const place = { sessionIndex, lineIndex };
              // Without collapsable={false} the platform may flatten a view that only does layout,
              // and there would be nothing to measure. The page view above needs it for the same
              // reason.
              return (
                // biome-ignore lint/suspicious/noArrayIndexKey: nor has a line.
                <View key={lineIndex} ref={isMarked ? markedLine : null} collapsable={false}>
                  {lineIndex > 0 && <CardSeparator />}
                  <ReviewLine
                    line={line}
                    candidates={candidates}
                    isMarked={isMarked}
                    busy={busy}
                    onPair={() => onPairLine(place)}
                    onDrop={() => onDropLine(place)}
                    testID={`program-import-line-${sessionIndex}-${lineIndex}`}
                  />
                </View>
              );
            })}
          </Card>
        </View>
      ))}
      <View className="gap-2">
        <Text className="px-1 font-sans-semibold text-body-strong">
          {t('training:programImport.source.authorityTitle')}
        </Text>
        {AUTHORITY_ORDER.map((code) => (
          <ChoiceRow
            key={code}
            testID={`program-import-review-authority-${code}`}
            density="compact"
            surface="sheet"
            className="min-h-12 py-2"
            label={authorityLabel(code, address)}
            selected={authority === code}
            onSelectedChange={() => onAuthorityChange(code)}
            disabled={busy}
          />
        ))}
      </View>
      <Button variant="ghost" disabled={busy} onPress={onUploadAnother}>
        {t('training:programImport.review.uploadAnother')}
      </Button>
    </View>
  );
}

/**
 * Falls back to 0 while the view isn't mounted, so the sum in the effect stays a number.
 */
const topOf = (view: RefObject<ViewInstance | null>) => view.current?.getBoundingClientRect().top ?? 0;

interface ReviewLineProps {
  line: ProgramImportLine;
  candidates: readonly ProgramImportCandidate[];
  isMarked: boolean;
  busy: boolean;
  onPair: () => void;
  onDrop: () => void;
  testID: string;
}

/**
 * Shows one line in one of three states. A paired line goes by the name of its exercise, with the
 * name as read and who paired it underneath; a dropped one keeps the name as read, with a tag; an
 * unresolved one gives its reason and the two buttons that settle it.
 */
function ReviewLine({ line, candidates, isMarked, busy, onPair, onDrop, testID }: ReviewLineProps) {
  const waits = line.kind === 'unresolved';
  // A dropped line won't be trained, so its numbers are left out. For the other kinds an empty
  // label also leaves the row out.
  const numbers = line.kind === 'dropped' ? null : lineNumbersLabel(line);
  return (
    <View
      testID={testID}
      className={cn('gap-1 px-4 py-3', waits && 'bg-warning/12', isMarked && 'bg-brand/12')}
    >
      <View className="flex-row items-center gap-2">
        <Text
          className={cn(
            'min-w-0 flex-1',
            line.kind === 'dropped' ? 'text-muted-foreground' : 'font-sans-medium',
          )}
        >
          {line.kind === 'paired' ? nameOfKey(candidates, line.exerciseKey) : line.rawName}
        </Text>
        {line.kind === 'dropped' && <StatusTag label={t('training:programImport.review.droppedTag')} />}
      </View>
      {line.kind === 'paired' && (
        <Text className="text-muted-foreground text-xs">
          {`${line.rawName} · ${t(
            `training:programImport.review.${line.decidedBy === 'user' ? 'pairedByUser' : 'pairedByExtraction'}`,
          )}`}
        </Text>
      )}
      {waits && (
        <Text className="text-status-warning-foreground text-xs">{unresolvedReasonLabel(line.reason)}</Text>
      )}
      {numbers && <Text className="text-muted-foreground text-sm">{numbers}</Text>}
      {waits && (
        <View className="mt-1 flex-row gap-2">
          <Button size="inline" variant="ink" disabled={busy} onPress={onPair}>
            {t('training:programImport.review.pairAction')}
          </Button>
          <Button size="inline" variant="ghost" disabled={busy} onPress={onDrop}>
            {t('training:programImport.review.dropAction')}
          </Button>
        </View>
      )}
    </View>
  );
}
