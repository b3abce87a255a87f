import { readdirSync } from 'node:fs';
import { transformSync } from '@babel/core';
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

test('a build refuses a key of which it can’t tell the file', () => {
  const built = (code: string) =>
    transformSync(code, { configFile: false, filename: __filename, plugins: ['./scripts/bringAlong.cjs'] });
  expect(() => built(`t(\`app:\${area}.logout\`)`)).toThrow('Write out the first two levels');
  expect(built(`t(\`app:settings.\${action}\`)`)?.code).toContain('@/texts/settings');
});
