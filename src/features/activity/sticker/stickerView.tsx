/*
 * Draws a sticker in one of its looks. A table maps each look to a function from the model to its
 * content, and the outer view gives them all the same width and direction and carries the ref by
 * which the picture is taken. The looks share a few small parts for white text, a figure with its
 * label, and the brand mark. Most looks rely on the model having listed them only where their data
 * exists.
 */
import type { ReactNode, Ref } from 'react';
import { View, type ViewInstance } from 'react-native';
import { t } from '@/session/i18n/t';
import { UmoWordmark } from '@/ui/chrome/umoWordmark';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE, RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '@/ui/kit/direction';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text, type TextProps } from '@/ui/kit/text/text';
import { RouteDrawing } from './routeDrawing';
import type { StickerFigure, StickerLook, StickerModel } from './stickerModel';

/**
 * Fixed, so the picture doesn't depend on the phone. The widest route drawing, 220, has to fit
 * inside it together with the padding.
 */
const WIDTH = 252;

/** White on a photo of any kind: only so much shadow as a bright sky needs. */
const INK = {
  color: '#fff',
  textShadowColor: 'rgba(0, 0, 0, 0.6)',
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 8,
} as const;

/** A picture has its size whatever the trainee's own text size. */
const Word = ({ style, ...rest }: TextProps) => (
  <Text {...rest} maxFontSizeMultiplier={1} style={[INK, style]} />
);
/**
 * For the figures themselves, which are numbers and signs such as 11:58 amid right-to-left text.
 * The caller's style comes after INK here and in Word, so it can override it.
 */
const Value = ({ style, ...rest }: TextProps) => (
  <BidiText {...rest} maxFontSizeMultiplier={1} style={[INK, style]} />
);

/**
 * Distance and rate may be null and drop out; the duration is always there, so the list is never
 * empty.
 */
const figuresOf = ({ distance, rate, duration }: StickerModel): StickerFigure[] =>
  [distance, rate, duration].filter((figure) => figure !== null);

interface StackedProps {
  figure: StickerFigure;
  size?: number;
  centred?: boolean;
}

/**
 * The line height follows the size, 40 for the usual 34 and 32 for the 26 of the side look. A
 * figure with an empty unit, such as a speed, gets no unit text, so no gap is left beside its
 * value.
 */
const Stacked = ({ figure, size = 34, centred = false }: StackedProps) => (
  <View className={centred ? 'items-center' : 'items-start'}>
    <Word className="font-sans-medium text-sm">{figure.label}</Word>
    <View className="flex-row items-baseline gap-1.5">
      <Value className="font-sans-bold" style={{ fontSize: size, lineHeight: size + 6 }}>
        {figure.value}
      </Value>
      {figure.unit !== '' && <Word className="font-sans-semibold text-base">{figure.unit}</Word>}
    </View>
  </View>
);

const MARK_HEIGHT = 22;

/**
 * Laid out left to right although the sticker around it runs the other way, so that the wordmark
 * stays to the left of the initial.
 */
const Mark = () => (
  <View {...LTR_ATTRIBUTE} className="flex-row items-center gap-1.5" style={LTR_LAYOUT_STYLE}>
    <UmoWordmark height={MARK_HEIGHT} color={INK.color} />
    <Word className="font-sans-bold text-xl">{t('app:settings.brandInitial')}</Word>
  </View>
);

/**
 * Typed as a Record over StickerLook, so a new look doesn't compile until it is drawn here.
 * RouteDrawing gets the whole model spread into it but uses only the route and its aspect; width
 * and height are the box it may fill.
 */
const LOOKS: Record<StickerLook, (model: StickerModel) => ReactNode> = {
  // The one look offered for every activity, so it has to check for itself whether there is a
  // route.
  all: (model) => (
    <View className="items-center gap-3">
      {figuresOf(model).map((figure) => (
        <Stacked key={figure.label} figure={figure} centred />
      ))}
      {model.route.length > 0 && <RouteDrawing {...model} width={180} height={110} />}
      <Mark />
    </View>
  ),
  side: (model) => (
    <View className="flex-row items-center justify-between gap-4">
      <View className="gap-3">
        {figuresOf(model).map((figure) => (
          <Stacked key={figure.label} figure={figure} size={26} />
        ))}
        <Mark />
      </View>
      <View className="shrink-0">
        <RouteDrawing {...model} width={96} height={220} />
      </View>
    </View>
  ),
  // The values stand without a unit here, so rowLabel is used, which names the unit for distance
  // and pace.
  table: (model) => (
    <View className="gap-2">
      {figuresOf(model).map(({ rowLabel, value }) => (
        <View
          key={rowLabel}
          className="flex-row items-baseline justify-between border-b pb-1.5"
          style={{ borderColor: INK.color }}
        >
          <Word className="font-sans-medium text-base">{rowLabel}</Word>
          <Value className="font-sans-bold text-2xl">{value}</Value>
        </View>
      ))}
      <View className="items-end pt-1">
        <Mark />
      </View>
    </View>
  ),
  // Offered only with a distance; the optional chaining is there because the model's type allows
  // null. A speed has an empty unit, so its label is shown in its place to say what the number is.
  big: ({ distance, rate, duration }) => (
    <View className="items-center">
      <Value className="font-sans-bold" style={{ fontSize: 92, lineHeight: 100 }}>
        {distance?.value}
      </Value>
      <Word className="font-sans-bold text-2xl">{distance?.unit}</Word>
      <View className="flex-row items-center gap-3 pt-3">
        {[duration, rate].map(
          (figure) =>
            figure && (
              <View key={figure.label} className="flex-row items-baseline gap-1">
                <Value className="font-sans-semibold text-lg">{figure.value}</Value>
                <Word className="text-sm">{figure.unit || figure.label}</Word>
              </View>
            ),
        )}
      </View>
      <View className="pt-4">
        <Mark />
      </View>
    </View>
  ),
  route: (model) => (
    <View className="items-center gap-4">
      <RouteDrawing {...model} width={220} height={300} />
      <Mark />
    </View>
  ),
};

/**
 * The ref reaches the outermost view, which is the one made into a picture. That view has
 * collapsable off, since Android may otherwise flatten a view that only does layout, and there
 * would be nothing native to capture.
 */
interface StickerViewProps {
  model: StickerModel;
  look: StickerLook;
  ref?: Ref<ViewInstance>;
}

/** One look of a sticker, on a clear ground: it is taken as it stands here. */
export const StickerView = ({ model, look, ref }: StickerViewProps) => (
  <View
    {...RTL_ATTRIBUTE}
    ref={ref}
    collapsable={false}
    className="p-2"
    style={[RTL_ROOT_STYLE, { width: WIDTH }]}
  >
    {LOOKS[look](model)}
  </View>
);
