/*
 * Shows a centred title, a line of text and a single button in a layout without a header. The
 * Stack.Screen element draws nothing in this place and only hands the navigator a title.
 */
import { Stack, useRouter } from 'expo-router';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Text } from '@/ui/kit/text/text';

export function NotFoundScreen() {
  // The button replaces this screen with the root route instead of pushing one, so going back does
  // not lead here again.
  const router = useRouter();
  return (
    <>
      <Stack.Screen options={{ title: t('pages:notFound.screenTitle') }} />
      <ScreenLayout headerless growContent>
        <View className="flex-1 items-center justify-center gap-3 px-8">
          <Text variant="heading" className="text-center">
            {t('pages:notFound.title')}
          </Text>
          <Text variant="body" className="text-center text-muted-foreground">
            {t('pages:notFound.body')}
          </Text>
          <View className="mt-3">
            <GlassPillButton
              label={t('pages:notFound.home')}
              tone="brand"
              variant="activity"
              onPress={() => router.replace('/')}
            />
          </View>
        </View>
      </ScreenLayout>
    </>
  );
}
