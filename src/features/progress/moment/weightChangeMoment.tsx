/*
 * Opens a sheet after a weight change and presents the difference as a large figure, followed by
 * the two weights, a title and notes that enter one by one over a landscape. A nullable change
 * controls the sheet; its last value is kept so the content does not vanish while the sheet
 * closes. The tone of the change picks the figure's colours and decides whether confetti and a
 * haptic follow. The reduced motion setting stills the scene, the entrances and the celebration.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { FadeInDown } from 'react-native-reanimated';
import { formatTenth } from '@/domain/progress/bodyEntries';
import type { WeightChange } from '@/domain/progress/weightMoment';
import { weightMomentLine } from '@/domain/progress/weightMomentLine';
import { drawing } from '@/platform/drawing';
import { kg } from '@/session/format';
import { t } from '@/session/i18n/t';
import { useAddressSuffix } from '@/session/i18n/useAddressSuffix';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { notifySuccess } from '@/ui/kit/press/haptics';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useBrandGradient, useSemanticColor, useTraineeColor } from '@/ui/kit/theme/useColors';
import { useLastShown } from '@/ui/kit/useLastShown';
import { GradientFigure } from './gradientFigure';
import { WeightMomentScene } from './weightMomentScene';

/**
 * Loaded through a dynamic import, so the canvas and its Skia code are not a static dependency of
 * the sheet.
 */
const Confetti = drawing(() => import('./confettiCanvas'));

/** The figure has come to rest by then. */
const CONFETTI_AFTER_MS = 1100;
/**
 * Between two neighbouring beats. The first starts after 240 ms, the second after 380.
 */
const BEAT_MS = 140;

interface WeightChangeMomentProps {
  /** Null: closed. */
  change: WeightChange | null;
  onClose: () => void;
}

/** Answers a weight that has moved, kindly and whichever way it went. */
export function WeightChangeMoment({ change, onClose }: WeightChangeMomentProps) {
  // Once `change` turns null this still holds the last one, which keeps the words in place on the
  // way out. What is open or over must therefore be read from `change`, not from here.
  const shown = useLastShown(change);
  const address = useAddressSuffix();
  // Stays empty until a first change has been shown; then the sheet has no content either.
  const line = shown && weightMomentLine(shown, address);
  return (
    <Sheet
      open={change !== null}
      onClose={onClose}
      title={line?.title ?? ''}
      chromeOverMedia
      initialSize="large"
      bodyBleed
      surfaceClassName="bg-card"
      footer={
        <GlassPillButton
          testID="weight-moment-close"
          variant="activity"
          tone="brand"
          label={t('app:progress.weightMoment.goOn')}
          onPress={onClose}
        />
      }
    >
      {shown && line && <Moment change={shown} {...line} over={change === null} />}
    </Sheet>
  );
}

interface MomentProps {
  change: WeightChange;
  title: string;
  notes: readonly string[];
  /** It is on its way out. */
  over: boolean;
}

function Moment({ change, title, notes, over }: MomentProps) {
  const still = useReducedMotionPref();
  // Only progress is celebrated; a change of another tone gets the same words and scene without
  // confetti or haptic.
  const celebrates = change.tone === 'progress' && !still;
  // Is not set back, so the confetti stays mounted as long as this content does.
  const [fires, setFires] = useState(false);
  useEffect(() => {
    if (!celebrates) return;
    const launch = setTimeout(() => {
      setFires(true);
      notifySuccess();
    }, CONFETTI_AFTER_MS);
    // If the content unmounts or reduced motion is switched on before the 1100 ms are over,
    // neither confetti nor haptic comes.
    return () => clearTimeout(launch);
  }, [celebrates]);
  // Order is depth here: the scene lies under the words and the confetti over them. The title has
  // order 3 while 2 is left free, which makes a double pause: it starts at 660 ms, the first note
  // at 800. Notes are keyed by their text, so two equal ones would clash.
  return (
    <View testID="weight-moment" className="flex-1">
      <WeightMomentScene still={still || over} />
      <SheetScrollView contentContainerStyle={CENTRED}>
        <View className="items-center gap-2 px-8 pt-24 pb-6">
          <Beat order={0}>
            <WeightDeltaFigure change={change} />
          </Beat>
          <Beat order={1}>
            <NumericText className="text-center text-muted-foreground text-sm">
              {t('app:progress.weightMoment.fromTo', { from: kg(change.fromKg), to: kg(change.toKg) })}
            </NumericText>
          </Beat>
          <Beat order={3}>
            {/* The sheet has said it as it opened. */}
            <Text {...DECORATIVE} className="pt-6 text-center font-sans-bold text-2xl">
              {title}
            </Text>
          </Beat>
          {notes.map((note, place) => (
            <Beat key={note} order={4 + place}>
              <NumericText className="text-center text-base text-muted-foreground">{note}</NumericText>
            </Beat>
          ))}
        </View>
      </SheetScrollView>
      {fires && <Confetti />}
    </View>
  );
}

/**
 * Growing to the full height lets short content stand in the middle, while longer content still
 * scrolls.
 */
const CENTRED = { flexGrow: 1, justifyContent: 'center' } as const;

/** The words come one after the other. */
function Beat({ order, children }: { order: number; children: ReactNode }) {
  const still = useReducedMotionPref();
  // Without an entering animation the children are there at once, delay included. Otherwise the
  // first beat ends at 240 + 420 = 660 ms, well before the confetti.
  return (
    <AnimatedView entering={still ? undefined : FadeInDown.duration(420).delay(240 + order * BEAT_MS)}>
      {children}
    </AnimatedView>
  );
}

function WeightDeltaFigure({ change: { direction, kg: size, tone } }: { change: WeightChange }) {
  // All three pairs are fetched on every render, because the colour hooks must run in the same
  // order whatever the tone is. Picking the tone first and calling only its hooks would break
  // that.
  const pairs: Record<WeightChange['tone'], [string, string]> = {
    progress: useBrandGradient('umo-green'),
    counter: [useTraineeColor('status-warning-foreground'), useTraineeColor('status-intensity-foreground')],
    steady: [useSemanticColor('foreground'), useSemanticColor('muted-foreground')],
  };
  // Carries the size of the change; the sign on screen is added from `direction`.
  const amount = formatTenth(size);
  // Laid out from left to right in any language, so the unit stays left of the figure and the sign
  // in front of the digits. Everything but 'down' gets a plus and the spoken form for up: an
  // amount of 0.4 reads −0.4 or +0.4. The label for screen readers says the direction in words
  // instead of relying on the sign.
  return (
    <View
      {...LTR_ATTRIBUTE}
      {...READ_AS_ONE}
      aria-label={t(
        direction === 'down' ? 'app:progress.weightMoment.spokenDown' : 'app:progress.weightMoment.spokenUp',
        { amount },
      )}
      className="flex-row items-end gap-2"
      style={LTR_LAYOUT_STYLE}
    >
      <Text maxFontSizeMultiplier={1} className="pb-3 font-sans-medium text-lg text-muted-foreground">
        {t('common:units.kg')}
      </Text>
      <GradientFigure
        pair={pairs[tone]}
        className="font-sans-bold text-water-amount"
        figure={`${direction === 'down' ? '−' : '+'}${amount}`}
      />
    </View>
  );
}
