import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { Text } from '@/ui/kit/text/text';

/** All that is left of an app that may no longer run. */
export const AppBlocked = ({ message }: { message: string }) => (
  <View testID="app-blocked" className="flex-1 items-center justify-center gap-3 bg-background px-8">
    <Text role="heading" aria-level={1} className="text-center font-sans-semibold text-2xl">
      {t('app:appBlock.title')}
    </Text>
    <Text className="text-center text-muted-foreground">{message}</Text>
  </View>
);
