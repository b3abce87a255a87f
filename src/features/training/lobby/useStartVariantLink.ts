import { useLocalSearchParams, useNavigation } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';
import { prepareLightSession, prepareShortSession } from '@/domain/program/changes/prepareSession';
import type { Startable } from '@/domain/program/changes/useMissedActions';
import { useCardioLinkStart } from '@/domain/workout/cardio/useCardio';
import { useSession } from '@/session/useSession';
import { startVariantLink, type VariantTarget } from './startVariant';

interface LinkRoad {
  today: VariantTarget;
  /** Nothing may start now. */
  busy: boolean;
  /** Brings the current week into view. */
  showToday: () => void;
  startNow: (session: Startable) => void;
  askStart: (session: Startable) => void;
  cardioStarted: (planSessionIndex: number) => void;
  openCardio: () => void;
}

interface Navigation {
  isFocused: () => boolean;
  setParams: (params: { variant?: string; template?: string }) => void;
}

/** Carries out a link to another version of today's workout, once, when it is known what there is today. */
export function useStartVariantLink(road: LinkRoad): void {
  // Not the router's `setParams`: that one sets nothing while the app starts on this page.
  const navigation = useNavigation<Navigation>();
  const { api } = useSession();
  const params = useLocalSearchParams<{ variant?: string; template?: string }>();
  const { mutate: startCardio } = useCardioLinkStart();
  const handled = useRef(false);

  const ifFree = (act: () => void) => {
    if (!latest.current.busy && navigation.isFocused()) act();
  };
  const latest = useRef(road);
  useEffect(() => {
    latest.current = road;
  });

  const decide = useEffectEvent(() => {
    if (params.variant === undefined) handled.current = false;
    if (params.variant === undefined || handled.current) return;
    const { today, busy, showToday, askStart, startNow, cardioStarted, openCardio } = road;
    const link = startVariantLink(params.variant, params.template);
    const isVain = !link || busy || today === null;
    if (!isVain && today === 'loading') return showToday();

    handled.current = true;
    navigation.setParams({ variant: undefined, template: undefined });
    if (isVain || today === 'loading') return;
    if (link.variant === 'cardio') {
      if (!link.template) return openCardio();
      return startCardio(
        { template: link.template },
        {
          onSuccess: (outcome) =>
            ifFree(() =>
              outcome.status === 'started' ? cardioStarted(outcome.planSessionIndex) : openCardio(),
            ),
          onError: () => ifFree(openCardio),
        },
      );
    }
    const prepare = link.variant === 'short' ? prepareShortSession : prepareLightSession;
    prepare(api, today.index).then(
      ({ status }) => ifFree(() => (status === 'armed' ? startNow(today) : askStart(today))),
      () => ifFree(() => askStart(today)),
    );
  });
  const { today, busy } = road;
  const target = today === null || today === 'loading' ? today : today.index;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these may change the decision.
  useEffect(() => decide(), [params.variant, params.template, target, busy]);
}
