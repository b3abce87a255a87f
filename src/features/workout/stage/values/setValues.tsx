import { useState } from 'react';
import { View } from 'react-native';
import type { SessionRow } from '@/domain/workout/sets/sessionRow';
import type { ValueField } from '@/domain/workout/sets/setValues';
import { t } from '@/session/i18n/t';
import { AnimatedNumber } from '@/ui/kit/animatedNumber';
import { cn } from '@/ui/kit/classList';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { Pressable } from '@/ui/kit/pressable';
import { figuresWidth } from '@/ui/kit/stepperRules';
import { Text } from '@/ui/kit/text';
import { fontSizes } from '@/ui/kit/theme/tokens';
import { type Figure, figureOf, readAloud } from './figures';
import { valueShapeOf } from './valueShape';

interface SetValuesProps {
  row: SessionRow | undefined;
  onEdit: (field: ValueField) => void;
}

/** What a set is done with, readable from the floor. A touch changes it. */
export function SetValues({ row, onEdit }: SetValuesProps) {
  const shape = valueShapeOf(row);
  if (shape === 'prescribed' || shape === 'open') {
    return (
      <Pressable
        testID="focus-set-open"
        role="button"
        accessibilityHint={t('training:session.focus.editReps')}
        className="flex-1 items-center justify-center px-8 active:opacity-60"
        onPress={() => onEdit('reps')}
      >
        <Text variant="title" numberOfLines={2} className="text-center font-sans-bold text-session-fg">
          {row?.targetReps || t('training:session.focus.openSet')}
        </Text>
      </Pressable>
    );
  }
  const figure = (field: ValueField) => (
    <ValueFigure field={field} figure={figureOf(field, row)} onPress={() => onEdit(field)} />
  );
  return (
    <View testID="focus-set-values" className="flex-1 flex-row items-center justify-center pb-2">
      {(shape === 'loaded' || shape === 'loadOnly') && figure('load')}
      {shape === 'countOnly' && <Bodyweight />}
      {(shape === 'loaded' || shape === 'countOnly') && <View className="h-14 w-px bg-session-hair/16" />}
      {shape !== 'loadOnly' && figure('reps')}
    </View>
  );
}

const BOX = 'min-w-0 max-w-43 flex-1 items-center py-2';

const Bodyweight = () => (
  <View testID="focus-set-bodyweight" className={BOX}>
    <Text maxFontSizeMultiplier={1} className="font-sans-bold text-lg text-session-fg">
      {t('gym:equipment.bodyweight')}
    </Text>
  </View>
);

interface ValueFigureProps {
  field: ValueField;
  figure: Figure;
  onPress: () => void;
}

const ValueFigure = ({ field, figure, onPress }: ValueFigureProps) => (
  <Pressable
    testID={`focus-set-${field}`}
    role="button"
    aria-label={readAloud(figure)}
    accessibilityHint={figure.hint}
    className={cn(BOX, 'rounded-2xl active:bg-session-card/10')}
    onPress={onPress}
  >
    <BigFigure figure={figure} />
  </Pressable>
);

const FULL = { type: 'text-focus-figure', ...fontSizes['focus-figure'] };
/** For "132.5", which would push its unit out. */
const FITTED = { type: 'text-hero-value', ...fontSizes['hero-value'] };
const GAP = 6;

function BigFigure({ figure: { value, format, unit, unset } }: { figure: Figure }) {
  const [room, setRoom] = useState(0);
  const [unitWidth, setUnitWidth] = useState(0);
  if (value === null) {
    return (
      <Text
        variant="title"
        maxFontSizeMultiplier={1}
        className="py-5 text-center font-sans-bold text-session-muted"
      >
        {unset}
      </Text>
    );
  }
  const isWide = room > 0 && figuresWidth(format(value)) * FULL.size + GAP + unitWidth > room;
  const { type, lineHeight } = isWide ? FITTED : FULL;
  return (
    <View
      {...LTR_ATTRIBUTE}
      className="w-full flex-row items-end justify-center"
      style={[LTR_LAYOUT_STYLE, { gap: GAP, height: FULL.lineHeight }]}
      onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}
    >
      <Text
        maxFontSizeMultiplier={1}
        className="pb-2.5 font-sans-semibold text-focus-unit text-session-fg/68"
        onLayout={({ nativeEvent }) => setUnitWidth(nativeEvent.layout.width)}
      >
        {unit}
      </Text>
      <View>
        <AnimatedNumber
          value={value}
          format={format}
          lineHeight={lineHeight}
          maxFontSizeMultiplier={1}
          className={cn('font-sans-bold text-session-fg', type)}
        />
        {/* What has a line under it can be changed. */}
        <View className="absolute inset-x-1 bottom-1 h-1 rounded-full bg-session-brand" />
      </View>
    </View>
  );
}
