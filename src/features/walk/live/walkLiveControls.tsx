import { useLiveWalk, walkTerminal } from '@/domain/watch/liveWalk';
import { t } from '@/session/i18n/t';
import { Text } from '@/ui/kit/text/text';
import { useWalkDisconnected } from './useWalkPauseControl';

/** How a walk that a watch follows stands, in a line. */
export function WalkLiveControls() {
  const walk = useLiveWalk();
  const disconnected = useWalkDisconnected();
  if (!walk || walkTerminal(walk)) return null;
  if (disconnected) {
    return <Text className="text-center text-muted-foreground text-sm">{t('app:walk.noConnection')}</Text>;
  }
  // The pace stands among the figures.
  const line = walk.state === 'paused' ? t('common:states.paused') : ' ';
  return <Text className="text-center text-brand text-sm">{line}</Text>;
}
