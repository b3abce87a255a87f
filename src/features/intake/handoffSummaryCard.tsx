/*
 * Lays out a summary of targets as a column: a card with a looping lake video above the headline
 * figure, then a row of macro tiles, then a card of facts with check marks. The targets object is
 * split on the way down: its label, value and unit go under the video, its macros to the tiles,
 * while the facts arrive as a separate list. No state is held and no figure is worked out here;
 * values are printed as they come in.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import type { ComponentPropsWithRef } from 'react';
import { View } from 'react-native';
import type { HandoffFact, HandoffTargetsView } from '@/domain/intake/handoffView';
import { t } from '@/session/i18n/t';
import { Card, CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import type { ImageId } from '@/ui/kit/image/imageCatalog';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import type { Scheme } from '@/ui/kit/theme/tokens';
import { useScheme } from '@/ui/kit/theme/useColors';
import { LoopingVideo } from './loopingVideo';

/**
 * A required asset is a number in React Native. LoopingVideo uses that number as its player's key
 * too, so a change of scheme mounts a fresh player with the other clip.
 */
const LAKES: Record<Scheme, number> = {
  light: require('../../../assets/videos/onboarding-a15-lake.webm'),
  dark: require('../../../assets/videos/onboarding-a15-lake-dark.webm'),
};

interface HandoffSummaryCardProps extends Omit<ComponentPropsWithRef<typeof View>, 'children'> {
  targets: HandoffTargetsView;
  items: readonly HandoffFact[];
  /**
   * Serves as the video's poster, the same picture in both schemes.
   */
  heroSource: ImageId;
}

/**
 * The label names only the artwork, because the video inside is marked as decoration and has no
 * name of its own. The remaining View props go to the outer column.
 */
export const HandoffSummaryCard = ({
  targets,
  items,
  heroSource,
  accessibilityLabel = t('ui:handoffSummary.artworkAlt'),
  className,
  ...rest
}: HandoffSummaryCardProps) => (
  <View {...rest} className={cn('grow gap-3', className)}>
    <Card className="grow">
      <View
        accessible
        role="img"
        aria-label={accessibilityLabel}
        className="min-h-38 grow overflow-hidden bg-muted"
      >
        <LoopingVideo poster={heroSource} source={LAKES[useScheme()]} className="absolute inset-0" />
      </View>
      <HandoffTargetsBody {...targets} />
    </Card>
    <HandoffMacroTiles macros={targets.macros} />
    <HandoffFactRows items={items} />
  </View>
);

/**
 * The caller spreads the whole targets object, so macros is passed as well and simply not read.
 */
const HandoffTargetsBody = ({ label, value, unit }: Omit<HandoffTargetsView, 'macros'>) => (
  <View className="items-center py-3">
    <Text className="text-center font-sans-medium text-sm">{label}</Text>
    <BidiText className="text-center font-sans-bold text-handoff-kcal">{value}</BidiText>
    <Text className="text-center text-muted-foreground text-sm">{unit}</Text>
  </View>
);

/**
 * Labels are the keys here, so two macros must not share one.
 */
const HandoffMacroTiles = ({ macros }: { macros: readonly HandoffFact[] }) => (
  <View className="flex-row gap-3">
    {macros.map(({ label, value }) => (
      <Card key={label} className="flex-1 items-center px-2 py-2.5">
        <BidiText className="text-center font-sans-bold text-handoff-tile">{value}</BidiText>
        <Text className="text-center text-muted-foreground text-xs">{label}</Text>
      </Card>
    ))}
  </View>
);

/**
 * The separator goes above every row but the first, so three facts get two lines and a single fact
 * gets none.
 */
const HandoffFactRows = ({ items }: { items: readonly HandoffFact[] }) => (
  <Card className="px-4">
    {items.map(({ label, value }, index) => (
      <View key={label}>
        {index > 0 && <CardSeparator />}
        <View className="flex-row items-center gap-3 py-2">
          <Text className="w-16 shrink-0 text-muted-foreground text-sm">{label}</Text>
          <Text className="min-w-0 flex-1 font-sans-bold text-sm">{value}</Text>
          <Icon as={CheckIcon} preset="field" weight="bold" className="shrink-0 text-success" />
        </View>
      </View>
    ))}
  </Card>
);
