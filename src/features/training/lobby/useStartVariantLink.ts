import { useQueryClient } from '@tanstack/react-query';
import { useLocalSearchParams, useNavigation } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';
import { prepareLightSession, prepareShortSession } from '@/domain/program/changes/prepareSession';
import type { Startable } from '@/domain/program/changes/useMissedActions';
import { useCardioLinkStart } from '@/domain/workout/cardio/useCardio';
import { happened } from '@/session/query/events';
import { heedFailure } from '@/session/sending/tellFailure';
import { useSession } from '@/session/useSession';
import { type StartVariantLink, startVariantLink, type VariantTarget } from './startVariant';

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

interface Link {
  variant?: string;
  template?: string;
}
interface Navigation {
  isFocused: () => boolean;
  setParams: (params: Link) => void;
}
const NO_LINK: Link = { variant: undefined, template: undefined };

/** Without a programme there is nothing to start, and the link mustn't wait for one. */
export function useStrayVariantLink(hasNoProgram: boolean): void {
  const navigation = useNavigation<Navigation>();
  const { variant } = useLocalSearchParams<{ variant?: string }>();
  const isStray = hasNoProgram && variant !== undefined;
  useEffect(() => {
    if (isStray) navigation.setParams(NO_LINK);
  }, [isStray, navigation]);
}

/** Carries out a link to another version of today's workout, once, when it is known what there is today. */
export function useStartVariantLink(road: LinkRoad): void {
  // Not the router's `setParams`: that one sets nothing while the app starts on this page.
  const navigation = useNavigation<Navigation>();
  const { api } = useSession();
  const queryClient = useQueryClient();
  const params = useLocalSearchParams<{ variant?: string; template?: string }>();
  const { mutate: startCardio } = useCardioLinkStart();
  const latest = useRef(road);
  useEffect(() => {
    latest.current = road;
  });
  /** The service's word may come when the trainee is elsewhere or at a workout. */
  const ifFree = (act: () => void) => {
    if (!latest.current.busy && navigation.isFocused()) act();
  };

  function follow(link: StartVariantLink, session: Startable) {
    const { askStart, startNow, cardioStarted, openCardio } = road;
    if (link.variant !== 'cardio') {
      const prepare = link.variant === 'short' ? prepareShortSession : prepareLightSession;
      const prepared = prepare(api, session.index).finally(() => void happened(queryClient, 'week'));
      prepared.then(
        ({ status }) => ifFree(() => (status === 'armed' ? startNow(session) : askStart(session))),
        (error: unknown) => {
          heedFailure('training', `prepare a ${link.variant} session`, error);
          ifFree(() => askStart(session));
        },
      );
    } else if (link.template) {
      startCardio(
        { template: link.template },
        {
          onSuccess: (outcome) =>
            ifFree(() =>
              outcome.status === 'started' ? cardioStarted(outcome.planSessionIndex) : openCardio(),
            ),
          onError: () => ifFree(openCardio),
        },
      );
    } else openCardio();
  }

  const handled = useRef(false);
  const decide = useEffectEvent(() => {
    if (params.variant === undefined) handled.current = false;
    if (params.variant === undefined || handled.current) return;
    const { today, busy, showToday } = road;
    const link = busy ? null : startVariantLink(params.variant, params.template);
    if (link && today === 'loading') return showToday();
    handled.current = true;
    navigation.setParams(NO_LINK);
    if (link && today && today !== 'loading') follow(link, today);
  });
  const { today, busy } = road;
  const target = today === null || today === 'loading' ? today : today.index;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these may change the decision.
  useEffect(() => decide(), [params.variant, params.template, target, busy]);
}
