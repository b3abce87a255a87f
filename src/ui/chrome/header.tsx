import { useRouter } from 'expo-router';
import { UserIcon } from 'phosphor-react-native/src/icons/User';
import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import {
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { ScopedTheme } from 'uniwind';
import { isolateName } from '@/session/format';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { Icon } from '@/ui/kit/icon';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { PASS_TOUCHES } from '@/ui/kit/press/touches';
import { useScheme } from '@/ui/kit/theme/useColors';
import {
  HeaderShell,
  type HeaderShellProps,
  HeaderTitleBlock,
  type HeaderTitleBlockProps,
} from './headerShell';

export interface HeaderProps extends Omit<HeaderTitleBlockProps, 'ofTab'>, Pick<HeaderShellProps, 'ground'> {
  offsetY?: SharedValue<number>;
  scrolled: boolean;
  /** The tab's place: the title comes in from the side of the tab that was left. */
  order?: number;
  tools?: ReactNode;
}

/** The header of the tabs. Without a title it greets the trainee. */
export function Header({
  offsetY,
  scrolled,
  title,
  order,
  overDark,
  overLight,
  ground,
  tools,
  ...lines
}: HeaderProps) {
  const router = useRouter();
  const greeting = useGreeting();
  const scheme = useScheme();
  const over = overLight ? 'light' : overDark ? 'dark' : undefined;
  return (
    <HeaderShell offsetY={offsetY} scrolled={scrolled} over={over} ground={ground}>
      <TitleHandOver order={order}>
        <HeaderTitleBlock
          {...lines}
          ofTab
          title={title ?? greeting}
          overDark={overDark}
          overLight={overLight}
        />
      </TitleHandOver>
      <ScopedTheme theme={over ?? scheme}>
        <HeaderActions onOpenProfile={() => router.push('/profile')} tools={tools} />
      </ScopedTheme>
    </HeaderShell>
  );
}

interface HeaderActionsProps {
  onOpenProfile: () => void;
  /** Controls before the profile's, as the development tools. */
  tools?: ReactNode;
}

const HeaderActions = ({ onOpenProfile, tools }: HeaderActionsProps) => (
  <View className="flex-row items-center gap-2">
    {tools}
    <GlassIconButton
      size={GLASS_NAVIGATION_CONTROL_SIZE}
      fallbackIcon={<Icon as={UserIcon} preset="navigation" />}
      accessibilityLabel={t('app:profile.title')}
      onPress={onOpenProfile}
    />
  </View>
);

function useGreeting(): string {
  const { data } = useBootstrap();
  return data?.displayName
    ? t('app:shell.greetingNamed', { name: calledName(data.displayName) })
    : t('app:shell.greeting');
}

/** Letters that stand beside the greeting on a narrow phone. */
const GREETED_LETTERS = 12;

/** A long name is called by its first part: cut by the line's end, a Latin one would lose its beginning. */
function calledName(name: string): string {
  if (name.length <= GREETED_LETTERS) return name;
  const letters = [...(name.trim().split(/\s+/)[0] ?? name)];
  return letters.length <= GREETED_LETTERS
    ? letters.join('')
    : isolateName(`${letters.slice(0, GREETED_LETTERS - 1).join('')}…`);
}

const ENTER_SHIFT = 12;
const ENTER = { duration: 260, easing: Easing.out(Easing.cubic) };
const ENTER_BLUR = 4;

/** Tabs run from right to left: the title of a later one comes from the left. */
function enterFrom(before: number | undefined, now: number | undefined): number {
  if (before === undefined || now === undefined) return 0;
  return now > before ? -ENTER_SHIFT : ENTER_SHIFT;
}

function TitleHandOver({ order, children }: { order?: number; children: ReactNode }) {
  const still = useReducedMotionPref();
  const [shown, setShown] = useState({ order, from: 0 });
  if (shown.order !== order) {
    setShown({ order, from: still ? 0 : enterFrom(shown.order, order) });
  }
  return (
    // It reaches to the screen's edge, so that a moving title isn't cut before it.
    <View className="-ms-5 h-full min-w-0 flex-1 overflow-hidden ps-5" style={PASS_TOUCHES}>
      <ArrivingTitle key={shown.order} from={shown.from}>
        {children}
      </ArrivingTitle>
    </View>
  );
}

function ArrivingTitle({ from, children }: { from: number; children: ReactNode }) {
  const presence = useSharedValue(from === 0 ? 1 : 0);
  useEffect(() => {
    presence.set(withTiming(1, ENTER));
  }, [presence]);
  const arrival = useAnimatedStyle(() => {
    const missing = 1 - presence.get();
    return {
      opacity: presence.get(),
      transform: [{ translateX: from * missing }],
      filter: [{ blur: ENTER_BLUR * missing }],
    };
  });
  return (
    <AnimatedView className="flex-1 flex-row items-center" style={arrival}>
      {children}
    </AnimatedView>
  );
}
