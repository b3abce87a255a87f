/*
 * Draws a pressable row with an icon, a label and at most one second line, which is either a
 * warning or the supporting text. The same choice feeds the spoken label, so what is read out
 * matches what is seen.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { usesAccessibilityLayout } from '../text/fontScale';
import { Text } from '../text/text';
import { useFontScale } from '../text/textScale';
import { Pressable } from './pressable';

interface ActionRowProps {
  icon: ReactNode;
  label: string;
  onPress: () => void;
  /**
   * Joined to the label for screen readers: "Export" with "As a file" is read as "Export, As a
   * file". An empty warning counts as none and lets this line show.
   */
  supporting?: string;
  /** Takes the place of the supporting line. */
  warning?: string;
  disabled?: boolean;
  /**
   * Also the stem of the warning's id, which by default is "action-row-warning".
   */
  testID?: string;
}

/** One thing to do, in a menu or among settings. */
export function ActionRow({
  icon,
  label,
  onPress,
  supporting,
  warning,
  disabled = false,
  testID = 'action-row',
}: ActionRowProps) {
  // In the accessibility layout the limits of one line for the label and two for the second text
  // are lifted, so large text wraps instead of being cut off.
  const wraps = usesAccessibilityLayout(useFontScale());
  const secondLine = { numberOfLines: wraps ? undefined : 2 };
  return (
    <Pressable
      analyticsKind="link"
      testID={testID}
      role="button"
      aria-label={[label, warning || supporting].filter(Boolean).join(', ')}
      aria-disabled={disabled}
      disabled={disabled}
      className="min-h-14 flex-row items-center gap-3 py-2 active:opacity-70"
      onPress={onPress}
    >
      {icon}
      <View className="min-w-0 flex-1">
        <Text variant="bodyStrong" numberOfLines={wraps ? undefined : 1}>
          {label}
        </Text>
        {warning ? (
          <Text
            {...secondLine}
            testID={`${testID}-warning`}
            role="alert"
            className="text-destructive text-sm"
          >
            {warning}
          </Text>
        ) : (
          supporting && (
            <Text {...secondLine} variant="muted">
              {supporting}
            </Text>
          )
        )}
      </View>
    </Pressable>
  );
}
