import { View } from 'react-native';
import { usePageHeading } from '@/ui/kit/headedPages';
import { Text } from '@/ui/kit/text/text';
import { useIsCramped } from '@/ui/kit/text/textScale';

interface StepHeadingProps {
  title: string;
  subtitle?: string;
}

/** The question of a step. */
export const StepHeading = ({ title, subtitle }: StepHeadingProps) => (
  <View className="mt-5 gap-2">
    <Text
      ref={usePageHeading()}
      variant="heading"
      className="text-3xl"
      // Large as it is, it leaves the room to what is asked.
      maxFontSizeMultiplier={useIsCramped() ? 1 : undefined}
    >
      {title}
    </Text>
    {subtitle ? (
      <Text className="max-w-onboarding-copy text-muted-foreground leading-relaxed">{subtitle}</Text>
    ) : null}
  </View>
);
