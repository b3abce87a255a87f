/*
 * Puts the hero, the three other figures and, when steps are lost, the recovery card together, and
 * supplies what their buttons do. useTodayFocus chooses the focus from the sources, unless
 * useHeldFocus is holding one. Adding a cup sets that hold first, so the new water total can't
 * move the hero away under the thumb. One setUpSteps handler serves both the steps tile and the
 * recovery card, so they agree on whether to ask for access or to open the permission settings.
 */
import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import type { TraineeSex } from '@/contracts/account/profile';
import { MEAL_CAMERA_HREF } from '@/domain/meals/flow/mealCameraHref';
import { sessionHref, workoutHref } from '@/domain/program/workoutLinks';
import type { TodayFocusAction } from '@/domain/today/focus/focusHero';
import type { TodayFocusKey } from '@/domain/today/focus/pickFocus';
import { WATER_CUP_ML } from '@/domain/today/water/waterWords';
import { askToManageHealthPermissions } from '@/domain/walks/healthLink';
import type { AppleHealthState } from '@/domain/walks/useAppleHealth';
import { TodayFocusHero } from './focusHero';
import { TodayFocusTile } from './focusTile';
import { TodayStepsRecovery } from './stepsRecovery';
import { type TodayFocusSources, useTodayFocus } from './useTodayFocus';

interface TodayFocusCardProps {
  sources: TodayFocusSources;
  health: AppleHealthState;
  sex: TraineeSex | null | undefined;
  compact: boolean;
}

/** The day's figures: the one that matters most with a button for it, the others as doors. */
export function TodayFocusCard({ sources, health, sex, compact }: TodayFocusCardProps) {
  const { day, water } = sources;
  const router = useRouter();
  const [held, hold] = useHeldFocus();
  const { key, hero, loading, owed, tiles, onPressHero } = useTodayFocus(sources, held);
  const [shown, setShown] = useState<{ key: string; isChange: boolean }>();
  // Setting state while rendering makes React render again at once, and the key comparison ends
  // the loop. The first key to finish loading gets isChange false and appears without a fade; a
  // later one, say water giving way to steps, gets true.
  if (!loading && shown?.key !== key) setShown({ key, isChange: shown !== undefined });
  const [hasAsked, setHasAsked] = useState(false);
  // True once this card has asked, or when health is enabled with no steps grant missing. It also
  // selects the wording in the tile and the recovery card.
  const attempted = hasAsked || (health.enabled && !health.stepsGrantMissing);
  const setUpSteps = () => {
    // The system may not ask again what it has asked before.
    if (attempted) return askToManageHealthPermissions();
    // Marked before the request is answered, so a second press goes to the permission settings
    // whatever the outcome.
    setHasAsked(true);
    return health.requestPermissions();
  };

  const addCup = () => {
    hold('water');
    water.addWater(WATER_CUP_ML);
  };
  const index = owed?.sessionIndex ?? null;
  // An undefined handler removes the button, because the hero draws one only when it has both an
  // action and a handler.
  const actions: Record<TodayFocusAction['kind'], (() => void) | undefined> = {
    water: addCup,
    // The camera takes no meals of somebody on a safety hold.
    meal: sources.stopped ? undefined : () => router.push(MEAL_CAMERA_HREF),
    start: () => router.push(workoutHref(index)),
    resume: () => router.push(sessionHref(index)),
    walk: () => router.push('/walk'),
    retry: sources.onRetry,
  };
  const { action } = hero;
  // There are always three tiles, as one of the four is left out. In compact mode indexes 0 and 1
  // share a line and index 2 gets a row of its own.
  return (
    <View testID="today-metrics" className="gap-3">
      <TodayFocusHero
        focus={key}
        hero={hero}
        loading={loading}
        compact={compact}
        animate={shown?.isChange ?? false}
        busy={action?.kind === 'water' && water.saving}
        sex={sex}
        onPress={onPressHero}
        onAction={action && actions[action.kind]}
      />
      <View className="flex-row flex-wrap justify-between gap-2.5">
        {tiles.map((tile, index) => (
          <TodayFocusTile
            key={tile.key}
            metric={tile}
            sex={sex}
            room={compact ? (index === 2 ? 'row' : 'half') : 'share'}
            stepsSetup={health.available && !day.stepsLost ? { attempted, onPress: setUpSteps } : null}
          />
        ))}
      </View>
      {day.stepsLost && <TodayStepsRecovery attempted={attempted} onPress={setUpSteps} />}
    </View>
  );
}

const HELD_MS = 4000;

/** Who has drunk a cup may add another: for a moment, nothing else comes under the thumb. */
function useHeldFocus() {
  // The focus is wrapped in an object so that holding the same one again is still a new value and
  // restarts the effect. Cups at 0 and 3 seconds keep water held until second 7, not 4.
  const [held, setHeld] = useState<{ focus: TodayFocusKey } | null>(null);
  useEffect(() => {
    if (!held) return;
    const timer = setTimeout(() => setHeld(null), HELD_MS);
    // Clears the old timer when a new hold begins or the card unmounts; otherwise the first timer
    // would end the second hold early.
    return () => clearTimeout(timer);
  }, [held]);
  return [held?.focus ?? null, (focus: TodayFocusKey) => setHeld({ focus })] as const;
}
