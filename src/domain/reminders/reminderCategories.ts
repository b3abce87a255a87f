import type { Href } from 'expo-router';
import type { Reminder, ReminderKind } from '@/contracts/settings/reminders';
import { type ActivityMode, modeLabel } from '@/domain/walks/activityModes';
import { t } from '@/session/i18n/t';

/** Where a press on a reminder leads; for a meal, the trainee is asked how to tell of it. */
type ReminderTap = { href: Href } | { ask: 'mealReport' };

interface ReminderPreset {
  id: string;
  /** "HH:MM" */
  localTime: string;
  /** Without one, it goes by its category's name. */
  name?: () => string;
  tap?: ReminderTap;
}

interface ReminderCategory {
  kind: ReminderKind;
  name: () => string;
  /** The middle of its notices' keys, for all but meals. */
  notice: 'workout' | 'water' | 'weighIn' | 'sleep' | 'supplement' | 'other' | null;
  tap: ReminderTap;
  /** Its presets are chosen in a menu of their own. */
  nested?: true;
  presets: readonly ReminderPreset[];
}

/** The meals of a day, by which reminders go. */
export const REMINDER_SLOTS = ['breakfast', 'midMorning', 'lunch', 'afternoon', 'dinner'] as const;
export type ReminderSlot = (typeof REMINDER_SLOTS)[number];

export const SLOT_TIMES: Record<ReminderSlot, string> = {
  breakfast: '08:00',
  midMorning: '10:30',
  lunch: '13:00',
  afternoon: '16:30',
  dinner: '19:30',
};

export const presetLabel = (name: ReminderSlot | 'sleep'): string => t(`app:reminderPresets.${name}`);

const TODAY: ReminderTap = { href: '/today' };

const outside = (id: ActivityMode, localTime: string): ReminderPreset => ({
  id,
  localTime,
  name: () => modeLabel(id),
  tap: { href: { pathname: '/walk', params: { mode: id } } },
});

const gymName = () => t('gym:copy.locations.gym');

const categoryNameOf = (key: NonNullable<ReminderCategory['notice']> | 'meal') => () =>
  t(`app:reminderCategories.${key}`);

/** In the order in which they are chosen. */
const CATEGORIES: { [Kind in ReminderKind]: ReminderCategory & { kind: Kind } } = {
  meal: {
    kind: 'meal',
    name: categoryNameOf('meal'),
    notice: null,
    tap: { ask: 'mealReport' },
    nested: true,
    presets: REMINDER_SLOTS.map((slot) => ({
      id: slot,
      localTime: SLOT_TIMES[slot],
      name: () => presetLabel(slot),
    })),
  },
  workout: {
    kind: 'workout',
    name: categoryNameOf('workout'),
    notice: 'workout',
    tap: { href: '/training' },
    nested: true,
    presets: [
      { id: 'workout', localTime: '18:00', name: gymName },
      outside('walk', '18:30'),
      outside('run', '07:00'),
      outside('cycle', '17:00'),
    ],
  },
  water: {
    kind: 'water',
    name: categoryNameOf('water'),
    notice: 'water',
    tap: { href: { pathname: '/today', params: { open: 'water' } } },
    presets: [
      { id: 'waterMorning', localTime: '11:00' },
      { id: 'waterAfternoon', localTime: '15:00' },
    ],
  },
  weigh_in: {
    kind: 'weigh_in',
    name: categoryNameOf('weighIn'),
    notice: 'weighIn',
    tap: { href: { pathname: '/progress', params: { open: 'weight' } } },
    presets: [{ id: 'weighIn', localTime: '07:30' }],
  },
  sleep: {
    kind: 'sleep',
    name: categoryNameOf('sleep'),
    notice: 'sleep',
    tap: TODAY,
    presets: [{ id: 'sleep', localTime: '22:30', name: () => presetLabel('sleep') }],
  },
  supplement: {
    kind: 'supplement',
    name: categoryNameOf('supplement'),
    notice: 'supplement',
    tap: TODAY,
    presets: [{ id: 'supplement', localTime: '09:00' }],
  },
  other: {
    kind: 'other',
    name: categoryNameOf('other'),
    notice: 'other',
    tap: TODAY,
    presets: [{ id: 'other', localTime: '12:00' }],
  },
};

/** What one can be reminded of. */
export const REMINDER_CATEGORIES: readonly ReminderCategory[] = Object.values(CATEGORIES);

/** A service newer than the app may know more kinds: they pass for meals. */
export const categoryOf = (kind: string | undefined): ReminderCategory =>
  REMINDER_CATEGORIES.find((category) => category.kind === kind) ?? CATEGORIES.meal;

export const categoryName = (kind: string): string => categoryOf(kind).name();

export const presetName = (preset: ReminderPreset, kind: ReminderKind): string =>
  preset.name?.() ?? categoryName(kind);

/** As a menu names it: two of one name are told apart by their time. */
export function presetMenuTitle({ kind, presets }: ReminderCategory, preset: ReminderPreset): string {
  const name = presetName(preset, kind);
  const isShared = presets.filter((one) => presetName(one, kind) === name).length > 1;
  return isShared ? `${name} ${preset.localTime}` : name;
}

/** Between a preset's name and the trainee's own, where only the first tells what it is for: "ריצה: עם דנה". */
export const OWN_NAME = ': ';

/** The preset that a reminder was made from, known by its name. */
export function presetOf({
  kind,
  label,
  localTime,
}: Pick<Reminder, 'kind' | 'label' | 'localTime'>): ReminderPreset | undefined {
  const category = categoryOf(kind);
  const named = category.presets.filter((preset) => {
    const name = presetName(preset, category.kind);
    return label === name || (category.nested && label?.startsWith(name + OWN_NAME));
  });
  return named.find((preset) => preset.localTime === localTime) ?? named[0];
}

/** Walks, runs and what the trainee has named are no sessions of the programme. */
export const remindsOfGym = ({ kind, label }: Pick<Reminder, 'kind' | 'label'>): boolean =>
  kind === 'workout' && (label === null || label === gymName());

export function findPreset(id: string): { category: ReminderCategory; preset: ReminderPreset } | undefined {
  for (const category of REMINDER_CATEGORIES) {
    const preset = category.presets.find((one) => one.id === id);
    if (preset) return { category, preset };
  }
  return undefined;
}

export function reminderTap(kind: string | undefined, label?: string | null): ReminderTap {
  const category = categoryOf(kind);
  const preset = presetOf({ kind: category.kind, label: label ?? null, localTime: '' });
  return preset?.tap ?? category.tap;
}
