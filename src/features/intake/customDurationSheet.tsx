/*
 * Lets the trainee choose a session length with a stepper in a sheet, and shows a note that
 * follows the chosen number. The draft lives in local state and leaves only through `onConfirm`;
 * closing reports no number. The caller owns `open`, so it decides when the sheet goes away, after
 * a confirm too.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { SESSION_LENGTH } from '@/contracts/intake/limits';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { Stepper } from '@/ui/kit/stepper';
import { NumericText } from '@/ui/kit/text/bidiText';

/** In minutes. */
const FIRST_OFFER = 50;
/**
 * Both bounds belong to the lower band: 30 is short, 31 to 55 medium, 56 and up long.
 */
const SHORT_MAX = 30;
const MEDIUM_MAX = 55;

/** What the coach makes of a session's length. */
function umoDurationNote(minutes: number): string {
  if (minutes <= SHORT_MAX) return t('app:durationNote.short', { minutes });
  return minutes <= MEDIUM_MAX
    ? t('app:durationNote.medium', { minutes })
    : t('app:durationNote.long', { minutes });
}

interface CustomDurationSheetProps {
  open: boolean;
  /**
   * Without it the draft starts at 50, which gets the medium note.
   */
  initialMinutes?: number;
  onClose: () => void;
  /** Leaves the sheet open. */
  onConfirm: (minutes: number) => void;
}

export function CustomDurationSheet({ open, initialMinutes, onClose, onConfirm }: CustomDurationSheetProps) {
  // The same limits bound the stepper and fill the legend below it, so the two cannot disagree.
  const { min, max, step } = SESSION_LENGTH;
  const start = initialMinutes ?? FIRST_OFFER;
  const [minutes, setMinutes] = useState(start);
  // Every opening starts from the caller's value; a sheet on its way out keeps the last one.
  const [begun, setBegun] = useState({ open, start });
  // State is set during render, so React renders again before the children see the old number.
  // `begun` has to be updated in the same pass, or the condition would stay true and loop. A
  // changed start while the sheet is open also replaces the draft.
  if (open !== begun.open || start !== begun.start) {
    setBegun({ open, start });
    // With 50 as the start, a draft of 60 stays 60 while closing and is 50 at the next opening.
    if (open) setMinutes(start);
  }
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={t('onboarding:customDuration.title')}
      subtitle={t('onboarding:customDuration.subtitle')}
      initialSize="fit"
      footer={
        <GlassPillButton
          variant="activity"
          tone="ink"
          testID="custom-duration-confirm"
          label={t('onboarding:customDuration.confirm', { minutes })}
          onPress={() => onConfirm(minutes)}
        />
      }
    >
      <View className="gap-4">
        <Card className="gap-4 p-4">
          <Stepper
            testID="custom-duration"
            value={minutes}
            onValueChange={setMinutes}
            min={min}
            max={max}
            step={step}
            label={t('onboarding:customDuration.minutesLabel')}
            decrementAccessibilityLabel={t('onboarding:customDuration.decrement')}
            incrementAccessibilityLabel={t('onboarding:customDuration.increment')}
          />
        </Card>
        <View className="flex-row justify-between px-1">
          {[
            t('onboarding:customDuration.min', { minutes: min }),
            t('onboarding:customDuration.step', { minutes: step }),
            t('onboarding:customDuration.max', { minutes: max }),
          ].map((legend) => (
            <NumericText key={legend} className="text-muted-foreground text-xs">
              {legend}
            </NumericText>
          ))}
        </View>
        <View className="rounded-notice bg-brand/8 px-4 py-3">
          <NumericText className="text-sm">
            {t('onboarding:customDuration.umoSuggests', { note: umoDurationNote(minutes) })}
          </NumericText>
        </View>
      </View>
    </Sheet>
  );
}
