import { View } from 'react-native';
import { usePageHeading } from '@/ui/kit/headedPages';
import { Text } from '@/ui/kit/text/text';

interface StepHeadingProps {
  title: string;
  subtitle?: string;
}

/** The question of a step. */
export const StepHeading = ({ title, subtitle }: StepHeadingProps) => (
  <View className="mt-5 gap-2">
    <Text ref={usePageHeading()} variant="heading" className="text-3xl">
      {title}
    </Text>
    {subtitle ? (
      <Text className="max-w-onboarding-copy text-muted-foreground leading-relaxed">{subtitle}</Text>
    ) : null}
  </View>
);
