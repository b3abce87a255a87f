/*
 * Draws the sheet in which one amount of water is put together and sent. The amount lives in the
 * editor handed in: presets replace it through select, the pad changes it through key, and the
 * confirm key calls submit. Every render reads it back from there, so the big number, the marked
 * preset and the label of the confirm key agree. Presets and pad lock while an entry is being
 * saved or has failed; what is left then is cancelling and, after a failure, the confirm key as a
 * retry.
 */
import { BackspaceIcon } from 'phosphor-react-native/src/icons/Backspace';
import { BeerBottleIcon } from 'phosphor-react-native/src/icons/BeerBottle';
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { CoffeeIcon } from 'phosphor-react-native/src/icons/Coffee';
import { PintGlassIcon } from 'phosphor-react-native/src/icons/PintGlass';
import type { ReactNode } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';
import { WATER_ENTRY_MAX_ML } from '@/contracts/today/limits';
import type { WaterEditor } from '@/domain/today/water/useWaterEditor';
import { WATER_PRESETS } from '@/domain/today/water/waterWords';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE, LTR_TEXT_STYLE } from '@/ui/kit/direction';
import { Icon, type IconProps } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { selectionTick } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Spinner } from '@/ui/kit/spinner';
import { AnimatedNumber } from '@/ui/kit/text/animatedNumber';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';

/** From this text scale on, big figures and rows of buttons need other room. */
export const STACKED_FONT_SCALE = 1.2;

/** In a lower window everything stands closer, so that the key which confirms stays in sight. */
const ROOMY_HEIGHT = 740;

interface WaterEntrySheetProps {
  /**
   * Owns the amount. The sheet and its presets read it and pass presses on, and keep no copy.
   */
  editor: WaterEditor;
  open: boolean;
  /**
   * An entry is on its way: the confirm key shows a spinner and takes no press, so the same amount
   * isn't sent twice.
   */
  saving: boolean;
  /** The last entry hasn't come through. */
  failed: boolean;
}

/** Takes one amount of water: by what one drinks from, or by number. */
export function WaterEntrySheet({ editor, open, saving, failed }: WaterEntrySheetProps) {
  const { amount, valid, close, key, submit } = editor;
  // A failed entry locks the presets, digits and backspace too, so the amount on show stays the
  // one that the retry is about. The confirm key has its own condition, because it has to work
  // after a failure even when valid is false.
  const inert = saving || failed;
  // At a text scale of 1.3, for one, the amount gets smaller and the presets leave their shared
  // row for one that scrolls sideways.
  const isLarge = useFontScale() > STACKED_FONT_SCALE;
  // Comes from a hook, so turning the device or resizing the window lays the keys out anew. A
  // window 700 high counts as low, one of 740 doesn't.
  const isLow = useWindowDimensions().height < ROOMY_HEIGHT;
  // A failure goes before the limit, and the limit is named only above the maximum, not at it.
  // With neither, a single space keeps the line's height, so the presets and keys below don't jump
  // when a message comes.
  const notice = failed
    ? t('today:water.error')
    : amount > WATER_ENTRY_MAX_ML
      ? t('today:water.limit', { amount: fmt(WATER_ENTRY_MAX_ML) })
      : ' ';
  // The label does three jobs: React's key, the text on the key and the value given to the editor.
  // The text may grow to 1.4 times at most, as the keys have a fixed height.
  const digit = (label: string) => (
    <PadKey key={label} label={label} low={isLow} disabled={inert} onPress={() => key(label)}>
      <Text maxFontSizeMultiplier={1.4} className="font-sans-medium text-2xl text-water-ink">
        {label}
      </Text>
    </PadKey>
  );
  // Presets and pad are laid out left to right whatever the language, so 7, 8 and 9 keep their
  // places where text runs the other way. Cancel replaces the sheet's own close button, and both
  // it and a dismissal go through the editor's close.
  return (
    <Sheet
      open={open}
      onClose={close}
      title={t('today:water.title')}
      headerAlign="center"
      initialSize="fit"
      showClose={false}
      surfaceClassName="bg-water-surface"
      bodyBleed
      titleAction={
        <Button variant="muted" size="compact" onPress={close}>
          {t('common:actions.cancel')}
        </Button>
      }
    >
      <SheetScrollView showsVerticalScrollIndicator={false}>
        <View className="items-center">
          <AnimatedNumber
            testID="water-selected-amount"
            value={amount}
            accessibilityLabel={t('today:water.volume', { amount })}
            className={cn(
              'font-sans-bold text-water-ink',
              isLarge || isLow ? 'text-4xl' : 'text-water-amount',
            )}
          />
          <Text className="text-base text-water-ink/70">{t('today:water.ml')}</Text>
          <Text
            aria-live="polite"
            className={cn('mt-1 px-6 text-center text-sm', failed ? 'text-destructive' : 'text-water-ink')}
          >
            {notice}
          </Text>
        </View>
        <WaterPresets editor={editor} disabled={inert} scrolls={isLarge} />
        <View {...LTR_ATTRIBUTE} className="gap-1.5 px-5 pt-4" style={LTR_LAYOUT_STYLE}>
          <View className="flex-row gap-1.5">{['7', '8', '9'].map(digit)}</View>
          <View className="flex-row gap-1.5">{['4', '5', '6'].map(digit)}</View>
          <View className="flex-row gap-1.5">{['1', '2', '3'].map(digit)}</View>
          <View className="flex-row gap-1.5">
            <PadKey
              label={t('today:water.backspace')}
              low={isLow}
              disabled={inert}
              onPress={() => key('backspace')}
            >
              <Icon as={BackspaceIcon} size={24} className="text-water-ink" />
            </PadKey>
            {digit('0')}
            <PadKey
              testID="water-confirm"
              label={failed ? t('common:actions.retry') : t('today:water.add', { amount })}
              low={isLow}
              disabled={saving || !(failed || valid)}
              filled
              onPress={submit}
            >
              {saving ? (
                <Spinner className="text-water-surface" />
              ) : (
                <Icon as={CheckIcon} size={24} weight="bold" className="text-water-surface" />
              )}
            </PadKey>
          </View>
        </View>
      </SheetScrollView>
    </Sheet>
  );
}

