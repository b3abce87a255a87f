/*
 * Lays out a pressable settings row: icon tile, label with an optional second line, optional value
 * and a caret. The texts shown are also joined into one accessibility label, so the row is read as
 * a whole. One flag switches between a single line of parts and a stacked layout, and it changes
 * widths, wrapping and the caret's place together.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import type { Key } from 'react';
import { View } from 'react-native';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Skeleton } from '@/ui/kit/skeleton';
import { APP_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';

/** The tile of a row's icon. */
export const SettingsIconTile = ({ as }: { as: Glyph }) => (
  <View className="size-10 items-center justify-center rounded-xl border border-border bg-group-card-2">
    <Icon as={as} preset="tab" />
  </View>
);

interface ProfileNavRowProps {
  label: string;
  /**
   * Undefined and empty differ: undefined lets the loading bar show, while an empty string means
   * there is nothing to come, so neither bar nor text appears.
   */
  supporting?: string;
  /** A bar stands where the supporting line will come. */
  supportingLoading?: boolean;
  /**
   * Left out when undefined or empty. It keeps to one line in both layouts, and its text growth is
   * capped.
   */
  value?: string;
  glyph: Glyph;
  /** Stacked, for very large text. */
  accessibilityLayout?: boolean;
  /**
   * Lets the supporting text run over several lines in the ordinary layout; the stacked one wraps
   * it regardless.
   */
  wrapSupporting?: boolean;
  /** A new key makes the row anew. */
  layoutKey?: Key;
  /**
   * The whole row is the press target, the caret and the value included.
   */
  onPress: () => void;
  testID?: string;
}

/** A row that leads to a page of the profile or the settings. */
export function ProfileNavRow({
  label,
  supporting,
  supportingLoading = false,
  value,
  glyph,
  accessibilityLayout = false,
  wrapSupporting = false,
  layoutKey,
  onPress,
  testID,
}: ProfileNavRowProps) {
  // The key sits on the outermost element, so a changed `layoutKey` unmounts the old row and
  // builds a new one, though the caller still renders the same component. In the spoken label,
  // missing and empty parts are dropped before joining: "Language", undefined and "English" become
  // "Language, English", with no stray comma.
  return (
    <PressRow
      key={layoutKey}
      accessibilityLabel={[label, supporting, value].filter(Boolean).join(', ')}
      className={cn('gap-3 px-4 py-3.5', accessibilityLayout ? 'items-start' : 'flex-row items-center')}
      onPress={onPress}
      testID={testID}
    >
      <View className="shrink-0" testID="profile-row-glyph">
        <SettingsIconTile as={glyph} />
      </View>
      <View className={accessibilityLayout ? 'w-full' : 'min-w-0 flex-1'}>
        <Text className="text-base leading-5">{label}</Text>
        {supporting === undefined && supportingLoading && (
          <View className="h-5.5 justify-center" testID="profile-row-supporting-skeleton">
            <Skeleton pulse className="h-3 w-3/5" />
          </View>
        )}
        {supporting !== undefined && supporting !== '' && (
          <Text
            numberOfLines={accessibilityLayout || wrapSupporting ? undefined : 1}
            className="text-muted-foreground text-row-subtitle"
          >
            {supporting}
          </Text>
        )}
      </View>
      {value !== undefined && value !== '' && (
        <Text
          numberOfLines={1}
          maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
          className={cn('text-muted-foreground text-sm', !accessibilityLayout && 'shrink-0')}
          testID="profile-row-value"
        >
          {value}
        </Text>
      )}
      <Icon
        as={CaretLeftIcon}
        size={18}
        className={cn('shrink-0 text-muted-foreground', accessibilityLayout && 'self-end')}
        testID="profile-row-chevron"
      />
    </PressRow>
  );
}
