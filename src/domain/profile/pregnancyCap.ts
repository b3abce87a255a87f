/*
 * Reads the cap of a pregnancy, ends it and puts its dates into words. Ending it is written
 * optimistically under the event `pregnancy`, and once the sending has succeeded, the same event
 * is waited for. The dates come from a plain function, which takes the cap as a value and needs
 * neither session nor cache.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import type { TraineePregnancyCap } from '@/contracts/account/profile';
import { t } from '@/session/i18n/t';
import { shownAfter } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { sendAgain } from '@/session/sending/sendAgain';
import { useSession } from '@/session/useSession';

/** While a pregnancy is on record, the daily targets aim at no loss of weight. */
export function usePregnancyCap() {
  const { api } = useSession();
  return useQuery({ queryKey: queryKeys.pregnancyCap, queryFn: () => api.profile.pregnancyCap({}) });
}

export function useEndPregnancyCap() {
  const { api } = useSession();
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn: () =>
      writeOptimistically(queryClient, {
        event: 'pregnancy',
        send: () => sendAgain((signal) => api.profile.endPregnancyCap({}, { signal })),
      }),
    // Returned, so that the mutation stays pending until this promise settles.
    onSuccess: () => shownAfter(queryClient, 'pregnancy'),
  });
}

const longDate = new Intl.DateTimeFormat('he-IL', { day: 'numeric', month: 'long', year: 'numeric' });
const dateOf = (instant: string): string => longDate.format(new Date(instant));

export function pregnancyCapDates({ setAt, expiresAt }: TraineePregnancyCap): string {
  // Without an end no date is told, even where `setAt` is known.
  if (!expiresAt) return t('app:profile.pregnancyCap.undated');
  const until = dateOf(expiresAt);
  return setAt
    ? t('app:profile.pregnancyCap.dates', { since: dateOf(setAt), until })
    : t('app:profile.pregnancyCap.until', { until });
}
