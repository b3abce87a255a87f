/*
 * Lists activities under month titles, with a choice of kind and order, and offers to connect the
 * health store when access is lacking. One query supplies the entries: it reads the store only
 * with access, and adds the waiting walks in either case. Filter and order just regroup what is
 * already loaded. The offer to connect fills the empty list, or stands below the list when waiting
 * walks are in it.
 */
import { useQuery } from '@tanstack/react-query';
import { useMemo, useState } from 'react';
import { SectionList, View } from 'react-native';
import {
  type ActivityFilter,
  type ActivityHistoryEntry,
  type ActivityOrder,
  activityHistorySections,
  readActivityHistory,
  withWaitingWalks,
} from '@/domain/walks/activityHistory';
import { monthLabel } from '@/domain/walks/activityLabels';
import { ACTIVITY_MODES, modeLabel } from '@/domain/walks/activityModes';
import { useAppleHealth } from '@/domain/walks/useAppleHealth';
import { t } from '@/session/i18n/t';
import { queryKeys } from '@/session/query/queryKeys';
import { BackTitleHeader } from '@/ui/chrome/backTitleHeader';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { Button } from '@/ui/kit/press/button';
import { QueryState, StaleNotice } from '@/ui/kit/queryState';
import { Segmented } from '@/ui/kit/segmented';
import { StateMessage } from '@/ui/kit/stateMessage';
import { SectionTitle } from '@/ui/kit/text/sectionTitle';
import { ActivityRow } from './activityRow';

/**
 * The labels are looked up once, as the module loads, and not on each render.
 */
const FILTERS = [
  { key: 'all' as const, label: t('app:mealDiscovery.filters.meals.all') },
  ...ACTIVITY_MODES.map((key) => ({ key, label: modeLabel(key) })),
];
const ORDERS = [
  { key: 'newest' as const, label: t('app:activity.history.newestFirst') },
  { key: 'oldest' as const, label: t('app:activity.history.oldestFirst') },
];

const MARGINS = { paddingHorizontal: 20 };

/** Every walk, run and ride that the phone's health store holds or is to get, whichever app wrote it. */
export function ActivityHistoryScreen() {
  const health = useAppleHealth();
  // Access has three states: null while it isn't known, then true or false.
  const { available, activityHistoryAccess: hasAccess } = health;
  // Access is part of the key, so granting it starts a fresh query instead of keeping the list
  // made without it. Nothing runs until the access is known.
  const history = useQuery({
    queryKey: [...queryKeys.activityHistory, hasAccess],
    async queryFn({ client, queryKey }) {
      // Looks up this query's own last result under the full key, so a list made under another
      // access state is never passed on. On a first read there is no data yet.
      const known = client.getQueryState<ActivityHistoryEntry[]>(queryKey);
      // Without access the list starts empty and holds just the waiting walks. The merged list is
      // what gets cached, so the data handed to the next read includes the walks that were waiting
      // then.
      return withWaitingWalks(hasAccess ? await readActivityHistory(known?.data, known?.dataUpdatedAt) : []);
    },
    enabled: available && hasAccess !== null,
    // A walk may have ended since.
    staleTime: 0,
  });
  const [filter, setFilter] = useState<ActivityFilter>('all');
  const [order, setOrder] = useState<ActivityOrder>('newest');
  const entries = history.data;
  // The empty fallback is inside the callback because a new array among the dependencies would
  // undo the memo on each render.
  const sections = useMemo(
    () => activityHistorySections(entries ?? [], filter, order),
    [entries, filter, order],
  );
  // Compared with false on purpose: while access is still null there is no offer, so it can't
  // flash up before the answer is in.
  const onConnect = hasAccess === false ? health.prepareActivityHistoryAccess : undefined;

  // The layout shows as busy only when there are entries to refresh; the first load is left to the
  // query state in the list. That one also asks for a store, because a disabled query stays
  // pending and would otherwise hide the message that there is no store.
  return (
    <ScreenLayout
      ambient="workouts"
      growContent
      busy={history.isFetching && entries !== undefined}
      onRefresh={history.refetch}
      header={(scroll) => (
        <BackTitleHeader scroll={scroll} title={t('app:activity.history.title')} home="/walk" />
      )}
      virtualizedList={(shell) => (
        <SectionList
          {...shell}
          contentContainerStyle={[shell.contentContainerStyle, MARGINS]}
          sections={sections}
          keyExtractor={({ id }) => id}
          className="flex-1"
          initialNumToRender={12}
          maxToRenderPerBatch={12}
          windowSize={5}
          scrollEventThrottle={16}
          showsVerticalScrollIndicator={false}
          stickySectionHeadersEnabled={false}
          ListHeaderComponent={
            <View className="gap-2 pt-1 pb-2">
              <Segmented options={FILTERS} value={filter} onSelect={setFilter} />
              <Segmented options={ORDERS} value={order} onSelect={setOrder} />
              {history.isRefetchError && <StaleNotice flush />}
            </View>
          }
          renderSectionHeader={({ section }) => (
            <SectionTitle large className="pt-4 pb-2">
              {monthLabel(section.startedAt)}
            </SectionTitle>
          )}
          renderItem={({ item }) => <ActivityRow entry={item} />}
          ItemSeparatorComponent={Gap}
          ListFooterComponent={
            onConnect && sections.length > 0 ? (
              <NoAccess busy={health.busy} onConnect={onConnect} />
            ) : undefined
          }
          ListEmptyComponent={
            <QueryState
              flush
              grow
              pending={available && history.isPending}
              error={history.isError}
              hasData={entries !== undefined}
            >
              <EmptyHistory
                available={available}
                busy={health.busy}
                filtered={entries !== undefined && entries.length > 0}
                onConnect={onConnect}
              />
            </QueryState>
          }
        />
      )}
    />
  );
}

