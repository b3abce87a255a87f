/*
 * Draws the top of a flow's page: a way back, the name of the page, a slot at the far end and,
 * under them, a progress bar. Both kinds of progress end up as segments for the same bar, a
 * fraction being a single segment. The label is keyed by page and so mounts anew with each one,
 * while the bar is keyed by the kind of progress and lives on across pages, which lets its fills
 * move from one step to the next.
 */
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { useStableTopInset } from '@/ui/chrome/stableInsets';
import { usePageHeading } from '@/ui/kit/headedPages';
import { Icon } from '@/ui/kit/icon';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { Text } from '@/ui/kit/text/text';
import { type ProgressSegment, SegmentedProgressBar } from './segmentedProgressBar';

/**
 * `percent` runs from 0 to 100 and is divided here, so 40 fills the one segment to 0.4; the fills
 * in `segments` already run from 0 to 1.
 */
export type FlowProgress =
  { kind: 'fraction'; percent: number } | { kind: 'segments'; segments: readonly ProgressSegment[] };

interface SteppedFlowHeaderProps {
  /** Which page is up. */
  page: string;
  /**
   * Shown as text, and also read out as the name of the progress bar.
   */
  label: string;
  /**
   * Without it no bar is drawn. While the kind stays the same the bar stays mounted, so the number
   * of segments must stay the same too.
   */
  progress?: FlowProgress;
  /**
   * Without it there is no back button, and the label moves to the start of the row.
   */
  onBack?: () => void;
  /** At the far end. */
  trailing?: ReactNode;
}

export function SteppedFlowHeader({ page, label, progress, onBack, trailing }: SteppedFlowHeaderProps) {
  // Two hooks are called inside this markup. They must stay outside the conditional parts, so that
  // each render calls them in the same order.
  return (
    <View className="gap-3 px-6 pb-1" style={{ paddingTop: useStableTopInset() }}>
      <View className="min-h-11 flex-row items-center gap-3 pt-2">
        {onBack && (
          <GlassIconButton
            size={GLASS_NAVIGATION_CONTROL_SIZE}
            fallbackIcon={<Icon as={CaretRightIcon} preset="navigation" />}
            accessibilityLabel={t('common:actions.back')}
            onPress={onBack}
          />
        )}
        {/* Drawn anew with each page, before it: it is the heading where the page brings none. */}
        <Text key={page} ref={usePageHeading()} className="shrink text-muted-foreground text-sm">
          {label}
        </Text>
        <View className="min-w-0 flex-1 items-end">{trailing}</View>
      </View>
      {progress && (
        <SegmentedProgressBar
          key={progress.kind}
          accessibilityLabel={label}
          segments={
            progress.kind === 'segments' ? progress.segments : [{ id: 'whole', fill: progress.percent / 100 }]
          }
        />
      )}
    </View>
  );
}
