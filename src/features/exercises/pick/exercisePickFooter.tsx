/*
 * Draws the foot of a picker: what the picks come to and a note, above the button that confirms.
 * The remaining props go to the button as they are.
 */
import { View } from 'react-native';
import { cn } from '@/ui/kit/classList';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Skeleton } from '@/ui/kit/skeleton';
import { Text } from '@/ui/kit/text/text';

export interface ExercisePickFooterProps {
  /** What the picks come to; null while that is on its way. */
  tally?: string | null;
  note?: string;
  label: string;
  disabled: boolean;
  busy?: boolean;
  onPress: () => void;
}

/**
 * An undefined tally is left out, null shows a pulsing bar, and text is shown as it is. Without
 * tally and note the whole line is gone. A tally is centred only while no note stands beside it.
 */
export const ExercisePickFooter = ({ tally, note, ...button }: ExercisePickFooterProps) => (
  <View testID="program-builder-pick-basket" className="gap-2">
    {(tally !== undefined || note) && (
      <View className="flex-row flex-wrap items-center justify-center gap-x-2">
        {tally === null && <Skeleton pulse className="h-4 w-40" />}
        {tally && (
          <Text
            testID="program-builder-pick-tally"
            numberOfLines={2}
            className={cn('min-w-0 flex-1 text-muted-foreground text-sm', !note && 'text-center')}
          >
            {tally}
          </Text>
        )}
        {note && <Text className="text-muted-foreground text-sm">{note}</Text>}
      </View>
    )}
    <GlassPillButton {...button} testID="program-builder-add-picked" variant="activity" tone="brand" />
  </View>
);
