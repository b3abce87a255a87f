import { stored } from '@/texts/stored';
import type { TextKey } from '@/texts/texts';

/** Our texts come in "one", "two" and a plain form; the runtime's own Hebrew rule calls 0.5 "one" as well. */
const CATALOG_PLURAL_RULE = {
  select: (n: number) => (n === 1 ? 'one' : n === 2 ? 'two' : 'other'),
};

type TextOptions = { count?: number } & Record<string, string | number | undefined>;

/** The text of a key, with its placeholders filled; `count` picks the plural form. A missing text shows its key. */
export function t(key: TextKey, options: TextOptions = {}): string {
  // A newer service may tell of what this app has no words for.
  if (!key) return '';
  const { count } = options;
  const plural = count === undefined ? undefined : stored[`${key}_${CATALOG_PLURAL_RULE.select(count)}`];
  const text = plural ?? stored[key] ?? key;
  return text.replace(/\{\{(\w+)\}\}/g, (_, name: string) => String(options[name] ?? ''));
}