/**
 * Defined outside the screen so that its identity is stable; a component created on each render
 * would make the separators mount anew.
 */
const Gap = () => <View className="h-2" />;

interface EmptyHistoryProps {
  /** The phone has a health store. */
  available: boolean;
  /**
   * Disables the connect button.
   */
  busy: boolean;
  /** There are activities, but none of the chosen kind. */
  filtered: boolean;
  /** Without it the app may look already. */
  onConnect?: () => void;
}

/**
 * The order of the checks decides the message. With three runs loaded and walks chosen, the list
 * is empty because of the filter, and that is said before anything about the store or its access.
 */
function EmptyHistory({ available, busy, filtered, onConnect }: EmptyHistoryProps) {
  if (filtered) {
    return (
      <StateMessage
        tone="empty"
        title={t('app:activity.history.filteredEmptyTitle')}
        body={t('app:activity.history.filteredEmptyBody')}
      />
    );
  }
  // Comes before the question of access, since without a store there is nothing to connect.
  if (!available) {
    return (
      <StateMessage
        tone="wait"
        title={t('app:activity.history.unavailableTitleLocal')}
        body={t('app:activity.history.unavailableBodyLocal')}
      />
    );
  }
  // A missing handler means that access isn't refused, so the history really is empty.
  if (!onConnect) {
    return (
      <StateMessage
        tone="empty"
        title={t('app:activity.history.emptyTitle')}
        body={t('app:activity.history.emptyBody')}
      />
    );
  }
  return <NoAccess busy={busy} onConnect={onConnect} />;
}

/**
 * The handler is required here, so callers must first check that there is one. The footer shows
 * this only with sections and the empty state only without, so the button and its test id appear
 * once.
 */
function NoAccess({ busy, onConnect }: Required<Pick<EmptyHistoryProps, 'busy' | 'onConnect'>>) {
  return (
    <StateMessage
      tone="needs-you"
      title={t('app:activity.history.noAccessTitle')}
      body={t('app:activity.history.noAccessBody')}
      actions={
        <Button
          variant="secondary"
          size="compact"
          className="self-center"
          disabled={busy}
          onPress={onConnect}
          testID="activity-history-connect"
        >
          {t('app:activity.history.connect')}
        </Button>
      }
    />
  );
}
