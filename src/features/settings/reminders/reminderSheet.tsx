/*
 * Shows the sheet in which a reminder is made or changed: its type and name, time, days and
 * repetition. The sheet holds a draft of its own, fills it anew when another editor object
 * arrives, and hands it to the owner only when the save button is pressed. The form keeps no copy
 * of that draft; its fields send functions that lead from the latest draft to the next, so two
 * quick changes don't undo each other. For a new reminder, picking a type also brings days that
 * fit the trainee's program.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { Reminder, ReminderKind } from '@/contracts/settings/reminders';
import { useTraining } from '@/domain/program/useTraining';
import {
  draftIsValid,
  draftOf,
  NEW_REMINDER,
  ownNameOf,
  REMINDER_LABEL_MAX,
  type ReminderDraft,
  saysWhatFor,
  withOwnName,
} from '@/domain/reminders/reminderDraft';
import { activityReminderDays, workoutReminderDays } from '@/domain/reminders/trainingDays';
import { t } from '@/session/i18n/t';
import { mayLeaveUnsaved } from '@/session/shell/mayLeaveUnsaved';
import { Card, CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetInput } from '@/ui/kit/sheets/sheetInput';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Text } from '@/ui/kit/text/text';
import { ReminderDayCircles } from './reminderDayCircles';
import { ReminderRepeatRows } from './reminderRepeatRows';
import { ReminderTimePicker } from './reminderTimePicker';
import { ReminderTypeField } from './reminderTypeField';

interface ReminderSheetProps {
  /** What is edited; the sheet is open as long as there is something. */
  editor: { reminder: Reminder | null } | null;
  /** What is edited is on its way. */
  saving: boolean;
  /** So is this or another change: it has to wait. */
  busy: boolean;
  errorMessage?: string;
  onSave: (draft: ReminderDraft) => void;
  onDelete: () => void;
  onClose: () => void;
}

/** Makes a reminder, or changes one. */
export function ReminderSheet({
  editor,
  saving,
  busy,
  errorMessage,
  onSave,
  onDelete,
  onClose,
}: ReminderSheetProps) {
  // Keeps the last editor when the prop turns null, and with it the title and the delete button of
  // a leaving sheet.
  const [edited, setEdited] = useState(editor);
  // The draft as it was on opening, against which closing checks for unsaved changes.
  const [first, setFirst] = useState(NEW_REMINDER);
  const [draft, setDraft] = useState(NEW_REMINDER);
  // The last one stays to be seen while the sheet leaves.
  if (editor && editor !== edited) {
    // Editors are compared by identity: the owner has to pass the same object while the sheet is
    // open, as a new one, even for the same reminder, would replace the draft.
    const opened = editor.reminder ? draftOf(editor.reminder) : NEW_REMINDER;
    // Set during rendering, so React renders again with the new draft before the old one can be
    // seen. Without this line the condition would hold on each pass and rendering would not end.
    setEdited(editor);
    setFirst(opened);
    setDraft(opened);
  }
  const isNew = !edited?.reminder;

  async function requestClose() {
    // Compared as text, since each change makes a new object. Spreading keeps the order of the
    // keys, so a time turned from 08:00 to 09:00 and back counts as unchanged. While saving, the
    // draft is already on its way and closing asks nothing.
    const isChanged = !saving && JSON.stringify(draft) !== JSON.stringify(first);
    if (!isChanged || (await mayLeaveUnsaved())) onClose();
  }

  return (
    <Sheet
      open={editor !== null}
      onClose={requestClose}
      title={t(isNew ? 'app:settings.reminderNew' : 'app:settings.reminder')}
      initialSize="large"
      footer={
        <View className="gap-3">
          {errorMessage && (
            <Text testID="reminder-error" aria-live="polite" className="text-center text-destructive text-sm">
              {errorMessage}
            </Text>
          )}
          <GlassPillButton
            testID="reminder-save"
            label={t('common:actions.save')}
            variant="activity"
            tone="brand"
            busy={busy}
            disabled={!draftIsValid(draft)}
            onPress={() => onSave(draft)}
          />
        </View>
      }
    >
      <ReminderForm
        draft={draft}
        onChange={setDraft}
        isNew={isNew}
        saving={saving}
        busy={busy}
        onDelete={onDelete}
      />
    </Sheet>
  );
}

