import type { ReactNode } from 'react';
import { View } from 'react-native';
import {
  KeyboardStickyFooter,
  keyboardStickyFooterOffset,
  ONBOARDING_CTA_SCRIM_RISE,
} from '@/ui/chrome/flowFooter';
import { useStableBottomInset } from '@/ui/chrome/stableInsets';
import { FooterScrim } from '@/ui/kit/sheetFooter';

const CONTENT_GAP = 16;

interface FooterFrameProps {
  children: ReactNode;
  /** Fades what runs under the footer. */
  showScrim?: boolean;
  /** Told how much of the page the footer takes. */
  onHeightChange: (height: number) => void;
}

/** The ground of a flow's footer: pinned to the bottom, and to the keyboard while that shows. */
export function FooterFrame({ children, showScrim = false, onHeightChange }: FooterFrameProps) {
  const { closed } = keyboardStickyFooterOffset(useStableBottomInset());
  return (
    <KeyboardStickyFooter
      positioned
      onLayout={({ nativeEvent }) => onHeightChange(nativeEvent.layout.height - closed + CONTENT_GAP)}
    >
      <View
        className="pointer-events-none absolute inset-x-0 top-0 bg-background"
        style={{ bottom: closed }}
      />
      {showScrim && <FooterScrim rise={ONBOARDING_CTA_SCRIM_RISE} />}
      <View className="px-6">{children}</View>
    </KeyboardStickyFooter>
  );
}
