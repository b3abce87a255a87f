/*
 * Shows a short remark in a tinted box with a decorative mark, and gives the box the same words as
 * its spoken label.
 */
import { View } from 'react-native';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { Text } from '@/ui/kit/text/text';

interface FlowNoticeProps {
  /**
   * Has to be a plain string, because it serves both as the visible text and as the aria-label;
   * nested elements could not be read out that way.
   */
  children: string;
  className?: string;
  testID?: string;
}

/** A remark on the step as a whole. */
export const FlowNotice = ({ children, className, testID }: FlowNoticeProps) => (
  <View
    {...READ_AS_ONE}
    accessibilityLanguage="he"
    aria-label={children}
    testID={testID}
    className={cn(
      'flex-row items-start gap-2 rounded-panel border border-brand/18 bg-brand/8 px-3.5 py-2.5',
      className,
    )}
  >
    <Text {...DECORATIVE} className="text-brand text-sm">
      ◆
    </Text>
    <Text className="min-w-0 flex-1 text-xs">{children}</Text>
  </View>
);
