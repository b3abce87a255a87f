import { type Query, useIsFetching, useQueryClient } from '@tanstack/react-query';
import { ArrowClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowClockwise';
import type { ReactNode } from 'react';
import { Platform, View } from 'react-native';
import { t } from '@/session/i18n/t';
import { cn } from './classList';
import { Icon } from './icon';
import { LoadingSwap } from './loadingSwap';
import { Button } from './press/button';
import { Spinner } from './spinner';
import { StateMessage } from './stateMessage';
import { Text } from './text/text';

interface QueryStateProps {
  /** No answer yet. */
  pending: boolean;
  error: boolean;
  /** A refresh failed, and earlier data is still there. */
  refetchError?: boolean;
  hasData: boolean;
  availability?: 'unavailable';
  /** The caller sets the messages' side margins. */
  flush?: boolean;
  /** In the shape of what comes. */
  placeholder?: ReactNode;
  /** Fills the height that is left. */
  grow?: boolean;
  children: ReactNode;
}

/** The part of a screen that shows one query, in whatever state that is. Data once held stays in view. */
export function QueryState({
  pending,
  error,
  refetchError = false,
  hasData,
  availability,
  flush = false,
  placeholder,
  grow = false,
  children,
}: QueryStateProps) {
  const loading = pending && !hasData;
  if (error && !hasData) {
    return (
      <Message
        testID="query-state-error"
        flush={flush}
        title={t('ui:queryState.errorTitle')}
        body={t(IN_BROWSER ? 'ui:queryState.errorDetailBrowser' : 'ui:queryState.errorDetail')}
        actions={IN_BROWSER && <Retry />}
      />
    );
  }
  if (!loading && availability === 'unavailable') {
    return (
      <Message
        testID="query-state-unavailable"
        flush={flush}
        title={t('ui:queryState.unavailableTitle')}
        body=""
      />
    );
  }
  return (
    <View className={cn('gap-3', grow && 'grow')}>
      {refetchError && <StaleNotice flush={flush} />}
      <LoadingSwap
        fill
        loading={loading}
        skeleton={placeholder ?? <Waiting />}
        className={grow ? 'grow' : undefined}
      >
        {children}
      </LoadingSwap>
    </View>
  );
}

interface MessageProps {
  testID: string;
  flush: boolean;
  title: string;
  body: string;
  actions?: ReactNode;
}

const Message = ({ testID, flush, ...message }: MessageProps) => (
  <View testID={testID} className={cn('py-8', !flush && 'mx-5')}>
    <StateMessage {...message} layout="inline" tone="ours" />
  </View>
);

// A browser's page can't be pulled down to refresh.
const IN_BROWSER = Platform.OS === 'web';
const FAILED = { type: 'active', predicate: ({ state }: Query) => state.status === 'error' } as const;

function Retry() {
  const queries = useQueryClient();
  return (
    <Button
      variant="secondary"
      size="compact"
      className="self-center"
      loading={useIsFetching(FAILED) > 0}
      onPress={() => queries.refetchQueries(FAILED)}
    >
      {t('common:actions.retry')}
    </Button>
  );
}

const Waiting = () => (
  <View testID="query-state-loading" className="flex-1 items-center justify-center gap-3 py-12">
    <Spinner />
    <Text className="text-muted-foreground text-sm">{t('ui:queryState.loading')}</Text>
  </View>
);

/** Says that a refresh failed and the last data received is shown. */
export const StaleNotice = ({ flush = false }: { flush?: boolean }) => (
  <View
    testID="query-state-stale"
    className={cn(
      'flex-row items-center gap-2 border border-warning/20 bg-warning/10',
      flush ? 'rounded-2xl px-4 py-3' : 'mx-5 mt-3 rounded-xl px-3 py-2',
    )}
  >
    <Icon as={ArrowClockwiseIcon} size={14} className="text-warning" />
    <Text className="min-w-0 shrink text-muted-foreground text-xs">{t('ui:staleNotice')}</Text>
  </View>
);
