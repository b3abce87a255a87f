/*
 * Moves, scales and dims the photo from the shared scroll offset, in animated styles that need no
 * render while the page scrolls.
 */
import type { ReactNode } from 'react';
import { useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { MEAL_PAGE_HERO_HEIGHT } from '@/ui/meal/mealPage';
import { coverProgress, PARALLAX, photoScale } from './foldMaths';
import type { LoggedMealFold } from './useLoggedMealFold';

const DIM = 0.55;

/** The photo at the head of the scrolled page: it stays behind a little and darkens while the sheet covers it. */
export function LoggedMealFoldHero({
  children,
  fold,
  y,
}: Pick<LoggedMealFold, 'fold' | 'y'> & { children: ReactNode }) {
  const drift = useAnimatedStyle(() => {
    const now = y.get();
    const scale = photoScale(now);
    // Pulled down, the photo grows about its centre, so half the growth is added to keep its top
    // edge at the top of the view. Scrolled up by 100, it is moved down 70 and so travels only 30.
    const down = now < 0 ? now + (MEAL_PAGE_HERO_HEIGHT * (scale - 1)) / 2 : (1 - PARALLAX) * now;
    return { transform: [{ translateY: down }, { scale }] };
  });
  const dim = useAnimatedStyle(() => ({ opacity: DIM * coverProgress(y.get(), fold) }));
  return (
    <AnimatedView className="absolute inset-x-0 top-0" style={[{ height: MEAL_PAGE_HERO_HEIGHT }, drift]}>
      {children}
      <AnimatedView className="pointer-events-none absolute inset-0 bg-artwork-foreground" style={dim} />
    </AnimatedView>
  );
}
