/*
 * Lets the trainee add a reason, an exercise and free text to a finished workout, in a section
 * that unfolds on a press. Only the folding is local state; the note itself lives in the handle
 * from the caller. Each control sends back a whole new value, copied from the current one with its
 * own field changed. Free text is settled when the field loses focus, and a failed save shows a
 * line with a retry.
 */
import { PencilSimpleIcon } from 'phosphor-react-native/src/icons/PencilSimple';
import { useState } from 'react';
import { View } from 'react-native';
import { WORKOUT_SESSION_MAX_TEXT_CHARS } from '@/contracts/workoutSession/limits';
import type { SummaryNoteOption } from '@/contracts/workoutSession/records';
import type { SessionSummaryView } from '@/domain/workout/flow/summaryView';
import type { SessionNoteHandle } from '@/domain/workout/flow/useSessionNote';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';
import { Accordion } from '@/ui/chrome/accordion';
import { ChoiceChip } from '@/ui/kit/choiceChip';
import { Icon } from '@/ui/kit/icon';
import { Input } from '@/ui/kit/input';
import { Pressable } from '@/ui/kit/press/pressable';
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '@/ui/kit/select';
import { FieldLabel } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

/**
 * The Record type makes the compiler ask for a text for each option. The picker builds its list
 * from these entries, so their order here is the order on the screen.
 */
const OPTIONS: Record<SummaryNoteOption, TextKey> = {
  pain: 'training:session.summaryNotes.options.pain',
  equipment: 'training:session.summaryNotes.options.equipment',
  intensity: 'training:session.summaryNotes.options.intensity',
  off_day: 'training:session.summaryNotes.options.offDay',
};

interface SessionNotesProps {
  /**
   * One chip is shown for each; with an empty list the question about the exercise is left out
   * too.
   */
  exercises: SessionSummaryView['exercises'];
  note: SessionNoteHandle;
  /**
   * Called when the section is opened, not when it is folded again.
   */
  onOpen: () => void;
}

/** Room for a word on the workout, folded until somebody wants it. */
export function SessionNotes({ exercises, note, onOpen }: SessionNotesProps) {
  // Folding doesn't touch the note, so what was entered is there again on reopening.
  const [isOpen, setOpen] = useState(false);
  // A new reason clears the exercise but keeps the text: from pain with an exercise chosen,
  // picking equipment gives equipment with exerciseId null. Without that, picking off_day would
  // hide the chips and leave an exercise in the note that nobody can see.
  const { value, onChange } = note;
  const toggle = () => {
    // isOpen still holds the state before this press, so false means that the section is about to
    // open.
    if (!isOpen) onOpen();
    setOpen(!isOpen);
  };
  // At most one exercise is chosen: pressing another chip replaces the id, and pressing the
  // selected one sets it back to null. The chips wait for a reason and stay away for off_day.
  return (
    <View className="gap-2">
      <Pressable
        role="button"
        aria-expanded={isOpen}
        aria-label={t('training:session.summaryNotes.cta')}
        onPress={toggle}
        testID="session-notes"
        className="min-h-11 flex-row items-center justify-center gap-2 active:opacity-70"
      >
        <Icon as={PencilSimpleIcon} preset="compact" className="text-muted-foreground" />
        <Text className="text-muted-foreground text-sm">{t('training:session.summaryNotes.cta')}</Text>
      </Pressable>
      <Accordion open={isOpen}>
        <View className="gap-4 pb-2">
          <ReasonPicker
            option={value.option}
            onChange={(option) => onChange({ ...value, option, exerciseId: null })}
          />
          {value.option !== null && value.option !== 'off_day' && exercises.length > 0 && (
            <View className="gap-2">
              <FieldLabel>{t('training:session.summaryNotes.exercisePrompt')}</FieldLabel>
              <View className="flex-row flex-wrap gap-2">
                {exercises.map(({ id, name }) => (
                  <ChoiceChip
                    key={id}
                    size="compact"
                    label={name}
                    selected={value.exerciseId === id}
                    onSelectedChange={(selected) => onChange({ ...value, exerciseId: selected ? id : null })}
                  />
                ))}
              </View>
            </View>
          )}
          <View className="gap-2">
            <FieldLabel>{t('training:session.summaryNotes.freeTextLabel')}</FieldLabel>
            <Input
              multiline
              maxLength={WORKOUT_SESSION_MAX_TEXT_CHARS}
              aria-label={t('training:session.summaryNotes.freeTextLabel')}
              placeholder={t('training:session.summaryNotes.freeTextPlaceholder')}
              value={value.freeText}
              onChangeText={(freeText) => onChange({ ...value, freeText })}
              onBlur={note.onFreeTextSettled}
              testID="session-note-text"
            />
          </View>
          {note.saveState === 'failed' && (
            <View className="flex-row items-center justify-between gap-3">
              <Text role="alert" className="min-w-0 flex-1 text-destructive text-sm">
                {t('training:session.summaryNotes.saveFailed')}
              </Text>
              <Pressable
                role="button"
                onPress={note.onRetry}
                className="min-h-11 justify-center px-2 active:opacity-70"
              >
                <Text className="font-sans-bold text-sm">{t('common:actions.retry')}</Text>
              </Pressable>
            </View>
          )}
        </View>
      </Accordion>
    </View>
  );
}

interface ReasonPickerProps {
  /**
   * Null is turned into undefined for the Select, which then shows the placeholder.
   */
  option: SummaryNoteOption | null;
  /**
   * Doesn't take null: the list has no entry for "no reason", so a choice can be exchanged here
   * but not withdrawn.
   */
  onChange: (option: SummaryNoteOption) => void;
}

/**
 * The Select hands back a plain string. The cast holds because the items take their values from
 * the keys of OPTIONS.
 */
const ReasonPicker = ({ option, onChange }: ReasonPickerProps) => (
  <Select
    value={option ? { value: option, label: t(OPTIONS[option]) } : undefined}
    onValueChange={({ value }) => onChange(value as SummaryNoteOption)}
  >
    <SelectTrigger accessibilityLabel={t('training:session.summaryNotes.placeholder')}>
      <SelectValue placeholder={t('training:session.summaryNotes.placeholder')} />
    </SelectTrigger>
    <SelectContent>
      {Object.entries(OPTIONS).map(([value, label]) => (
        <SelectItem key={value} value={value} label={t(label)} />
      ))}
    </SelectContent>
  </Select>
);
