import { WarningIcon } from 'phosphor-react-native/src/icons/Warning';
import { useState } from 'react';
import { View } from 'react-native';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import type { RowLocation } from '@/domain/workout/focus/locateRow';
import { t } from '@/session/i18n/t';
import { Icon } from '@/ui/kit/icon';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { Text } from '@/ui/kit/text/text';

const TITLES = {
  log: 'training:session.focus.writeFailedLog',
  edit: 'training:session.focus.writeFailedEdit',
  delete: 'training:session.focus.writeFailedDelete',
} as const;

export interface RefusedSets {
  /** What was to be done with the newest of them. */
  operation: keyof typeof TITLES;
  /** The newest; null once its exercise is gone. */
  at: RowLocation | null;
  count: number;
}

export const refusalTitle = ({ operation, count }: Pick<RefusedSets, 'operation' | 'count'>): string =>
  count > 1 ? t('training:session.focus.writeFailedMany', { count }) : t(TITLES[operation]);

export function refusalSubtitle({ at, count }: Pick<RefusedSets, 'at' | 'count'>): string | undefined {
  if (count > 1 || !at) return undefined;
  const { ordinal, lane, name } = at;
  const set =
    lane === 'prep' ? t('training:session.focus.prepOrdinal', { ordinal }) : SESSION_COPY.setOrdinal(ordinal);
  return `${name} · ${set}`;
}

interface FocusWriteFailureProps {
  /** The same object until something changes; null for none. */
  refused: RefusedSets | null;
  onDismiss: () => void;
  onRetry?: () => void;
}

/**
 * Sets that the service wouldn't take. Their values are back on their rows, whichever way the trainee goes on, unless their
 * exercise wasn't taken either.
 */
export function FocusWriteFailure({ refused, onDismiss, onRetry }: FocusWriteFailureProps) {
  // What it says stays while it closes.
  const [last, setLast] = useState<RefusedSets>({ operation: 'log', at: null, count: 1 });
  if (refused && refused !== last) setLast(refused);
  const ack = t('training:session.focus.writeFailedAck');
  return (
    <Sheet
      open={refused !== null}
      onClose={onDismiss}
      title={refusalTitle(last)}
      subtitle={refusalSubtitle(last)}
      titleIcon={<Icon as={WarningIcon} preset="status" weight="fill" className="text-destructive" />}
      initialSize="compact"
      footer={
        <View className="gap-2">
          {onRetry && (
            <GlassPillButton
              variant="activity"
              tone="ink"
              label={t('common:actions.retry')}
              testID="focus-write-failure-retry"
              onPress={onRetry}
            />
          )}
          <GlassPillButton
            variant="activity"
            label={ack}
            testID="focus-write-failure-ack"
            onPress={onDismiss}
          />
        </View>
      }
    >
      <Text testID="focus-write-failure" variant="muted" role="alert" aria-live="assertive">
        {t(last.at ? 'training:session.focus.writeFailedBody' : 'training:session.focus.writeFailedBodyGone')}
      </Text>
    </Sheet>
  );
}
