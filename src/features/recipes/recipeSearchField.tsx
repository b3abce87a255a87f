/*
 * Draws the rounded search field, with an icon, the text input and a button that empties it. The
 * text lives with the parent: typing and clearing both go out through `onChange` and come back as
 * `value`. A press on the pill around the input moves the focus into it.
 */
import { MagnifyingGlassIcon } from 'phosphor-react-native/src/icons/MagnifyingGlass';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { useRef } from 'react';
import { TextInput, type TextInputInstance } from 'react-native';
import { t } from '@/session/i18n/t';
import { RTL_ATTRIBUTE, RTL_TEXT_STYLE } from '@/ui/kit/direction';
import { Icon } from '@/ui/kit/icon';
import { textInputSizeStyle } from '@/ui/kit/input';
import { Pressable } from '@/ui/kit/press/pressable';
import { APP_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';

/**
 * Used as a least height, so the field can still grow with larger text.
 */
export const SEARCH_FIELD_HEIGHT = 44;
/** The service's limit. */
const LONGEST_SEARCH = 60;

interface RecipeSearchFieldProps {
  /**
   * Has to follow `onChange`, or the input falls back to the old text. While it is '' the clear
   * button is left out.
   */
  value: string;
  /**
   * Called with the whole text at every change; nothing is delayed or trimmed here.
   */
  onChange: (text: string) => void;
}

export function RecipeSearchField({ value, onChange }: RecipeSearchFieldProps) {
  const field = useRef<TextInputInstance>(null);
  // The outer pressable isn't accessible itself, so a screen reader can reach the input and the
  // clear button one by one. `hitSlop` widens the touch area around the small clear icon.
  return (
    <Pressable
      accessible={false}
      className="min-w-0 flex-1 flex-row items-center gap-2 rounded-full border border-input-strong bg-card px-4"
      style={{ minHeight: SEARCH_FIELD_HEIGHT }}
      onPress={() => field.current?.focus()}
    >
      <Icon as={MagnifyingGlassIcon} preset="status" className="text-muted-foreground" />
      <TextInput
        {...RTL_ATTRIBUTE}
        ref={field}
        value={value}
        maxLength={LONGEST_SEARCH}
        placeholder={t('app:mealDiscovery.recommendations.searchPlaceholder')}
        returnKeyType="search"
        placeholderTextColorClassName="accent-placeholder"
        cursorColorClassName="accent-brand"
        maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
        className="min-w-0 flex-1 text-right font-sans text-foreground web:outline-none"
        style={[RTL_TEXT_STYLE, textInputSizeStyle()]}
        onChangeText={onChange}
      />
      {value !== '' && (
        <Pressable
          role="button"
          hitSlop={12}
          aria-label={t('common:actions.clearSearch')}
          onPress={() => onChange('')}
        >
          <Icon as={XIcon} preset="status" className="text-muted-foreground" />
        </Pressable>
      )}
    </Pressable>
  );
}
