import { type Href, useRouter } from 'expo-router';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { type ReactNode, useRef } from 'react';
import type { TextInstance } from 'react-native';
import { t } from '@/session/i18n/t';
import { HEADER_TITLE_ONLY_MAX_FONT_SCALE } from '@/ui/kit/headerMetrics';
import { Icon } from '@/ui/kit/icon';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { Text } from '@/ui/kit/text/text';
import { useReadingPlace } from '@/ui/kit/useReadingPlace';
import { HeaderShell } from './headerShell';
import { leaveRoute } from './leaveRoute';
import { HeaderScrollTitle } from './titleHandover';
import type { HeaderScrollState } from './useHeaderScroll';

interface BackTitleHeaderProps {
  /** As the screen's layout gives it. */
  scroll: HeaderScrollState;
  title: string;
  /** Where "back" leads when nothing lies behind the screen. */
  home?: Href;
  /** In place of leaving. */
  onBack?: () => void;
  /** Leaving has to wait. */
  backDisabled?: boolean;
  /** The page begins with the same title as a `ScreenHeading`; this one comes once that has been scrolled away. */
  handsOver?: boolean;
  /** Controls at the end of the row. */
  children?: ReactNode;
}

/** The header of a screen that was opened from another one. */
export function BackTitleHeader({
  scroll,
  title,
  home = '/',
  onBack,
  backDisabled,
  handsOver = false,
  children,
}: BackTitleHeaderProps) {
  const router = useRouter();
  const heading = useRef<TextInstance>(null);
  useReadingPlace(heading);
  return (
    <HeaderShell offsetY={scroll.offsetY} scrolled={scroll.scrolled}>
      <GlassIconButton
        size={GLASS_NAVIGATION_CONTROL_SIZE}
        fallbackIcon={<Icon as={CaretRightIcon} preset="navigation" />}
        accessibilityLabel={t('common:actions.back')}
        disabled={backDisabled}
        onPress={onBack ?? (() => leaveRoute(router, home))}
      />
      {handsOver ? (
        <HeaderScrollTitle title={title} offsetY={scroll.offsetY} />
      ) : (
        <Text
          ref={heading}
          role={title ? 'heading' : undefined}
          aria-level={title ? 1 : undefined}
          numberOfLines={1}
          adjustsFontSizeToFit
          minimumFontScale={0.7}
          maxFontSizeMultiplier={HEADER_TITLE_ONLY_MAX_FONT_SCALE}
          className="min-w-0 flex-1 font-sans-bold text-screen-title"
        >
          {title}
        </Text>
      )}
      {children}
    </HeaderShell>
  );
}
