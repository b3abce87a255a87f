import { useGlobalSearchParams, usePathname, useSegments } from 'expo-router';
import { describeDevRoute } from '@/domain/dev/routeFacts';
import { copyText } from '@/platform/browser';
import { t } from '@/session/i18n/t';
import { showToast } from '@/session/shell/toasts';
import { cardClassName } from '@/ui/kit/card';
import { notifySuccess, notifyWarning } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

export async function copyForDevelopers(text: string): Promise<void> {
  if (await copyText(text)) {
    notifySuccess();
    showToast(`Copied ${text}`);
  } else {
    notifyWarning();
    showToast('Clipboard unavailable', { tone: 'failure' });
  }
}

/** Where one is: the address, and the file that draws it. A press copies the address. */
export function DebugRouteInfo() {
  const { path, file } = describeDevRoute({
    pathname: usePathname(),
    params: useGlobalSearchParams(),
    segments: useSegments(),
  });
  return (
    <Pressable
      testID="debug-copy-route"
      role="button"
      aria-label={t('dev:route.copyPath')}
      onPress={() => copyForDevelopers(path)}
      className={cardClassName('default', 'gap-1 px-4 py-3 active:opacity-70')}
    >
      <Text className="text-muted-foreground text-xs">{t('dev:route.currentScreen')}</Text>
      <BidiText testID="debug-current-route" numberOfLines={1} className="font-sans-semibold">
        {path}
      </BidiText>
      <BidiText numberOfLines={1} className="text-muted-foreground text-xs">
        {file}
      </BidiText>
    </Pressable>
  );
}
