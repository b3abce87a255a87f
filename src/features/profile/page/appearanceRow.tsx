/*
 * Draws the profile row that names the current theme preference and opens a sheet for changing it.
 * The preference itself lives in the theme provider, and only whether the sheet is open is kept
 * here. The row's value and the sheet's selection are both derived from that preference, so a
 * choice shows in both without further syncing.
 */
import { MoonIcon } from 'phosphor-react-native/src/icons/Moon';
import { PaletteIcon } from 'phosphor-react-native/src/icons/Palette';
import { SunIcon } from 'phosphor-react-native/src/icons/Sun';
import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { t } from '@/session/i18n/t';
import { ProfileNavRow } from '@/ui/chrome/profileNavRow';
import { FlatChoiceRow } from '@/ui/kit/choiceRow';
import { Segmented } from '@/ui/kit/segmented';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { usesAccessibilityLayout } from '@/ui/kit/text/fontScale';
import { useTextLayout } from '@/ui/kit/text/useTextLayout';
import { useTheme } from '@/ui/kit/theme/themeProvider';

/**
 * The labels are looked up once, when the module loads, not on each render. The order here is the
 * order on screen, and `as const` keeps the keys as literal types, so they can be passed on as a
 * theme preference.
 */
const APPEARANCE_OPTIONS = [
  { key: 'light', label: t('common:theme.light'), icon: SunIcon },
  { key: 'dark', label: t('common:theme.dark'), icon: MoonIcon },
  { key: 'system', label: t('common:theme.system') },
] as const;

/** Light, dark, or as the phone has it. */
export function AppearanceRow() {
  const { accessibilityLayout, layoutKey } = useTextLayout();
  const { fontScale } = useWindowDimensions();
  // Either source is enough to stack the choices: the app's own text layout or the font scale that
  // the window reports.
  const isStacked = accessibilityLayout || usesAccessibilityLayout(fontScale);
  const { pref, setPref } = useTheme();
  const [isOpen, setOpen] = useState(false);
  // Both layouts end here. A stacked row calls it only when it reports being selected, so a row
  // reporting the opposite changes nothing and leaves the sheet open.
  const choose = (key: typeof pref) => {
    setPref(key);
    setOpen(false);
  };
  return (
    <>
      <ProfileNavRow
        glyph={PaletteIcon}
        label={t('app:settings.appearance')}
        value={APPEARANCE_OPTIONS.find(({ key }) => key === pref)?.label}
        accessibilityLayout={isStacked}
        layoutKey={layoutKey}
        onPress={() => setOpen(true)}
        testID="profile-row-appearance"
      />
      <Sheet
        open={isOpen}
        onClose={() => setOpen(false)}
        title={t('app:settings.appearance')}
        initialSize="fit"
      >
        <View testID="appearance-sheet" className="gap-2">
          {isStacked ? (
            APPEARANCE_OPTIONS.map(({ key, label }) => (
              <FlatChoiceRow
                key={key}
                surface="sheet"
                label={label}
                selected={key === pref}
                onSelectedChange={(selected) => selected && choose(key)}
              />
            ))
          ) : (
            <Segmented options={APPEARANCE_OPTIONS} value={pref} onSelect={choose} />
          )}
        </View>
      </Sheet>
    </>
  );
}
