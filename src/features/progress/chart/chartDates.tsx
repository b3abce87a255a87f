import { View } from 'react-native';
import type { LineDates } from '@/domain/progress/labels';
import { NumericText } from '@/ui/kit/text/bidiText';

/** The days on which a line begins and ends, each under its end of it; in two lines where they need the room. */
export const ChartDates = ({ from, to }: LineDates) => (
  <View className="flex-row flex-wrap gap-x-2">
    <NumericText className="text-2xs text-muted-foreground">{from}</NumericText>
    {to !== from && <NumericText className="ms-auto text-2xs text-muted-foreground">{to}</NumericText>}
  </View>
);
