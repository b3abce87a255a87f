/*
 * Draws the frame that the programme pages share: a header with a back button, the scrolling
 * content and an optional footer laid over it. The footer reports its height and the layout
 * reports whether the content overflows. Both are kept in state here and flow back as the bottom
 * inset of the content, so that its last lines can be scrolled clear of the footer. The overflow
 * flag also switches the footer's scrim on.
 */
import { useRouter } from 'expo-router';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { PROGRAM_BACK_LABEL } from '@/domain/program/programCopy';
import { FlowFooter, flowFooterClearance, ONBOARDING_CTA_SCRIM_RISE } from '@/ui/chrome/flowFooter';
import { HeaderShell, HeaderTitleBlock } from '@/ui/chrome/headerShell';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { useStableBottomInset } from '@/ui/chrome/stableInsets';
import { Icon } from '@/ui/kit/icon';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { useFontScale } from '@/ui/kit/text/textScale';

interface ProgramPageProps {
  title: string;
  subtitle?: string;
  /** A control at the end of the header. */
  headerControl?: ReactNode;
  /** What there is to decide, pinned under the page. */
  footer?: ReactNode;
  onRefresh?: () => Promise<unknown>;
  children: ReactNode;
}

/** The frame of all pages about the programme. */
export function ProgramPage({
  title,
  subtitle,
  headerControl,
  footer,
  onRefresh,
  children,
}: ProgramPageProps) {
  const router = useRouter();
  const safeArea = useStableBottomInset();
  const [overflows, setOverflows] = useState(false);
  // Null until the footer has reported a height; the estimate below stands in until then, so the
  // first frame already leaves room.
  const [measured, setMeasured] = useState<number | null>(null);
  const expected = flowFooterClearance(safeArea, useFontScale(), false);
  // The safe area is taken off the measured height before it becomes the inset. A footer measured
  // at 120 over a safe area of 34 gives 86, and the scrim's rise is added once the content
  // overflows. Without a footer this value goes unused and the inset is a plain 24.
  const footerRoom =
    (measured === null ? expected : measured - safeArea) + (overflows ? ONBOARDING_CTA_SCRIM_RISE : 0);
  return (
    <ScreenLayout
      ambient="workouts"
      growContent
      bottomInset={footer ? footerRoom : 24}
      overflowSlack={ONBOARDING_CTA_SCRIM_RISE}
      onOverflowChange={setOverflows}
      onRefresh={onRefresh}
      header={(scroll) => (
        <HeaderShell {...scroll}>
          <GlassIconButton
            size={GLASS_NAVIGATION_CONTROL_SIZE}
            fallbackIcon={<Icon as={CaretRightIcon} preset="navigation" />}
            accessibilityLabel={PROGRAM_BACK_LABEL}
            onPress={() => leaveRoute(router, '/training')}
          />
          <HeaderTitleBlock title={title} subtitle={subtitle} />
          {headerControl}
        </HeaderShell>
      )}
      overlay={
        footer && (
          <FlowFooter inset="px-5" showScrim={overflows} onHeightChange={setMeasured}>
            {footer}
          </FlowFooter>
        )
      }
    >
      <View className="grow gap-5 px-5">{children}</View>
    </ScreenLayout>
  );
}
