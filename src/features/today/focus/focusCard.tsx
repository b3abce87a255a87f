import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import type { TraineeSex } from '@/contracts/account/profile';
import { MEAL_CAMERA_HREF } from '@/domain/meals/flow/mealCameraHref';
import { sessionHref, workoutHref } from '@/domain/program/workoutLinks';
import type { TodayFocusAction } from '@/domain/today/focus/focusHero';
import { WATER_CUP_ML } from '@/domain/today/water/waterWords';
import type { HealthConnection } from '@/domain/walks/useAppleHealth';
import { TodayFocusHero } from './focusHero';
import { TodayFocusTile } from './focusTile';
import { TodayStepsRecovery } from './stepsRecovery';
import { type TodayFocusSources, useTodayFocus } from './useTodayFocus';

interface TodayFocusCardProps {
  sources: TodayFocusSources;
  health: HealthConnection;
  sex: TraineeSex | null | undefined;
  compact: boolean;
}

/** The day's figures: the one that matters most with a button for it, the others as doors. */
export function TodayFocusCard({ sources, health, sex, compact }: TodayFocusCardProps) {
  const { day, water, onOpenWater } = sources;
  const router = useRouter();
  const { key, hero, loading, owed, tiles, onPressHero } = useTodayFocus(sources);
  const [shown, setShown] = useState<{ key: string; isChange: boolean }>();
  if (!loading && shown?.key !== key) setShown({ key, isChange: shown !== undefined });
  const [asksForSteps, setAsksForSteps] = useState(false);
  const setUpSteps = () => {
    setAsksForSteps(true);
    health.connect();
  };

  const awaitsCup = useRef(false);
  const addCup = () => {
    awaitsCup.current = true;
    water.addWater(WATER_CUP_ML);
  };
  const openWater = useEffectEvent(onOpenWater);
  useEffect(() => {
    if (water.saving || !awaitsCup.current) return;
    awaitsCup.current = false;
    // There it can be sent again.
    if (water.saveError) openWater();
  }, [water.saving, water.saveError]);
  const index = owed?.sessionIndex ?? null;
  const actions: Record<TodayFocusAction['kind'], () => void> = {
    water: addCup,
    meal: () => router.push(MEAL_CAMERA_HREF),
    start: () => router.push(workoutHref(index)),
    resume: () => router.push(sessionHref(index)),
    walk: () => router.push('/walk'),
  };
  const { action } = hero;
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
      <View className="flex-row flex-wrap gap-2.5">
        {tiles.map((tile) => (
          <TodayFocusTile
            key={tile.key}
            metric={tile}
            sex={sex}
            compact={compact}
            stepsSetup={
              health.available && !day.stepsLost ? { attempted: asksForSteps, onPress: setUpSteps } : null
            }
          />
        ))}
      </View>
      {day.stepsLost && <TodayStepsRecovery attempted={asksForSteps} onPress={setUpSteps} />}
    </View>
  );
}
