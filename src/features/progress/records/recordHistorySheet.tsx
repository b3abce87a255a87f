/*
 * Shows the records in a sheet that scrolls, one block each with a separator between them and a
 * note at the end. It neither sorts nor filters; the texts and runs arrive ready in the rows, and
 * a block only decides which of them to leave out.
 */
import { Fragment } from 'react';
import { View } from 'react-native';
import { shortNumber } from '@/domain/progress/labels';
import type { RecordRowView } from '@/domain/progress/records';
import { t } from '@/session/i18n/t';
import { CardSeparator } from '@/ui/kit/card';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { BidiText, NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { RecordRunLine } from './recordRunLine';

interface RecordHistorySheetProps {
  open: boolean;
  /**
   * Drawn in the order given, with the id of each as its key, so ids mustn't repeat. The list may
   * be empty, in which case the separator and the note remain. The subtitle takes its length
   * twice, formatted as the amount and as a plain number for the count.
   */
  records: readonly RecordRowView[];
  /**
   * Reached from the sheet itself and from the button in its footer, so it has to do the same for
   * both.
   */
  onClose: () => void;
}

/** Every record, and the way to it. */
export const RecordHistorySheet = ({ open, records, onClose }: RecordHistorySheetProps) => (
  <Sheet
    open={open}
    onClose={onClose}
    title={t('pages:progress.records.all')}
    subtitle={t('pages:progress.records.allSubtitle', {
      amount: shortNumber(records.length),
      count: records.length,
    })}
    resizable
    footer={<GlassPillButton variant="activity" tone="brand" label={t('ui:sheet.close')} onPress={onClose} />}
  >
    <SheetScrollView>
      <View className="gap-4 py-2">
        {records.map((record, place) => (
          <Fragment key={record.id}>
            {place > 0 && <CardSeparator />}
            <RecordBlock {...record} />
          </Fragment>
        ))}
        <CardSeparator />
        <Text className="text-2xs text-muted-foreground">{t('pages:progress.records.allNote')}</Text>
      </View>
    </SheetScrollView>
  </Sheet>
);

/**
 * The line needs at least two loads to lead from one to the other, so a record with a single load
 * shows its caption and date without it. The gain is left out when there is no deltaLabel. The
 * lift takes the remaining width and at most two lines, so a long name doesn't push the load off
 * the row.
 */
const RecordBlock = ({
  lift,
  load,
  repsLabel,
  deltaLabel,
  run,
  runCaption,
  previousLoad,
  whenLabel,
}: RecordRowView) => (
  <View className="gap-2" testID="record-block">
    <View className="flex-row items-baseline gap-2">
      <Text numberOfLines={2} className="min-w-0 flex-1 font-sans-semibold text-sm">
        {lift}
      </Text>
      <NumericText className="font-sans-bold text-sm">{`${load} · ${repsLabel}`}</NumericText>
      {deltaLabel && <BidiText className="font-sans-bold text-brand text-sm">{deltaLabel}</BidiText>}
    </View>
    {run.length > 1 && <RecordRunLine run={run} previousLoad={previousLoad} />}
    <View className="flex-row items-baseline justify-between gap-3">
      <NumericText className="min-w-0 shrink text-2xs text-muted-foreground">{runCaption}</NumericText>
      <NumericText className="shrink-0 text-2xs text-muted-foreground">{whenLabel}</NumericText>
    </View>
  </View>
);
