/*
 * Lays out a sheet with a coin on top, an optional progress bar and a strip of facts below it, and
 * a close button at the foot. It keeps no state: the caller decides through its props what is
 * shown and whether the sheet is open. The header's cross is switched off, so the footer button
 * calls the same onClose that the sheet gets for its own ways of closing.
 */
import { View } from 'react-native';
import type { MedallionDesign } from '@/domain/journey/medallions';
import { t } from '@/session/i18n/t';
import { CardSeparator, cardClassName } from '@/ui/kit/card';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { ProgressBar } from '@/ui/kit/progressBar';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { AwardConfettiRain } from './awardConfettiRain';
import { AwardMedallion } from './awardMedallion';

export interface AwardMetaCell {
  value: string;
  /**
   * Also the React key of its cell, so two cells of one strip must not share a label.
   */
  label: string;
}

interface MedallionDrawerProps {
  open: boolean;
  /**
   * With null the sheet has neither coin nor body, and cells and progress go unused; title and
   * footer stay.
   */
  coin: MedallionDesign | null;
  title: string;
  subtitle?: string;
  /** What the coin is, for screen readers. */
  accessibilityLabel: string;
  /**
   * Shown from first to last in columns of equal width. An empty list leaves out the whole strip,
   * card included.
   */
  cells: readonly AwardMetaCell[];
  /** From 0 to 1, where there is still a way to go. */
  progress?: number | null;
  /**
   * Adds the confetti, tells the coin that it is being celebrated, and gives the close button the
   * brand tone. Confetti needs a coin too, as it sits in the same block.
   */
  celebrate?: boolean;
  onClose: () => void;
}

/** One large coin, and what there is to say of it. */
export const MedallionDrawer = ({
  open,
  coin,
  title,
  subtitle,
  accessibilityLabel,
  cells,
  progress = null,
  celebrate = false,
  onClose,
}: MedallionDrawerProps) => (
  <Sheet
    open={open}
    onClose={onClose}
    title={title}
    subtitle={subtitle}
    headerAlign="center"
    // The title stands under the coin, and beside it the cross would float in the middle of the sheet.
    showClose={false}
    initialSize="fit"
    media={
      coin && (
        <View className="items-center">
          {celebrate && <AwardConfettiRain />}
          <AwardMedallion coin={coin} accessibilityLabel={accessibilityLabel} celebrating={celebrate} />
        </View>
      )
    }
    footer={
      <GlassPillButton
        variant="activity"
        tone={celebrate ? 'brand' : 'default'}
        label={t('ui:sheet.close')}
        onPress={onClose}
        testID="award-close"
      />
    }
  >
    {coin && (
      <SheetScrollView>
        <View className="items-center gap-4">
          {progress !== null && <ProgressBar value={progress} accessibilityLabel={title} />}
          <AwardMetaStrip cells={cells} />
        </View>
      </SheetScrollView>
    )}
  </Sheet>
);

/**
 * With no cells the expression is false, which React renders as nothing. Separators go before each
 * cell but the first, so three cells get two. A long value shrinks to at most 0.7 of its size to
 * stay on one line, and value and label are read out as one element.
 */
const AwardMetaStrip = ({ cells }: { cells: readonly AwardMetaCell[] }) =>
  cells.length > 0 && (
    <View className={cardClassName('default', 'w-full flex-row py-3')}>
      {cells.map(({ value, label }, index) => (
        <View key={label} className="min-w-0 flex-1 flex-row">
          {index > 0 && <CardSeparator vertical />}
          <View accessible className="min-w-0 flex-1 items-center gap-0.5 px-2">
            <NumericText
              numberOfLines={1}
              adjustsFontSizeToFit
              minimumFontScale={0.7}
              className="text-center font-sans-bold"
            >
              {value}
            </NumericText>
            <Text numberOfLines={2} className="text-center text-muted-foreground text-xs">
              {label}
            </Text>
          </View>
        </View>
      ))}
    </View>
  );
