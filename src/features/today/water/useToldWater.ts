import { useNavigation } from 'expo-router';
import { useWater, type Water } from '@/domain/today/water/useWater';
import { t } from '@/session/i18n/t';
import { showToast } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';

/** Today's water. Of an entry that doesn't come through, the trainee hears here, or wherever they are by then. */
export function useToldWater(openWater: () => void): Water {
  const water = useWater();
  const navigation = useNavigation();
  const { isSessionCurrent, sessionGeneration } = useSession();
  const told = async (sending: Promise<boolean>) => {
    if (await sending) return true;
    if (!isSessionCurrent(sessionGeneration)) return false;
    if (navigation.isFocused()) openWater();
    else showToast(t('today:water.error'), { tone: 'failure' });
    return false;
  };
  return {
    ...water,
    addWater: (amountMl) => told(water.addWater(amountMl)),
    retry: () => told(water.retry()),
  };
}
