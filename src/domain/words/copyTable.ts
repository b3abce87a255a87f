import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';

type Entry = TextKey | readonly TextKey[] | ((...values: never[]) => string);

type Copy<Entries> = {
  readonly [Name in keyof Entries]: Entries[Name] extends TextKey
    ? string
    : Entries[Name] extends readonly TextKey[]
      ? readonly string[]
      : Entries[Name];
};

function read(entry: Entry) {
  if (typeof entry === 'function') return entry;
  return typeof entry === 'string' ? t(entry) : entry.map((key) => t(key));
}

/** Texts under short names. A key is looked up when its text is first read; functions stay as they are. */
export function copyTable<const Entries extends Record<string, Entry>>(entries: Entries): Copy<Entries> {
  const table = {};
  for (const [name, entry] of Object.entries(entries)) {
    let value: ReturnType<typeof read> | undefined;
    Object.defineProperty(table, name, {
      enumerable: true,
      get() {
        value ??= read(entry);
        return value;
      },
    });
  }
  return table as Copy<Entries>;
}
