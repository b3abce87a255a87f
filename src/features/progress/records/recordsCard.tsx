/*
 * Lists the records in `rows` on a card, under a title and an optional month label, and closes
 * with a row that shows how many there are in `all`. While `all` is empty, the card shrinks to the
 * title and a line of promise. Record rows and the closing row share one callback, so a press on a
 * record opens the history without saying which record it was.
 */
import { View } from 'react-native';
import { shortNumber } from '@/domain/progress/labels';
import type { RecordRowView, RecordsCardView } from '@/domain/progress/records';
import { t } from '@/session/i18n/t';
import { Card, CardSeparator } from '@/ui/kit/card';
import { PressRow } from '@/ui/kit/press/pressRow';
import { StatusTag } from '@/ui/kit/statusTag';
import { BidiText, NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

interface RecordsCardProps {
  /**
   * `rows` is what gets listed. `all` serves only for the count and for telling whether there is
   * anything to show.
   */
  view: RecordsCardView;
  onOpenHistory: () => void;
}

/** The trainee's best in each exercise. */
export function RecordsCard({ view: { monthLabel, rows, all }, onOpenHistory }: RecordsCardProps) {
  // Built ahead of the branch because the empty card and the full one both show it.
  const title = <Text className="font-sans-semibold text-sm">{t('pages:progress.records.title')}</Text>;
  // Asks `all`, not `rows`: with no rows to list but records in `all`, the card still offers the
  // way to the history.
  if (all.length === 0) {
    return (
      <Card className="gap-1 p-4">
        {title}
        <Text className="text-muted-foreground text-xs">{t('pages:progress.records.promise')}</Text>
      </Card>
    );
  }
  return (
    <Card>
      <View className="flex-row flex-wrap items-baseline justify-between gap-x-3 px-4 pt-4 pb-2">
        {title}
        {monthLabel && <NumericText className="text-2xs text-muted-foreground">{monthLabel}</NumericText>}
      </View>
      {rows.map((row) => (
        <RecordRow key={row.id} {...row} onPress={onOpenHistory} />
      ))}
      <CardSeparator className="mt-1" />
      <PressRow
        testID="records-all"
        accessibilityLabel={t('pages:progress.records.all')}
        className="min-h-12 flex-row items-center justify-between gap-3 px-4"
        onPress={onOpenHistory}
      >
        <Text className="font-sans-semibold text-brand text-xs">{t('pages:progress.records.all')}</Text>
        <BidiText className="text-2xs text-muted-foreground">{shortNumber(all.length)}</BidiText>
      </PressRow>
    </Card>
  );
}

/**
 * The eye gets `value`, the screen reader gets `load`, joined with the lift and, for a new record,
 * the word for it. The change is spoken as a hint, and a null `deltaLabel` gives no hint at all.
 * As a `const` this stands below its user, which works because it is read only when the card
 * renders, after the module has loaded.
 */
const RecordRow = ({
  lift,
  value,
  load,
  deltaLabel,
  isNew,
  onPress,
}: RecordRowView & { onPress: () => void }) => (
  <PressRow
    accessibilityLabel={[lift, load, ...(isNew ? [t('pages:progress.records.isNew')] : [])].join(', ')}
    accessibilityHint={deltaLabel ?? undefined}
    className="min-h-12 flex-row items-center gap-2 px-4 py-1"
    onPress={onPress}
  >
    <Text numberOfLines={2} className="min-w-0 flex-1 font-sans-semibold text-sm">
      {lift}
    </Text>
    {isNew && (
      <StatusTag
        variant="success"
        icon={null}
        size="compact"
        className="self-center"
        label={t('pages:progress.records.isNew')}
      />
    )}
    <BidiText className="font-sans-bold">{value}</BidiText>
    {/* The figures stand under each other, also beside a first record. */}
    <BidiText className="min-w-11 text-end font-sans-bold text-brand text-sm">{deltaLabel ?? ''}</BidiText>
  </PressRow>
);
