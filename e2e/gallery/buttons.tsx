/*
 * Lays out the kit's buttons for looking at: each variant at rest, with an icon and loading, then
 * the sizes, long labels and round glass buttons on the page and on a coloured ground. The
 * variants are read from the style table, while the sizes are listed by hand. Only the first
 * button changes when pressed; the others show one fixed state each.
 */
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { useState } from 'react';
import { View } from 'react-native';
import { Icon } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { type ButtonSize, type ButtonVariant, buttonTextVariants } from '@/ui/kit/press/buttonVariants';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GalleryPage, Specimen } from '../galleryPage';

/**
 * Taken from the style table, so a variant added there turns up here without a change.
 * `Object.keys` is typed as plain strings, hence the cast.
 */
const VARIANTS = Object.keys(buttonTextVariants) as ButtonVariant[];
/**
 * A new size has to be added here by hand. `icon` is left out because it is drawn separately
 * below, with an icon and no label.
 */
const SIZES: ButtonSize[] = ['default', 'handoffSecondary', 'compact', 'inline', 'text'];
const LABEL = 'שמירת האימון';
/**
 * Long, and mixed from Hebrew, a digit and a Latin word, so it tries both wrapping and the order
 * of mixed directions.
 */
const LONG_LABEL = 'התאמת התוכנית מחדש לפי 3 אימונים בשבוע ו-Deload';

/**
 * One element serves all the glass buttons, as React elements don't change and can be placed many
 * times.
 */
const close = <Icon as={XIcon} preset="navigation" />;
const nothing = () => {};

/** Works for a moment after each press. */
function Saving() {
  const [saving, setSaving] = useState(false);
  // Loading ends by itself a second and a half after the press, so the way there and back can be
  // seen again and again.
  const save = () => {
    setSaving(true);
    setTimeout(() => setSaving(false), 1500);
  };
  return (
    <Button onPress={save} loading={saving} testID="saving">
      {LABEL}
    </Button>
  );
}

/**
 * Among the sizes, `text` is drawn as `muted` and the rest as `secondary`. The glass buttons of
 * 24, 34, 44 and 60 carry their size in the label, so each can be found by name.
 */
export default function ButtonsPage() {
  return (
    <GalleryPage>
      <Specimen name="Button at work">
        <Saving />
      </Specimen>
      {VARIANTS.map((variant) => (
        <Specimen key={variant} name={`Button ${variant}`}>
          <Button variant={variant} onPress={nothing}>
            {LABEL}
          </Button>
          <View className="flex-row gap-3">
            <Button
              variant={variant}
              className="flex-1"
              icon={<Icon as={PlusIcon} weight="bold" preset="compact" />}
            >
              {LABEL}
            </Button>
            <Button variant={variant} className="flex-1" loading>
              {LABEL}
            </Button>
          </View>
        </Specimen>
      ))}
      <Specimen name="Button sizes" className="items-start gap-3">
        {SIZES.map((size) => (
          <Button key={size} variant={size === 'text' ? 'muted' : 'secondary'} size={size}>
            {LABEL}
          </Button>
        ))}
        <Button size="icon" icon={<Icon as={CaretRightIcon} className="text-foreground" />} />
        <Button icon={<Icon as={PlusIcon} weight="bold" preset="compact" />}>{LONG_LABEL}</Button>
        <Button>{LONG_LABEL}</Button>
      </Specimen>
      <Specimen name="GlassIconButton" className="flex-row items-center gap-4">
        {[24, 34, 44, 60].map((size) => (
          <GlassIconButton key={size} size={size} fallbackIcon={close} accessibilityLabel={`סגירה ${size}`} />
        ))}
        <GlassIconButton size={44} fallbackIcon={close} disabled />
      </Specimen>
      <Specimen
        name="GlassIconButton over media"
        className="flex-row gap-4 rounded-card bg-artwork-day-sky p-4"
      >
        <GlassIconButton size={44} fallbackIcon={close} surface="media" />
        <GlassIconButton size={44} fallbackIcon={close} surface="media-material" />
        <GlassIconButton size={44} fallbackIcon={close} glassTint="#c0151b" />
      </Specimen>
    </GalleryPage>
  );
}
