/*
 * Lays out the page of a session: a header with the way back, the name and the size, then the
 * content, with the dock handed on to the layout. Name and stage come from the session context,
 * while the menu, the dock and the content are passed in by the caller. While the workout is live,
 * the subtitle says so in front of the size.
 */
import { useRouter } from 'expo-router';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { sessionLength, sessionTitle } from '@/domain/program/planSession';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import type { SessionScreenContext } from '@/domain/workout/flow/useSessionContext';
import { t } from '@/session/i18n/t';
import { HeaderShell, HeaderTitleBlock } from '@/ui/chrome/headerShell';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { Icon } from '@/ui/kit/icon';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { Text } from '@/ui/kit/text/text';

interface DayFrameProps {
  context: SessionScreenContext;
  /** How long the session is today, if that is another length than planned. */
  length?: string;
  /** At the end of the header. */
  menu?: ReactNode;
  dock?: ReactNode;
  /** In place of leaving the page. */
  onBack?: () => void;
  onRefresh?: () => Promise<unknown>;
  children: ReactNode;
}

/**
 * Has to stand inside a text, since the size is a bare string beside the bold word. An empty size
 * takes the dot away with it.
 */
const LiveSize = ({ size }: { size: string }) => (
  <>
    <Text maxFontSizeMultiplier={1} className="font-sans-bold text-brand text-sm">
      {SESSION_COPY.sessionLive}
    </Text>
    {size && ` · ${size}`}
  </>
);

/** The page of a session, with its name above and its button below. */
export function DayFrame({ context, length, menu, dock, onBack, onRefresh, children }: DayFrameProps) {
  const router = useRouter();
  // `planSession` may be missing. The header then shows the general start title, and no size
  // unless `length` is given.
  const { planSession, flow } = context;
  // Only a missing `length` falls back to the planned one. An empty string is kept and shows no
  // size.
  const size = length ?? (planSession ? sessionLength(planSession) : '');
  return (
    <ScreenLayout
      ambient="workouts"
      dock={dock}
      onRefresh={onRefresh}
      header={({ offsetY, scrolled }) => (
        <HeaderShell offsetY={offsetY} scrolled={scrolled}>
          <GlassIconButton
            size={GLASS_NAVIGATION_CONTROL_SIZE}
            fallbackIcon={<Icon as={CaretRightIcon} preset="navigation" />}
            accessibilityLabel={t('common:actions.back')}
            onPress={onBack ?? (() => leaveRoute(router, '/training'))}
          />
          <HeaderTitleBlock
            title={planSession ? sessionTitle(planSession) : SESSION_COPY.startTitle}
            subtitle={flow.stage === 'live' ? <LiveSize size={size} /> : size}
          />
          {menu}
        </HeaderShell>
      )}
    >
      <View className="gap-5 px-5">{children}</View>
    </ScreenLayout>
  );
}
