/*
 * Shows a card with the answers that were not applied, each with its item, question and chosen
 * option, and one button to acknowledge them all. Without answers nothing is drawn, so a parent
 * can place it unconditionally. The card holds no state: it stays until the parent passes an empty
 * list.
 */
import { View } from 'react-native';
import type { UnappliedAnswer } from '@/domain/meals/amounts/corrections';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';
import { mealTitleMaxFontScale } from '@/ui/meal/mealPage';

interface MealPhotoAnswerRecoveryProps {
  /**
   * May name the same question more than once, so the place in the list is part of each key. An
   * answer without an item label shows just its prompt and option.
   */
  answers: readonly UnappliedAnswer[];
  /**
   * Disables the button, so that a second press can't acknowledge again while the parent is at
   * work.
   */
  busy: boolean;
  /**
   * Takes no argument: it stands for the whole list on show, not for a single answer.
   */
  onAcknowledge: () => void;
}

/** Hands answers back that came too late to be heeded. */
export const MealPhotoAnswerRecovery = ({ answers, busy, onAcknowledge }: MealPhotoAnswerRecoveryProps) =>
  answers.length > 0 && (
    <Card className="gap-3 p-4">
      <View className="gap-1">
        <Text
          role="heading"
          className="font-sans-semibold"
          maxFontSizeMultiplier={mealTitleMaxFontScale('base')}
        >
          {t('app:nutrition.photo.recoveryTitle')}
        </Text>
        <Text className="text-muted-foreground text-sm">{t('app:nutrition.photo.recoveryBody')}</Text>
      </View>
      {answers.map(({ questionId, prompt, option, itemLabel }, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the same question may have lost several answers.
        <View key={`${questionId} ${place}`}>
          {itemLabel && (
            <Text className="font-sans-medium text-sm" maxFontSizeMultiplier={mealTitleMaxFontScale('sm')}>
              {itemLabel}
            </Text>
          )}
          <Text selectable className="text-muted-foreground text-sm">
            {prompt}
          </Text>
          <Text selectable className="font-sans-semibold">
            {option}
          </Text>
        </View>
      ))}
      <Button variant="secondary" disabled={busy} onPress={onAcknowledge}>
        {t('app:nutrition.photo.recoveryAcknowledge')}
      </Button>
    </Card>
  );
