import { readdirSync } from 'node:fs';
import { texts } from './texts';

const FILES = readdirSync(__dirname).filter((name) => !/^(texts|stored)\./.test(name));

/** The keys of each file. */
const keysOf = (file: string): string[] =>
  Object.values<Record<string, string>>(require(`./${file}`)).flatMap((table) => Object.keys(table));

/** The part of a key that belongs to one file: "training:session" of "training:session.focus.setOf". */
const groupOf = (key: string) => key.split('.')[0];

test('each group of keys stands in one file, which the app knows', () => {
  const homes = new Map<string | undefined, Set<string>>();
  for (const file of FILES) {
    for (const key of keysOf(file)) {
      expect(texts).toHaveProperty([key]);
      homes.set(groupOf(key), (homes.get(groupOf(key)) ?? new Set()).add(file));
    }
  }
  const shared = [...homes].filter(([, files]) => files.size > 1).map(([group, files]) => [group, ...files]);
  expect(shared).toEqual([]);
});
