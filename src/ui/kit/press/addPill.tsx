/*
 * Draws a small pill with a glyph and a label, and wraps it in a pressable that adds touch
 * feedback. The face is separate and handles no press, so it can stand inside a larger pressable
 * without nesting one in another.
 */
import { PencilSimpleIcon } from 'phosphor-react-native/src/icons/PencilSimple';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { View } from 'react-native';
import { Icon } from '../icon';
import { APP_MAX_FONT_SCALE } from '../text/fontScale';
import { Text } from '../text/text';
import { impactLight } from './haptics';
import { Pressable } from './pressable';

interface AddPillFaceProps {
  label: string;
  /**
   * Changes the glyph only: a pencil for edit, a plus otherwise. The label does not follow it.
   */
  intent?: 'add' | 'edit';
}

interface AddPillProps extends AddPillFaceProps {
  /**
   * Falls back to the label; worth giving where a short label such as "Add" doesn't say what is
   * added.
   */
  accessibilityLabel?: string;
  onPress: () => void;
  testID?: string;
}

/** By itself it stands in what takes the press as a whole. */
export const AddPillFace = ({ label, intent = 'add' }: AddPillFaceProps) => (
  <View className="min-h-8 flex-row items-center gap-1.5 rounded-full border border-foreground/10 bg-card px-3">
    <Icon
      as={intent === 'edit' ? PencilSimpleIcon : PlusIcon}
      size={12}
      weight="bold"
      className="text-brand"
    />
    <Text
      maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
      className="font-sans-medium text-brand text-section-title"
    >
      {label}
    </Text>
  </View>
);

/** Adds to the card or section at whose end it stands, or changes it. */
export const AddPill = ({ label, accessibilityLabel = label, intent, onPress, testID }: AddPillProps) => (
  <Pressable
    testID={testID}
    role="button"
    aria-label={accessibilityLabel}
    hitSlop={8}
    className="active:opacity-70"
    onPress={() => {
      // Comes first, so that slow work or an error in the handler can't hold back the feedback.
      impactLight();
      onPress();
    }}
  >
    <AddPillFace label={label} intent={intent} />
  </Pressable>
);
