import { View } from 'react-native';
import { Card, CardSeparator } from '@/ui/kit/card';
import { SectionTitle } from '@/ui/kit/text/sectionTitle';
import { useDrawnSoFar } from '@/ui/kit/useDrawnSoFar';
import { MealArrival, type MealArrivalProps } from '../meal/mealArrival';
import { MealCardPending } from './mealCardPending';
import { MealTimelineRow, type MealTimelineRowProps } from './mealTimelineRow';

interface MealGroupProps {
  title?: string;
  rows: readonly (Omit<MealTimelineRowProps, 'rail'> & {
    id: string;
    /** For meals that may come while one looks. */
    arrival?: Pick<MealArrivalProps, 'arriving' | 'reveal'>;
  })[];
  /** Meals that are still being read. */
  reading?: readonly { id: string }[];
  /** The rows stand at their hours, on a line that leads from one to the next. */
  timeline?: boolean;
}

/** Meals in rows, and under them those that are still on their way. */
export function MealGroup({ title, rows, reading = [], timeline = false }: MealGroupProps) {
  const drawn = useDrawnSoFar(rows.length);
  if (rows.length + reading.length === 0) return null;
  return (
    <View className="gap-2">
      {title && <SectionTitle large={timeline}>{title}</SectionTitle>}
      {rows.length > 0 && (
        <Card className={timeline ? 'py-1' : undefined}>
          {rows.slice(0, drawn).map(({ id, arrival, ...row }, index) => {
            const rail = timeline ? { linkAbove: index > 0, linkBelow: index < rows.length - 1 } : undefined;
            const shown = <MealTimelineRow {...row} rail={rail} />;
            return (
              <View key={id}>
                {index > 0 && !timeline && <CardSeparator />}
                {arrival ? <MealArrival {...arrival}>{shown}</MealArrival> : shown}
              </View>
            );
          })}
        </Card>
      )}
      {reading.length > 0 && (
        <Card>
          {reading.map(({ id }, index) => (
            <View key={id}>
              {index > 0 && <CardSeparator />}
              <MealCardPending />
            </View>
          ))}
        </Card>
      )}
    </View>
  );
}