interface PadKeyProps {
  /**
   * Read out by a screen reader in place of the children, which may be a bare icon.
   */
  label: string;
  /**
   * Picks the key's height: h-11 in a low window, h-14 otherwise.
   */
  low: boolean;
  disabled: boolean;
  filled?: boolean;
  testID?: string;
  onPress: () => void;
  children: ReactNode;
}

const PadKey = ({ label, low, disabled, filled = false, testID, onPress, children }: PadKeyProps) => (
  <Pressable
    testID={testID}
    role="button"
    aria-label={label}
    disabled={disabled}
    className={cn(
      'flex-1 items-center justify-center rounded-2xl active:opacity-60',
      low ? 'h-11' : 'h-14',
      filled ? 'bg-water-ink' : 'bg-water-ink/8',
      disabled && 'opacity-40',
    )}
    onPress={() => {
      // The tick goes first, so the press is felt whatever the handler goes on to do.
      selectionTick();
      onPress();
    }}
  >
    {children}
  </Pressable>
);

/** What holds so much. */
const vesselOf = (amountMl: number): IconProps['as'] => {
  // A bound belongs to the larger vessel: 249 gives the cup, 250 and 499 the glass, 500 the
  // bottle.
  if (amountMl < 250) return CoffeeIcon;
  return amountMl < 500 ? PintGlassIcon : BeerBottleIcon;
};

interface WaterPresetsProps {
  editor: WaterEditor;
  disabled: boolean;
  /**
   * Presets get a fixed width in a scrolling row, where flex-1 would have no set width to share
   * out.
   */
  scrolls: boolean;
}

function WaterPresets({ editor: { amount, select }, disabled, scrolls }: WaterPresetsProps) {
  const presets = WATER_PRESETS.map((preset) => {
    // Compared with the amount itself and not remembered as a choice: typing a preset's number on
    // the pad marks it as well, and one more digit takes the mark away.
    const isChosen = preset === amount;
    return (
      <Pressable
        key={preset}
        testID={`water-preset-${preset}`}
        role="button"
        aria-label={t(isChosen ? 'today:water.selectedPreset' : 'today:water.preset', { amount: preset })}
        disabled={disabled}
        className={cn(
          'items-center gap-1 px-0.5 active:opacity-60',
          scrolls ? 'w-20' : 'flex-1',
          disabled && 'opacity-40',
        )}
        onPress={() => {
          selectionTick();
          select(preset);
        }}
      >
        <View
          className={cn(
            'aspect-square w-full max-w-15 items-center justify-center rounded-full border-2 bg-water-ink/8',
            isChosen ? 'border-water-ink' : 'border-transparent',
          )}
        >
          <Icon as={vesselOf(preset)} size={28} className="text-water-ink" />
        </View>
        <Text
          maxFontSizeMultiplier={1.4}
          className={cn('text-sm text-water-ink', isChosen && 'font-sans-bold')}
          style={LTR_TEXT_STYLE}
        >
          {preset}
        </Text>
      </Pressable>
    );
  });
  return (
    <View {...LTR_ATTRIBUTE} className="pt-3" style={LTR_LAYOUT_STYLE}>
      {scrolls ? (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerClassName="px-5">
          {presets}
        </ScrollView>
      ) : (
        <View className="flex-row px-4">{presets}</View>
      )}
    </View>
  );
}