interface ReminderFormProps {
  draft: ReminderDraft;
  /**
   * Takes a function and not a finished draft, so a change made before the next render still
   * builds on the one before it.
   */
  onChange: (change: (draft: ReminderDraft) => ReminderDraft) => void;
  isNew: boolean;
  /**
   * Locks and dims the whole form, while busy reaches only the delete button here.
   */
  saving: boolean;
  busy: boolean;
  onDelete: () => void;
}

function ReminderForm({ draft, onChange, isNew, saving, busy, onDelete }: ReminderFormProps) {
  const daysFor = useDaysFor();
  // The class below holds off touches only. A wheel can also be moved by keys or still be turning,
  // so it has to be told that it is out of use.
  const isActive = !saving;
  /** May be the type's own name, on the way to a longer one. */
  const [typed, setTyped] = useState('');
  return (
    <SheetScrollView
      // What is changed now would be lost when the sheet closes.
      contentContainerClassName={cn('gap-4', saving && 'pointer-events-none opacity-45')}
    >
      <Card>
        <ReminderTypeField
          kind={draft.kind}
          label={draft.label}
          localTime={draft.localTime}
          onPick={(type, presetId) =>
            onChange((latest) => ({
              ...latest,
              ...type,
              daysOfWeek: isNew ? daysFor(type.kind, presetId, latest.daysOfWeek) : latest.daysOfWeek,
            }))
          }
        />
        <View className="gap-2 px-4 pb-3">
          <SheetInput
            testID="reminder-name"
            aria-label={t('app:settings.reminderName')}
            placeholder={t('app:settings.reminderName')}
            maxLength={REMINDER_LABEL_MAX}
            returnKeyType="done"
            value={ownNameOf(draft) || (typed === draft.label ? typed : '')}
            onChangeText={(name) => {
              // Remembered because ownNameOf gives nothing for a text that equals the type's own
              // name, and the field would go blank in the middle of typing. It is shown only as
              // long as it is still the draft's label, so picking another type lets go of it.
              setTyped(name);
              onChange((latest) => ({ ...latest, label: withOwnName(latest, name) }));
            }}
          />
          {!saysWhatFor(draft) && (
            <Text className="px-2 text-muted-foreground text-sm">
              {t(draft.kind ? 'app:settings.reminderNameMissing' : 'app:settings.reminderTypeMissing')}
            </Text>
          )}
        </View>
      </Card>
      <Card>
        <ReminderTimePicker
          testID="reminder-time"
          active={isActive}
          value={draft.localTime}
          onChange={(change) => onChange((latest) => ({ ...latest, localTime: change(latest.localTime) }))}
        />
        <CardSeparator />
        <ReminderDayCircles
          days={draft.daysOfWeek}
          onToggle={(change) => onChange((latest) => ({ ...latest, daysOfWeek: change(latest.daysOfWeek) }))}
        />
        {draft.daysOfWeek.length === 0 && (
          <Text aria-live="polite" className="px-4 pb-3 text-center text-destructive text-sm">
            {t('app:settings.reminderDaysMissing')}
          </Text>
        )}
      </Card>
      <Card>
        <ReminderRepeatRows draft={draft} onChange={onChange} active={isActive} />
      </Card>
      {!isNew && (
        <GlassPillButton
          testID="reminder-delete"
          label={t('app:settings.reminderDelete')}
          tone="destructive"
          busy={busy}
          onPress={onDelete}
        />
      )}
    </SheetScrollView>
  );
}

/** The days that suit a new reminder: training has its own, and walks and rides go between them. */
function useDaysFor() {
  const { data } = useTraining();
  // Until the training data is there, this counts 0 sessions with no preferred days, and the form
  // works all the same.
  const sessions = data?.program?.sessions.length ?? 0;
  const preferred = data?.preferredTrainingDays ?? [];
  const training = workoutReminderDays(sessions, preferred);
  const between = activityReminderDays(sessions, preferred);
  const usual = NEW_REMINDER.daysOfWeek;
  return (kind: ReminderKind, presetId: string, chosen: readonly number[]): readonly number[] => {
    // Days that the trainee has picked stay.
    if (![usual, training, between].some((days) => String(days) === String(chosen))) return chosen;
    // Reached only if the chosen days, as a text such as "1,3,5", equal one of the three
    // suggestions, so going from type to type swaps one suggestion for another. Days picked by
    // hand that happen to match count as a suggestion too. Within the kind 'workout', only the
    // preset of that name gets the training days; its other presets get those between.
    const days = kind !== 'workout' ? usual : presetId === 'workout' ? training : between;
    // An empty suggestion would leave the form asking for days right after a type was picked.
    return days.length > 0 ? days : usual;
  };
}
