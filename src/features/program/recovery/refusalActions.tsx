/*
 * Shows the ways on after a refusal, from the surest to the most open: change the wishes, take a
 * preset that was found to fit, or talk it over in the chat. The first button needs no data, the
 * preset block waits for what useProgramRecovery finds, and the chat button depends on the reason.
 * Each of them just opens another route, so nothing is built or sent from here. The chat button is
 * a component of its own and can stand without the others.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';
import type { ProgramRefusalReason } from '@/contracts/training/generation';
import { programPresetCopy } from '@/domain/program/presets/presetCopy';
import { t } from '@/session/i18n/t';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';
import { PROGRAM_REFUSAL_REASONS_FOR_UMO, programRefusalDraft } from './refusalDraft';
import { useProgramRecovery } from './useProgramRecovery';

interface Refusal {
  reason: ProgramRefusalReason;
  failedChecks?: readonly string[];
}

/** The ways on when a programme can't be built as asked. */
export function ProgramRefusalActions({ reason, failedChecks }: Refusal) {
  const router = useRouter();
  // Undefined while the search runs or after it failed, null when no preset fits. The preset block
  // is left out in all these cases, so the first button must not depend on it.
  const { data: recovery } = useProgramRecovery();
  return (
    <View className="w-full gap-3">
      <Button
        variant="ink"
        testID="program-refusal-constraints"
        onPress={() => router.push('/program-presets')}
      >
        {t('training:programRecovery.edit')}
      </Button>
      {recovery && (
        <View className="gap-2">
          <Text className="text-center text-muted-foreground text-sm">
            {recovery.sessionMinutes <= recovery.originalMinutes
              ? t('training:programRecovery.sameTime', { amount: recovery.sessionMinutes })
              : t('training:programRecovery.longer', {
                  from: recovery.originalMinutes,
                  to: recovery.sessionMinutes,
                })}
          </Text>
          <Button
            variant="ink"
            testID="program-refusal-preset"
            onPress={() =>
              router.push({ pathname: '/program-preview', params: { split: recovery.split, demand: '0' } })
            }
          >
            {t('training:programRecovery.preview', { name: programPresetCopy(recovery.split).label })}
          </Button>
        </View>
      )}
      <ProgramRefusalAskUmo reason={reason} failedChecks={failedChecks} />
    </View>
  );
}

/** Opens the chat with a message that tells of the refusal; the trainee sends it, or not. */
export function ProgramRefusalAskUmo({ reason, failedChecks }: Refusal) {
  const router = useRouter();
  // A reason outside the list gives no button at all, since programRefusalDraft would have no
  // fitting words for it beyond the general ones.
  if (!PROGRAM_REFUSAL_REASONS_FOR_UMO.includes(reason)) return null;
  return (
    <Button
      variant="ghost"
      className="w-full"
      testID="program-refusal-ask-umo"
      onPress={() =>
        router.push({ pathname: '/chat', params: { draft: programRefusalDraft(reason, failedChecks) } })
      }
    >
      {t('today:suggestions.talkToUmo')}
    </Button>
  );
}
