/*
 * Draws pulsing placeholders in the order of the loaded recap: title and meta, figures, the effort
 * card, then a heading and a list of exercises. It takes no props and holds no state, so a change
 * to the recap's layout has to be repeated here by hand.
 */
import { View } from 'react-native';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Skeleton } from '@/ui/kit/skeleton';

/**
 * One row for each width. The widths are also the React keys, so they must differ.
 */
const ROWS = ['w-2/3', 'w-1/2', 'w-3/5'];

/** The recap in outline. */
export const RecapSkeleton = () => (
  <View className="gap-6" testID="recap-skeleton">
    <View className="gap-2.5">
      <Skeleton pulse className="h-7 w-1/2" />
      <Skeleton pulse className="h-4 w-3/4" />
    </View>
    <View className="flex-row gap-3">
      <Bars />
      <Bars />
    </View>
    <Card className="flex-row items-center justify-between p-4">
      <View className="flex-1 gap-2.5">
        <Skeleton pulse className="h-4 w-1/3" />
        <Skeleton pulse className="h-7 w-1/2" />
      </View>
      <Skeleton pulse className="size-9" />
    </Card>
    <Skeleton pulse className="h-4 w-1/4" />
    <Card className="gap-4 p-4">
      {ROWS.map((width) => (
        <View key={width} className="flex-row items-center gap-3">
          <Skeleton pulse className="size-7" />
          <View className="flex-1 gap-2">
            <Skeleton pulse className={cn('h-4', width)} />
            <Skeleton pulse className="h-3 w-1/3" />
          </View>
        </View>
      ))}
    </Card>
  </View>
);

/**
 * Stands in for one stat card, with a tall bar above a low one.
 */
const Bars = () => (
  <Card className="flex-1 gap-2.5 p-4">
    <Skeleton pulse className="h-6 w-2/3" />
    <Skeleton pulse className="h-3 w-1/2" />
  </Card>
);
