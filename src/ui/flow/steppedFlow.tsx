import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { FlowFooter, onboardingCtaClearance } from '@/ui/chrome/flowFooter';
import { useStableBottomInset, useStableTopInset } from '@/ui/chrome/stableInsets';
import { useSystemBack } from '@/ui/chrome/useSystemBack';
import { HeadedPages } from '@/ui/kit/headedPages';
import { useFontScale } from '@/ui/kit/text/textScale';
import { FlowPage, type FlowPageReveal } from './flowPage';
import { SlidingPage } from './slidingPage';
import { type FlowProgress, SteppedFlowHeader } from './steppedFlowHeader';
import type { TransitionDirection } from './useFlowSteps';

/** Pages follow each other along the reading direction. */
const SLIDE = { forward: { enter: -15, exit: 15 }, backward: { enter: 15, exit: -15 } };

export interface FlowStepPage {
  /** A new id is a new page, which slides in. */
  id: string;
  /** In the header. */
  label: string;
  body: ReactNode;
  /** The body fills the visible height and never scrolls. */
  fitsViewport?: boolean;
}

interface SteppedFlowProps {
  step: FlowStepPage;
  progress?: FlowProgress;
  /** Known a moment before the step changes, or the old page leaves the wrong way. */
  transitionDirection: TransitionDirection;
  onBack?: () => void;
  /** At the far end of the header. */
  headerTrailing?: ReactNode;
  /** Shown instead of the step. */
  overlay?: FlowStepPage & { progress: FlowProgress };
  /** Shown instead of the page, the header and the footer. */
  takeover?: ReactNode;
  /** What stands in the footer, which the flow pins to the bottom. */
  footer?: ReactNode;
  /** Asks, once per `request`, to scroll to a field or to the end of the page. */
  reveal?: FlowPageReveal | null;
}

/** The frame of a flow of pages with one thing to decide on each. */
export function SteppedFlow({
  step,
  progress,
  transitionDirection,
  onBack,
  headerTrailing,
  overlay,
  takeover,
  footer,
  reveal = null,
}: SteppedFlowProps) {
  const topInset = useStableTopInset();
  const ctaClearance = onboardingCtaClearance(useStableBottomInset(), useFontScale());
  const page = overlay ?? step;
  const [firstId] = useState(page.id);
  const [hasMoved, setMoved] = useState(false);
  if (!hasMoved && page.id !== firstId) setMoved(true);
  const [revealed, setRevealed] = useState<number | null>(null);
  const fits = page.fitsViewport === true;
  const [overflows, setOverflows] = useState(false);
  const [footerHeight, setFooterHeight] = useState(0);

  useSystemBack(onBack);

  const { enter, exit } = SLIDE[transitionDirection];
  const bottomSpace = Math.max(ctaClearance, footerHeight);
  return (
    <View className="flex-1 overflow-hidden bg-background">
      <HeadedPages page={takeover ? 'takeover' : page.id}>
        {!takeover && (
          <SteppedFlowHeader
            page={page.id}
            label={page.label}
            progress={overlay ? overlay.progress : progress}
            onBack={onBack}
            trailing={headerTrailing}
          />
        )}
        <View className="flex-1 overflow-hidden">
          {takeover ? (
            <View className="flex-1 px-6" style={{ paddingTop: topInset }}>
              {takeover}
            </View>
          ) : (
            <SlidingPage key={page.id} enter={hasMoved ? enter : 0} exit={exit}>
              {fits ? (
                <View className="flex-1 px-6" style={{ paddingBottom: bottomSpace }}>
                  {page.body}
                </View>
              ) : (
                <FlowPage
                  bottomSpace={bottomSpace}
                  reveal={reveal?.request === revealed ? null : reveal}
                  onRevealed={setRevealed}
                  onOverflowChange={setOverflows}
                >
                  {page.body}
                </FlowPage>
              )}
            </SlidingPage>
          )}
        </View>
      </HeadedPages>
      {!takeover && footer && (
        <FlowFooter showScrim={overflows && !fits} onHeightChange={setFooterHeight}>
          {footer}
        </FlowFooter>
      )}
    </View>
  );
}
