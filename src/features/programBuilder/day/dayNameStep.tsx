/*
 * Lets the trainee name a day by typing or by tapping a suggestion. What is typed lives here until
 * the field loses focus or the page goes away, and `rename` then passes it on. Until something is
 * typed, the field shows the stored title or the name proposed from the muscles.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { PROGRAM_IMPORT_MAX_LABEL_CHARS } from '@/contracts/training/limits';
import { groupLabels } from '@/domain/program/import/dayNames';
import { weekdayLabel } from '@/domain/program/programLabels';
import { joinHebrew } from '@/domain/words/joinHebrew';
import { t } from '@/session/i18n/t';
import { ChoiceChip } from '@/ui/kit/choiceChip';
import { Input } from '@/ui/kit/input';
import { StatusTag } from '@/ui/kit/statusTag';
import { Text } from '@/ui/kit/text/text';
import type { BuilderDay } from './useBuilderDay';

const MOST_SUGGESTIONS = 3;

/** The day's name: that of its muscles, until the trainee gives it one. */
export function DayNameStep({ day }: { day: BuilderDay }) {
  const { title, followsMuscles, proposedName, muscles, weekday, dayIndex, rename } = day;
  // Null means untouched. A field the trainee has emptied stays empty and does not fall back to
  // the proposal.
  const [typed, setTyped] = useState<string | null>(null);
  const shown = followsMuscles ? (proposedName ?? '') : title;
  const text = typed ?? shown;

  // Reads the latest text even though the effect below is set up once. After a blur or a tapped
  // suggestion it passes the same name again, so `rename` has to bear repeats.
  const save = useEffectEvent(() => {
    if (typed !== null) rename(typed);
  });
  // A field that goes away with its page may never lose the focus first.
  useEffect(() => () => save(), []);

  // In order of preference, since only the first three are offered. The name already in the field
  // is left out. The last one is a letter: day index 0 gives A, 2 gives C.
  const names = [
    proposedName,
    joinHebrew(groupLabels(muscles).slice(0, 2)),
    weekday && weekdayLabel(weekday),
    t('training:program.weekdayLabel', { day: String.fromCharCode(65 + dayIndex) }),
  ].flatMap((name) => (name?.trim() && name.trim() !== text.trim() ? [name.trim()] : []));
  // Doubles go before the cut, so that they take no place: X, X, Y, Z still yields three
  // suggestions.
  const suggestions = [...new Set(names)].slice(0, MOST_SUGGESTIONS);

  return (
    <View className="gap-3">
      <View className="justify-center">
        <Input
          testID="program-builder-day-name"
          value={text}
          onChangeText={setTyped}
          onBlur={() => typed !== null && rename(typed)}
          maxLength={PROGRAM_IMPORT_MAX_LABEL_CHARS}
          placeholder={t('training:programBuilder.day.namePlaceholder')}
          accessibilityLabel={t('training:programImport.manual.renameDay')}
          returnKeyType="done"
        />
        {typed === null && followsMuscles && proposedName && (
          <View className="pointer-events-none absolute end-4">
            <StatusTag variant="success" label={t('training:programBuilder.day.proposalBadge')} />
          </View>
        )}
      </View>
      <Text className="text-muted-foreground text-xs">{t('training:programBuilder.day.nameHint')}</Text>
      <View className="flex-row flex-wrap gap-2">
        {suggestions.map((name) => (
          <ChoiceChip
            key={name}
            label={name}
            selected={false}
            onSelectedChange={() => {
              setTyped(name);
              rename(name);
            }}
          />
        ))}
      </View>
    </View>
  );
}
