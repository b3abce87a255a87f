import { useState } from 'react';
import { isUntilValid, type ReminderDraft } from '@/domain/reminders/reminderDraft';
import { hoursLabel, SEPARATOR, weeksLabel } from '@/domain/reminders/repeatTexts';
import { t } from '@/session/i18n/t';
import { CardSeparator } from '@/ui/kit/card';
import type { MenuEntry } from '../choiceMenu';
import { FormRow } from './formRow';
import { ReminderChoiceField } from './reminderChoiceField';
import { ReminderTimePicker } from './reminderTimePicker';

/** The letter tells which of the two it is, the number how many; none within the day is once. */
const FREQUENCIES: readonly MenuEntry[] = [
  {
    id: 'inDay',
    title: t('app:settings.reminderFrequencyInDay'),
    choices: [0, 1, 2, 3, 4].map((hours) => ({ id: `h${hours}`, title: hoursLabel(hours || null) })),
  },
  {
    id: 'acrossWeeks',
    title: t('app:settings.reminderFrequencyAcrossWeeks'),
    choices: [1, 2, 3, 4].map((weeks) => ({ id: `w${weeks}`, title: weeksLabel(weeks) })),
  },
];

/** The last ring of the day, until the trainee says otherwise. */
const UNTIL = ['21:00', '23:00'];

export function withFrequency(draft: ReminderDraft, id: string): ReminderDraft {
  const count = Number(id.slice(1));
  if (id.startsWith('w')) {
    return { ...draft, everyWeeks: count, anchorDate: count > 1 ? draft.anchorDate : null };
  }
  if (count === 0) return { ...draft, everyHours: null, until: null };
  const until = draft.until ?? UNTIL.find((time) => time > draft.localTime) ?? null;
  return { ...draft, everyHours: count, until };
}

function frequencyLabel({ everyHours, everyWeeks }: ReminderDraft): string {
  const parts = [
    ...(everyHours ? [hoursLabel(everyHours)] : []),
    ...(everyWeeks > 1 ? [weeksLabel(everyWeeks)] : []),
  ];
  return parts.join(SEPARATOR) || hoursLabel(null);
}

interface ReminderRepeatRowsProps {
  draft: ReminderDraft;
  /** Takes a change of the latest draft: two may come before the next one is drawn. */
  onChange: (change: (draft: ReminderDraft) => ReminderDraft) => void;
  active: boolean;
}

/** How often it rings, within its days and across the weeks. */
export function ReminderRepeatRows({ draft, onChange, active }: ReminderRepeatRowsProps) {
  const [isOpened, setOpened] = useState(false);
  const isValid = isUntilValid(draft);
  const isOpen = isOpened || !isValid;
  return (
    <>
      <ReminderChoiceField
        testID="reminder-frequency"
        title={t('app:settings.reminderFrequency')}
        menu={FREQUENCIES}
        label={frequencyLabel(draft)}
        onSelect={(id) => onChange((latest) => withFrequency(latest, id))}
      />
      {draft.everyHours !== null && (
        <>
          <CardSeparator />
          <FormRow
            testID="reminder-until"
            label={t('app:settings.reminderUntil')}
            value={isValid ? (draft.until ?? '') : t('app:settings.reminderUntilBeforeStart')}
            valueTone={isValid ? 'muted' : 'alert'}
            expanded={isOpen}
            onPress={() => setOpened(!isOpened)}
          />
          {isOpen && (
            <ReminderTimePicker
              testID="reminder-until-time"
              active={active}
              value={draft.until ?? draft.localTime}
              onChange={(change) => {
                // One that stood open because of a wrong time doesn't close under the finger that mends it.
                setOpened(true);
                onChange((latest) => ({ ...latest, until: change(latest.until ?? latest.localTime) }));
              }}
            />
          )}
        </>
      )}
    </>
  );
}
