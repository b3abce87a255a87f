/*
 * Holds the sample data that the menu variants share: the items to choose from, the exercise they
 * belong to, and the props that a variant takes. As all variants draw the same data, they differ
 * only in their form.
 */
import type { Icon } from 'phosphor-react-native';
import { ArrowsClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowsClockwise';
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { FlameIcon } from 'phosphor-react-native/src/icons/Flame';
import { TrashIcon } from 'phosphor-react-native/src/icons/Trash';

export interface MenuLabItem {
  /**
   * Reported to `onSelect`, and also the React key and part of the test id of the row, so it has
   * to be unique in a list.
   */
  key: string;
  label: string;
  note?: string;
  icon: Icon;
  /** Shown, but not to be chosen. */
  inert?: boolean;
  /**
   * Changes only the colour, and gives way to `inert` when both are set.
   */
  destructive?: boolean;
}

export const MENU_LAB_ITEMS: readonly MenuLabItem[] = [
  { key: 'numbers', label: 'עריכת מספרים', note: 'סטים, חזרות ומנוחה', icon: BarbellIcon },
  { key: 'superset', label: 'סופר-סט', note: 'שני התרגילים ברצף, ואז מנוחה', icon: ArrowsClockwiseIcon },
  {
    key: 'dropSet',
    label: 'דרופ-סט לא מתאים לתרגיל הזה',
    note: 'לחיצה עם מוט צריכה ספוטר כדי להוריד משקל באמצע',
    icon: FlameIcon,
    inert: true,
  },
  { key: 'remove', label: 'הסרה מהיום', icon: TrashIcon, destructive: true },
];

export const SAMPLE_EXERCISE = { name: 'לחיצת חזה עם מוט', detail: '3 × 8-12 · מוט', position: '2' };

/** What every way of showing the menu is given. */
export interface MenuLabMenuProps {
  items: readonly MenuLabItem[];
  onSelect: (key: string) => void;
}
