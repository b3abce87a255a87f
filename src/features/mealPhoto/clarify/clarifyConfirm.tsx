/*
 * Two ways to offer the trainee's own words: a small pencil button beside a confirm button, and a
 * full-width row for the end of a list. Neither holds state; they only report presses, and the
 * owner opens the text field.
 */
import { PencilSimpleIcon } from 'phosphor-react-native/src/icons/PencilSimple';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { Icon } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { Pressable } from '@/ui/kit/press/pressable';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';

interface ClarifyConfirmProps {
  /**
   * Only what the button says. The answer itself is not passed through here, so whoever supplies
   * the confirm callback has to know the value.
   */
  label: string;
  onConfirm: () => void;
  /** The trainee would rather say it in their own words. */
  onWrite: () => void;
}

export const ClarifyConfirm = ({ label, onConfirm, onWrite }: ClarifyConfirmProps) => (
  <View className="flex-row items-center gap-3">
    <View className="min-w-0 flex-1">
      <Button variant="secondary" testID="clarify-confirm" onPress={onConfirm}>
        {label}
      </Button>
    </View>
    <Pressable
      testID="clarify-write"
      role="button"
      aria-label={t('app:nutrition.photo.otherAnswerLabel')}
      onPress={onWrite}
      className="size-12 items-center justify-center rounded-full border border-input-strong active:opacity-60"
    >
      <Icon as={PencilSimpleIcon} preset="field" className="text-muted-foreground" />
    </Pressable>
  </View>
);

/**
 * Carries the same test id and spoken label as the pencil button above, so both are found and
 * announced alike.
 */
export const ClarifyOtherRow = ({ onPress }: { onPress: () => void }) => (
  <PressRow
    testID="clarify-write"
    accessibilityLabel={t('app:nutrition.photo.otherAnswerLabel')}
    className="min-h-12 flex-row items-center justify-center gap-2 rounded-2xl border border-input-strong"
    onPress={onPress}
  >
    <Icon as={PencilSimpleIcon} preset="compact" className="text-muted-foreground" />
    <Text className="text-muted-foreground text-sm">{t('app:nutrition.photo.otherAnswerLabel')}</Text>
  </PressRow>
);
