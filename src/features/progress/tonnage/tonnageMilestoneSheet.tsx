/*
 * Opens a sheet for one milestone, with how much is left, a progress bar and things that weigh the
 * same. The milestone prop does two jobs: being non-null opens the sheet, and its content fills
 * it. The content is read through a remembered copy, so that it does not vanish while the sheet
 * closes. The comparisons are worked out from the milestone's own weight, not from the user's
 * total.
 */
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { View } from 'react-native';
import {
  comparisonsFor,
  isPartlyCompared,
  type TonnageMilestone,
  type TonnageView,
  tonsLeftLabel,
} from '@/domain/progress/tonnage';
import { t } from '@/session/i18n/t';
import { CardSeparator } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { ProgressBar } from '@/ui/kit/progressBar';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { BidiText, NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useLastShown } from '@/ui/kit/useLastShown';

interface TonnageMilestoneSheetProps {
  /** Null: closed. */
  milestone: TonnageMilestone | null;
  /**
   * While this is null the sheet can still open with its title and close button, but the body
   * stays empty.
   */
  view: TonnageView | null;
  onClose: () => void;
}

/** How far a milestone is, and what weighs as much. */
export function TonnageMilestoneSheet({ milestone, view, onClose }: TonnageMilestoneSheetProps) {
  // Use this for what is drawn and milestone only for open: on closing, milestone is null at once
  // while the sheet is still on its way out.
  const shown = useLastShown(milestone);
  // Without a view the total counts as 0, so the subtitle would name the milestone's full weight
  // as left.
  const total = view?.total ?? 0;
  const title = shown
    ? `${shown.label} ${t('pages:progress.tonnage.milestoneUnit')}`
    : t('pages:progress.tonnage.title');
  // An earned milestone gets a fixed line, any other the rest: at 50 tons with 32 lifted, the
  // label is made from 18. Before any milestone was shown this is null, which is turned into
  // undefined for the sheet.
  const subtitle = shown?.earned
    ? t('pages:progress.tonnage.sheetSubtitleEarned')
    : shown && tonsLeftLabel(shown.tons - total);
  // The bar gets the share of the milestone, held at 1: 32 of 50 gives 0.64, and 60 of 50 would
  // give 1.2 but stays at 1. This needs a weight above zero. The note at the end appears only when
  // isPartlyCompared says so for this weight.
  return (
    <Sheet
      open={milestone !== null}
      onClose={onClose}
      title={title}
      subtitle={subtitle ?? undefined}
      footer={
        <GlassPillButton variant="activity" tone="brand" label={t('ui:sheet.close')} onPress={onClose} />
      }
    >
      <SheetScrollView>
        {shown && view && (
          <View className="gap-3 py-2">
            <NumericText className="text-sm">
              {shown.earned
                ? t('pages:progress.tonnage.sheetEarned', { amount: view.value })
                : t('pages:progress.tonnage.sheetLocked')}
            </NumericText>
            <ProgressBar value={Math.min(1, total / shown.tons)} accessibilityLabel={title} />
            <NumericText className="text-2xs text-muted-foreground">
              {t('pages:progress.tonnage.sheetProgress', { total: view.value, target: shown.label })}
            </NumericText>
            <CardSeparator />
            <NumericText className="font-sans-medium text-muted-foreground text-section-title">
              {t('pages:progress.tonnage.sheetLike', { amount: shown.label })}
            </NumericText>
            {comparisonsFor(shown.tons).map(({ id, count, noun, unitLabel }) => (
              <View key={id} className="flex-row items-center gap-3">
                <View className="size-11 items-center justify-center rounded-xl bg-muted">
                  <Icon as={BarbellIcon} preset="utility" className="text-muted-foreground" />
                </View>
                <View className="min-w-0 flex-1 flex-row items-baseline gap-1.5">
                  <BidiText className="font-sans-bold text-xl">{count}</BidiText>
                  <Text numberOfLines={2} className="min-w-0 shrink font-sans-semibold text-sm">
                    {noun}
                  </Text>
                </View>
                <NumericText numberOfLines={1} className="text-2xs text-muted-foreground">
                  {unitLabel}
                </NumericText>
              </View>
            ))}
            {isPartlyCompared(shown.tons) && (
              <Text className="text-2xs text-muted-foreground">
                {t('pages:progress.tonnage.sheetPartial')}
              </Text>
            )}
          </View>
        )}
      </SheetScrollView>
    </Sheet>
  );
}
