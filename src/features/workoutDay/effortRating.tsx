/*
 * Shows a rating as bars, a word and a description, with a slider in an accordion beneath. The
 * rating belongs to the caller: the slider reports through `onChange`, and the new `value` then
 * redraws everything. `EffortWord` keeps just the previous step, which it needs to choose the
 * direction of its letters.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { Accordion } from '@/ui/chrome/accordion';
import { staggerDirection } from '@/ui/chrome/staggeredLetters';
import { StaggeredText } from '@/ui/chrome/staggeredText';
import { type EffortStep, effortStep } from '@/ui/effort/effortScale';
import { EffortSlider } from '@/ui/effort/effortSlider';
import { Text } from '@/ui/kit/text/text';
import { useBrandColor, useTraineeColor } from '@/ui/kit/theme/useColors';
import { EffortLadder } from './effortLadder';

interface EffortRatingProps {
  value: number | null;
  onChange: (step: number) => void;
  /** In place of the word while there is no rating. */
  unsetLabel: string;
  /** Whether it can be changed now. */
  open?: boolean;
}

/** How hard a workout felt: its word beside the bars, and the slider that sets it. */
export function EffortRating({ value, onChange, unsetLabel, open = true }: EffortRatingProps) {
  // Without a step no bar is lit, and `unsetLabel` and a translated hint stand in for the word and
  // the description.
  const step = effortStep(value);
  return (
    <View>
      <View className="flex-row items-center gap-4">
        <EffortLadder lit={step?.value ?? 0} edge={step?.edge ?? false} />
        <View className="min-w-0 flex-1">
          {step ? (
            <EffortWord step={step} />
          ) : (
            <Text numberOfLines={1} className="font-sans-bold text-effort-answer text-muted-foreground">
              {unsetLabel}
            </Text>
          )}
          <Text numberOfLines={1} className="text-effort-caption text-muted-foreground">
            {step?.description ?? t(open ? 'training:session.effortUnset' : 'training:session.effortClosed')}
          </Text>
        </View>
      </View>
      <Accordion open={open}>
        <View className="pt-4">
          <EffortSlider value={value} onChange={onChange} label={t('training:session.effortQuestion')} />
        </View>
      </Accordion>
    </View>
  );
}

/** The letters come from the side of the step that was left. */
function EffortWord({ step }: { step: EffortStep }) {
  // Lags one render behind `step`. Going from 2 to 3, the first render compares 2 with 3 and gets
  // the direction; the effect then stores 3.
  const [before, setBefore] = useState(step.value);
  // This has to run after the render: were it set earlier, both sides would be equal and the
  // direction lost.
  useEffect(() => setBefore(step.value), [step.value]);
  const lit = useBrandColor('umo-green');
  const edge = useTraineeColor('effort-edge');
  return (
    <StaggeredText
      text={step.word}
      direction={staggerDirection(before, step.value)}
      color={step.edge ? edge : lit}
      fontSize={24}
      lineHeight={27}
    />
  );
}
