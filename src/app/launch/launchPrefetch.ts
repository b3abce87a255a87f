/*
 * Fills the query cache and loads the tabs' modules while drawing nothing. It has to be mounted
 * under the session and query providers, and the tabs profit only if they ask with the same query
 * definitions.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { exercisePaletteQuery } from '@/domain/exercises/exercisePalette';
import { nutritionTodayQuery } from '@/domain/meals/currentNutrition';
import { currentTrainingQuery } from '@/domain/program/currentTraining';
import { useToday } from '@/session/days/useToday';
import { useSession } from '@/session/useSession';

const fetchPages = () =>
  Promise.all([import('@/app/tabs/tabsLayout'), import('@/features/today/todayScreen')]).catch(() => {});

/** Fetches a signed-in trainee's first data and pages early, before the tabs do. What fails here they ask for again. */
export function LaunchPrefetch(): null {
  const { api } = useSession();
  const client = useQueryClient();
  const { food, movement } = useToday();

  // Runs again when either day changes, so a launch across a day's turn also fetches the new one.
  // `prefetchQuery` swallows its errors, so the promises can be left alone.
  useEffect(() => {
    client.prefetchQuery(nutritionTodayQuery(api, food));
    client.prefetchQuery(currentTrainingQuery(api, movement));
    client.prefetchQuery(exercisePaletteQuery(api));
  }, [api, client, food, movement]);

  useEffect(() => {
    fetchPages();
  }, []);

  return null;
}
