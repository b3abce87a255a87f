/*
 * Shows a searchable list of countries with their calling codes as a sheet with radio rows. The
 * search text lives in the sheet because the input in its header and the list below both need it.
 * The list filters all options by that text and draws them at a lower priority than the typing. A
 * press on a row only reports the country code; closing the sheet and storing the choice are left
 * to the owner.
 */
import type { CountryCode } from 'libphonenumber-js/min';
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { useDeferredValue, useState } from 'react';
import { View } from 'react-native';
import { type CountryOption, filterCountryOptions, listCountryOptions } from '@/domain/phone/phoneNumber';
import { t } from '@/session/i18n/t';
import { Icon } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/press/pressable';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetInput } from '@/ui/kit/sheets/sheetInput';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

/**
 * How many rows the very first render of the list draws.
 */
const FIRST_ROWS = 16;

interface PhoneCountrySheetProps {
  open: boolean;
  onClose: () => void;
  selected: CountryCode;
  onSelect: (country: CountryCode) => void;
}

export function PhoneCountrySheet({ open, onClose, selected, onSelect }: PhoneCountrySheetProps) {
  const [search, setSearch] = useState('');
  return (
    <Sheet
      open={open}
      onClose={onClose}
      // It always opens with the whole list.
      onDismissed={() => setSearch('')}
      title={t('ui:phone.countryTitle')}
      initialSize="large"
      accessory={
        <SheetInput
          value={search}
          onChangeText={setSearch}
          placeholder={t('ui:phone.countrySearch')}
          accessibilityLabel={t('ui:phone.countrySearch')}
          autoCorrect={false}
        />
      }
    >
      <CountryList search={search} selected={selected} onSelect={onSelect} />
    </Sheet>
  );
}

/**
 * Borrows the two props from the sheet, so their types can't drift apart.
 */
type CountryListProps = Pick<PhoneCountrySheetProps, 'selected' | 'onSelect'> & { search: string };

function CountryList({ search, selected, onSelect }: CountryListProps) {
  // Recomputed on every render, so an empty search also passes through the filter.
  const found = filterCountryOptions(listCountryOptions(), search);
  // The sheet comes up with what it can show, and the rest follows.
  const countries = useDeferredValue(found, found.slice(0, FIRST_ROWS));
  return (
    <SheetScrollView>
      {countries.length === 0 && (
        <Text className="py-8 text-center text-muted-foreground">{t('ui:phone.countryEmpty')}</Text>
      )}
      <View role="radiogroup" aria-label={t('ui:phone.countryTitle')}>
        {countries.map((country) => (
          <CountryRow
            key={country.code}
            country={country}
            selected={country.code === selected}
            onSelect={onSelect}
          />
        ))}
      </View>
    </SheetScrollView>
  );
}

interface CountryRowProps {
  country: CountryOption;
  selected: boolean;
  onSelect: (country: CountryCode) => void;
}

/**
 * The row keeps no selection of its own; the check mark and aria-checked both follow the selected
 * prop. The calling code gets its plus sign here and is set as bidirectional text, which matters
 * beside a name written from right to left.
 */
const CountryRow = ({ country, selected, onSelect }: CountryRowProps) => (
  <Pressable
    analyticsId="phone-country-option"
    role="radio"
    aria-checked={selected}
    className="h-13 flex-row items-center gap-3 rounded-xl px-2 active:bg-muted"
    onPress={() => onSelect(country.code)}
  >
    <Text className="text-xl">{country.flag}</Text>
    <Text numberOfLines={1} className="min-w-0 flex-1">
      {country.name}
    </Text>
    {selected && <Icon as={CheckIcon} preset="field" weight="bold" />}
    <BidiText className="text-muted-foreground">{`+${country.callingCode}`}</BidiText>
  </Pressable>
);
