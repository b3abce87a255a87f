import { useLiveWalk, walkTerminal } from '@/domain/watch/liveWalk';
import { formatPace } from '@/session/format';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { NumericText } from '@/ui/kit/text/bidiText';
import { useWalkDisconnected } from './useWalkPauseControl';

/** How a walk that a watch follows stands, in a line. */
export function WalkLiveControls() {
  const walk = useLiveWalk();
  const disconnected = useWalkDisconnected();
  if (!walk || walkTerminal(walk)) return null;
  const paused = !disconnected && walk.state === 'paused';
  const pace = walk.paceSecondsPerKm;
  const line = disconnected
    ? t('app:walk.noConnection')
    : paused
      ? t('common:states.paused')
      : pace !== null && `${formatPace(pace)} ${t('app:walk.paceShort')}`;
  return (
    line && (
      <NumericText className={cn('text-center text-sm', paused ? 'text-brand' : 'text-muted-foreground')}>
        {line}
      </NumericText>
    )
  );
}
