/*
 * Draws a titled group of pressable rows that looks like one more section of the picker, with the
 * head and the hairline borrowed from the list. It holds no state: a press hands the row's id to
 * the caller, who decides what follows.
 */
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { Fragment } from 'react';
import { View } from 'react-native';
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import type { CardMedia } from '@/domain/exercises/cardMedia';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';
import { ExerciseThumb } from '../cards/exerciseThumb';
import { ExercisePickHead, Hairline } from './exercisePickSectionList';

/** Rows that a caller adds under the first section. */
export type PickTrail = {
  title: string;
  rows: readonly {
    /**
     * Serves as the React key and as the answer to a press, so it has to be unique among the rows.
     */
    id: string;
    name: string;
    sub: string;
    media: CardMedia | null;
    muscle: MuscleGroup | null;
    /** What a screen reader says of the row. */
    label: string;
  }[];
  onPick: (id: string) => void;
};

/**
 * The rows are all drawn at once, without a list of their own, since they already lie within one
 * that scrolls. Without rows the head stays and counts 0.
 */
export const ExercisePickTrail = ({ trail: { title, rows, onPick } }: { trail: PickTrail }) => (
  <View testID="focus-pair-today">
    <ExercisePickHead section={{ key: 'trail', title, count: rows.length }} />
    {rows.map(({ id, name, sub, media, muscle, label }, index) => (
      <Fragment key={id}>
        {index > 0 && <Hairline />}
        <PressRow
          accessibilityLabel={label}
          onPress={() => onPick(id)}
          className="min-h-17 flex-row items-center gap-3 px-5 py-2"
        >
          <ExerciseThumb media={media} muscle={muscle} />
          <View className="min-w-0 flex-1">
            <Text numberOfLines={1} className="font-sans-medium">
              {name}
            </Text>
            <Text className="text-muted-foreground text-sm">{sub}</Text>
          </View>
          <Icon as={CaretLeftIcon} preset="compact" className="text-muted-foreground" />
        </PressRow>
      </Fragment>
    ))}
  </View>
);
