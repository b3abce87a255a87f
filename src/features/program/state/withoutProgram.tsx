/*
 * Fills the programme's place on a tab. A safety hold comes before the programme's state and
 * leaves only the way to the chat; otherwise the state notice is shown, with the page's refresh as
 * its retry and the missing details as its other way on.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { SafetyHoldNotice } from '@/ui/kit/noticeBanner';
import { Button } from '@/ui/kit/press/button';
import { ProgramStateNotice } from './programStateNotice';
import type { ProgramPageModel } from './useProgramPage';

/** Stands on a tab in the programme's place: why there is none to show, and the way on. */
export function WithoutProgram({ page: { state, bootstrap, refresh } }: { page: ProgramPageModel }) {
  const router = useRouter();
  // Without bootstrap data there is no hold to see, so the state notice speaks for the loading or
  // the failure.
  if (bootstrap?.safetyHeld) {
    return (
      <View>
        <SafetyHoldNotice />
        <Button variant="ghost" onPress={() => router.push('/chat')}>
          {t('today:suggestions.talkToUmo')}
        </Button>
      </View>
    );
  }
  return (
    <View className="px-5 pb-8">
      <ProgramStateNotice
        state={state}
        onRetry={refresh}
        onAnswerMissing={() => router.push('/missing-details')}
      />
    </View>
  );
}
