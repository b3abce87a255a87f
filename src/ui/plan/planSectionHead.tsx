/*
 * Draws the heading row over a group of exercises: a tinted badge, the name, and at the far end an
 * optional chip and action. The kind picks the colours and the default icon from one table, and a
 * given muscle puts its own drawing in the badge instead. With a hold the whole row becomes
 * pressable and carries the heading role itself; without one the row is a plain view and the name
 * is the heading.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { FireIcon } from 'phosphor-react-native/src/icons/Fire';
import { PulseIcon } from 'phosphor-react-native/src/icons/Pulse';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { MuscleIcon } from '@/ui/icons/muscleIcon';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/press/pressable';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useBrandColor, useSemanticColor, useTraineeColor } from '@/ui/kit/theme/useColors';

type PlanSectionKind = 'warm' | 'muscle' | 'finish';

/**
 * `surface` lies under both the badge and the chip, `glyph` colours the icon and `ink` the chip's
 * text. The last two are kept apart because they differ for `finish`.
 */
const LOOKS: Record<PlanSectionKind, { icon: Glyph; surface: string; glyph: string; ink: string }> = {
  warm: { icon: FireIcon, surface: 'bg-brand/10', glyph: 'text-brand', ink: 'text-brand' },
  muscle: {
    icon: BarbellIcon,
    surface: 'bg-muted',
    glyph: 'text-secondary-accent',
    ink: 'text-secondary-accent',
  },
  finish: {
    icon: PulseIcon,
    surface: 'bg-status-warning-foreground/16',
    glyph: 'text-status-warning-foreground',
    ink: 'text-secondary-accent',
  },
};

const HOLD_MS = 300;

/**
 * Spread on just one element, the row if it can be held and otherwise the name, so that there is
 * one heading and not two nested ones.
 */
const HEADING = { role: 'heading', 'aria-level': 3 } as const;

interface PlanSectionHeadProps {
  icon: PlanSectionKind;
  name: string;
  /** Drawn in place of the icon. */
  muscle?: string | null;
  /** A short figure at the end. */
  chip?: string;
  action?: ReactNode;
  /** What a hold does. Screen readers offer it under its name. */
  hold?: { label: string; run: () => void };
}

/** Over the exercises of one part of a workout. */
export function PlanSectionHead({ icon, name, muscle, chip, action, hold }: PlanSectionHeadProps) {
  const { surface, ink, glyph, icon: Drawing } = LOOKS[icon];
  // The muscle drawing takes a colour value, not a class. All three hooks run in each render
  // whatever the kind, because hooks must not be called conditionally; `icon` picks the result
  // afterwards.
  const colors = {
    warm: useBrandColor('umo-green'),
    muscle: useSemanticColor('secondary-accent'),
    finish: useTraineeColor('status-warning-foreground'),
  };
  const content = (
    <>
      <View className={cn('size-7 items-center justify-center rounded-lg', surface)}>
        {muscle ? (
          <MuscleIcon group={muscle} size={20} color={colors[icon]} />
        ) : (
          <Icon as={Drawing} preset="compact" className={glyph} />
        )}
      </View>
      <Text {...(!hold && HEADING)} className="min-w-0 shrink font-sans-bold text-muted-foreground text-sm">
        {name}
      </Text>
      <View className="flex-1" />
      {chip && (
        <NumericText className={cn('rounded-full px-2 py-0.5 font-sans-bold text-xs', surface, ink)}>
          {chip}
        </NumericText>
      )}
      {action}
    </>
  );
  const className = 'min-h-9 flex-row items-center gap-2.5';
  // The long press and the accessibility action share one `run`, so the two ways in can't drift
  // apart. No `onPress` is passed, so a short tap runs nothing from here.
  return hold ? (
    <Pressable
      {...HEADING}
      testID="plan-section-head"
      aria-label={name}
      accessibilityActions={[{ name: 'hold', label: hold.label }]}
      onAccessibilityAction={hold.run}
      delayLongPress={HOLD_MS}
      onLongPress={hold.run}
      className={className}
    >
      {content}
    </Pressable>
  ) : (
    <View className={className}>{content}</View>
  );
}
