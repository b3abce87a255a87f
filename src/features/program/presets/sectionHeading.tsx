import { View } from 'react-native';
import { Text } from '@/ui/kit/text/text';

/** Over one question of the page. */
export const ProgramSectionHeading = ({ title }: { title: string }) => (
  <View className="flex-row items-center gap-2.5 px-1">
    <Text role="heading" aria-level={2} className="font-sans-bold text-muted-foreground text-xs">
      {title}
    </Text>
    <View className="h-px flex-1 bg-border" />
  </View>
);
