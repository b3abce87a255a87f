import { MagnifyingGlassIcon } from 'phosphor-react-native/src/icons/MagnifyingGlass';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { useRef } from 'react';
import { TextInput, type TextInputInstance } from 'react-native';
import { t } from '@/session/i18n/t';
import { Icon } from '@/ui/kit/icon';
import { textInputSizeStyle } from '@/ui/kit/input';
import { Pressable } from '@/ui/kit/pressable';

export const SEARCH_FIELD_HEIGHT = 44;
/** The service's limit. */
const LONGEST_SEARCH = 60;

interface RecipeSearchFieldProps {
  value: string;
  onChange: (text: string) => void;
}

export function RecipeSearchField({ value, onChange }: RecipeSearchFieldProps) {
  const field = useRef<TextInputInstance>(null);
  return (
    <Pressable
      accessible={false}
      className="min-w-0 flex-1 flex-row items-center gap-2 rounded-full border border-input-strong bg-card px-4"
      style={{ minHeight: SEARCH_FIELD_HEIGHT }}
      onPress={() => field.current?.focus()}
    >
      <Icon as={MagnifyingGlassIcon} preset="status" className="text-muted-foreground" />
      <TextInput
        ref={field}
        value={value}
        maxLength={LONGEST_SEARCH}
        placeholder={t('app:mealDiscovery.recommendations.searchPlaceholder')}
        returnKeyType="search"
        className="min-w-0 flex-1 font-sans text-foreground"
        style={textInputSizeStyle()}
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
