/*
 * Splits the lines of one muscle group by day and gives each day a card, with a stepper or a
 * remove button on each line. It keeps no state: a press goes out through `onEdit`, and the new
 * number comes back in `lines`. Under a day whose weighted sets exceed the limit for one workout
 * stands a warning, which advises but blocks nothing.
 */
import { TrashIcon } from 'phosphor-react-native/src/icons/Trash';
import { View } from 'react-native';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { PROGRAM_IMPORT_MAX_SETS } from '@/contracts/training/limits';
import { type GroupLine, lineKey } from '@/domain/program/import/volumeEdits';
import { weekdayLabel } from '@/domain/program/programLabels';
import { t } from '@/session/i18n/t';
import { Card, CardSeparator } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { StatusTag } from '@/ui/kit/statusTag';
import { Stepper } from '@/ui/kit/stepper';
import { Text } from '@/ui/kit/text/text';

interface DayLinesProps {
  /**
   * These carry the sets as edited so far, not necessarily as saved. Their order sets the order of
   * the days and of the lines in a day.
   */
  lines: readonly GroupLine[];
  /**
   * Looked up by `sessionIndex`, so its order must be that of the sessions.
   */
  weekdays: readonly TraineeWeekday[];
  /**
   * Holds keys made by `lineKey`; a line whose key is in it gets the tag for new ones.
   */
  fresh: ReadonlySet<string>;
  /**
   * Swaps the stepper of each line for a remove button. The stepper stops at 1, so a line is taken
   * out only by that button.
   */
  isRemoving: boolean;
  /** The most sets of a group that make sense in one workout. */
  perSession: number;
  /** Null takes the line out. */
  onEdit: (line: GroupLine, sets: number | null) => void;
}

/** The exercises of a group by their days, with the sets of each. */
export function DayLines({ lines, weekdays, fresh, isRemoving, perSession, onEdit }: DayLinesProps) {
  // A `Set` keeps the order of insertion, so days come in the order in which their first line
  // appears. Days without a line for this group get no card.
  const days = [...new Set(lines.map(({ sessionIndex }) => sessionIndex))];
  return days.map((day) => {
    // Never empty, since `day` was taken from these same lines.
    const ofDay = lines.filter(({ sessionIndex }) => sessionIndex === day);
    // Sets count by the weight of the line: 3 sets at weight 1 and 4 at weight 0.5 make 5. The
    // limit for one workout is compared with this sum and not with the 7 sets that the steppers
    // show.
    const total = ofDay.reduce((sum, { sets, weight }) => sum + sets * weight, 0);
    const title = ofDay[0]?.dayTitle;
    // A day with no entry in `weekdays` goes by its title alone. The weekday is also left out when
    // it equals the title, so that the same word does not stand twice.
    const weekday = weekdays[day] && weekdayLabel(weekdays[day]);
    return (
      <View key={day} className="gap-1.5">
        <Text className="px-1 text-muted-foreground text-sm">
          {weekday && weekday !== title ? `${title} · ${weekday}` : title}
        </Text>
        <Card>
          {ofDay.map((line, index) => (
            <View key={line.lineIndex}>
              {index > 0 && <CardSeparator />}
              <View className="min-h-16 flex-row items-center gap-3 px-4 py-2">
                <View className="min-w-0 flex-1 gap-0.5">
                  <Text className="font-sans-medium text-sm">{line.name}</Text>
                  {line.weight < 1 && (
                    <Text className="text-muted-foreground text-xs">
                      {t('training:programBuilder.volumeDrawer.assists')}
                    </Text>
                  )}
                  {fresh.has(lineKey(line)) && (
                    <StatusTag
                      size="compact"
                      variant="success"
                      label={t('training:programBuilder.volumeDrawer.isNew')}
                    />
                  )}
                </View>
                {isRemoving ? (
                  <GlassIconButton
                    size={40}
                    fallbackIcon={<Icon as={TrashIcon} preset="field" className="text-destructive" />}
                    accessibilityLabel={t('training:programBuilder.volumeDrawer.removeOne', {
                      exercise: line.name,
                    })}
                    onPress={() => onEdit(line, null)}
                  />
                ) : (
                  <Stepper
                    size="compact"
                    shape="round"
                    value={line.sets}
                    onValueChange={(sets) => onEdit(line, sets)}
                    min={1}
                    max={PROGRAM_IMPORT_MAX_SETS}
                    incrementAccessibilityLabel={t('training:programBuilder.volumeDrawer.moreOf', {
                      exercise: line.name,
                    })}
                    decrementAccessibilityLabel={t('training:programBuilder.volumeDrawer.lessOf', {
                      exercise: line.name,
                    })}
                    className="w-32"
                  />
                )}
              </View>
            </View>
          ))}
        </Card>
        {total > perSession && (
          <Text className="px-1 text-status-warning-foreground text-xs">
            {t('training:programBuilder.volumeDrawer.sessionAdvisory', { sets: perSession })}
          </Text>
        )}
      </View>
    );
  });
}
