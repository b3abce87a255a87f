import { View } from 'react-native';
import type { LineDates } from '@/domain/progress/labels';
import { NumericText } from '@/ui/kit/text/bidiText';

/** The days on which a line begins and ends, each under its end of it. */
export const ChartDates = ({ from, to }: LineDates) => (
  <View className="flex-row justify-between gap-2">
    <NumericText className="min-w-0 shrink text-2xs text-muted-foreground">{from}</NumericText>
    {to !== from && (
      <NumericText className="min-w-0 shrink text-end text-2xs text-muted-foreground">{to}</NumericText>
    )}
  </View>
);
