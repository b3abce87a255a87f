/*
 * Shows a country button and a number field as one pill, with the country sheet beside them. The
 * parent holds the phone: typing goes through `typedPhone`, picking a country through
 * `formatPhoneInput`, and both end in `onChange`. Kept here are only the focus, which colours the
 * border, and whether the sheet is open. The focus leaves the field before the sheet opens and
 * returns after a country was picked.
 */
import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { useRef, useState } from 'react';
import { TextInput, type TextInputInstance, View } from 'react-native';
import { countryOption, formatPhoneInput, type PhoneValue } from '@/domain/phone/phoneNumber';
import { typedPhone } from '@/domain/phone/phoneTyping';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE, LTR_TEXT_STYLE } from '@/ui/kit/direction';
import { Icon } from '@/ui/kit/icon';
import { textInputSizeStyle } from '@/ui/kit/input';
import { Pressable } from '@/ui/kit/press/pressable';
import { BidiText, FieldLabel } from '@/ui/kit/text/bidiText';
import { APP_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { useIsCramped } from '@/ui/kit/text/textScale';
import { PhoneCountrySheet } from './countrySheet';

const PLACEHOLDER = '050-000-0000';

interface PhoneNumberFieldProps {
  value: PhoneValue;
  /**
   * Gets country and number together, also when only one of them was edited, so the parent can
   * replace its value as a whole.
   */
  onChange: (value: PhoneValue) => void;
  invalid?: boolean;
  onFocus?: () => void;
  onBlur?: () => void;
}

export function PhoneNumberField({
  value,
  onChange,
  invalid = false,
  onFocus,
  onBlur,
}: PhoneNumberFieldProps) {
  // Needed to move the focus by hand: away before the sheet opens, and back once a country is
  // picked.
  const input = useRef<TextInputInstance>(null);
  const [focused, setFocused] = useState(false);
  const [choosesCountry, setChoosesCountry] = useState(false);
  // Where room is short the flag goes and the calling code stays, which is enough to tell what the
  // number is read by.
  const isCramped = useIsCramped();
  const { flag, name, callingCode } = countryOption(value.country);
  const label = t('ui:phone.label');
  return (
    <View className="gap-2">
      <FieldLabel>{label}</FieldLabel>
      <View
        {...LTR_ATTRIBUTE}
        style={LTR_LAYOUT_STYLE}
        className={cn(
          'h-input flex-row items-center rounded-full border bg-card',
          invalid ? 'border-destructive' : focused ? 'border-brand' : 'border-input-strong',
        )}
      >
        <Pressable
          testID="phone-country"
          role="button"
          aria-label={t('ui:phone.dialCodeA11y', { name, code: callingCode })}
          className="h-full flex-row items-center gap-1.5 ps-4 pe-3 active:opacity-60"
          onPress={() => {
            // Takes the keyboard away before the sheet comes up. If the field had the focus, this
            // also runs `onBlur`, so to the parent choosing a country looks like leaving the
            // field.
            input.current?.blur();
            setChoosesCountry(true);
          }}
        >
          {!isCramped && <Text className="text-lg">{flag}</Text>}
          <BidiText className="text-base">{`+${callingCode}`}</BidiText>
          <Icon as={CaretDownIcon} className="text-muted-foreground" />
        </Pressable>
        <View className="h-6 w-px bg-input-strong" />
        <TextInput
          ref={input}
          testID="phone-number"
          accessibilityLabel={label}
          autoFocus
          autoComplete="tel"
          textContentType="telephoneNumber"
          inputMode="tel"
          keyboardType="phone-pad"
          placeholder={PLACEHOLDER}
          placeholderTextColorClassName="accent-placeholder"
          cursorColorClassName="accent-brand"
          maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
          value={value.nationalNumber}
          onChangeText={(text) => onChange(typedPhone(value, text))}
          onFocus={() => {
            // The field's own state comes first, for the border, and then the parent's handler, if
            // there is one. An invalid number keeps its red border even with the focus.
            setFocused(true);
            onFocus?.();
          }}
          onBlur={() => {
            setFocused(false);
            onBlur?.();
          }}
          className="h-full min-w-0 flex-1 px-3 text-left font-sans text-foreground web:outline-none"
          style={[LTR_TEXT_STYLE, textInputSizeStyle()]}
        />
      </View>
      <PhoneCountrySheet
        open={choosesCountry}
        onClose={() => setChoosesCountry(false)}
        selected={value.country}
        onSelect={(country) => {
          // Closes the sheet in the same go as the change. `onClose` covers only closing without a
          // choice, which leaves the phone as it was and does not call the field back into focus.
          setChoosesCountry(false);
          // Reads the digits already typed by the rules of the picked country. The country handed
          // up is the one that comes back with the formatted number, not the picked one, so that
          // the two always belong together.
          const { nationalNumber, country: detected } = formatPhoneInput(value.nationalNumber, country);
          onChange({ country: detected, nationalNumber });
          // The sheet first gives the focus back to where it was.
          requestAnimationFrame(() => input.current?.focus());
        }}
      />
    </View>
  );
}
