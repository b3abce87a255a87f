import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { exercisePaletteQuery } from '@/features/exercises/exercisePalette';
import { nutritionTodayQuery } from '@/features/nutrition/currentNutrition';
import { currentTrainingQuery } from '@/features/training/currentTraining';
import { useToday } from '@/session/days/useToday';
import { useSession } from '@/session/useSession';

/** Asks early for what the tabs show first. What fails here the screens ask for again. */
export function useLaunchPrefetch(signedIn: boolean): void {
  const { api } = useSession();
  const client = useQueryClient();
  const { food, movement } = useToday();

  useEffect(() => {
    if (!signedIn) return;
    client.prefetchQuery(nutritionTodayQuery(api, food));
    client.prefetchQuery(currentTrainingQuery(api, movement));
    client.prefetchQuery(exercisePaletteQuery(api));
  }, [signedIn, api, client, food, movement]);
}
