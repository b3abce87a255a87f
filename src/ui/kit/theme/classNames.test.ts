/*
 * Searches the TypeScript sources for string literals that look like class lists and reports each
 * word the theme makes no CSS for, with its path. The theme is loaded from `global.css` plus our
 * colour names. One lookup serves twice: it helps to tell class lists from other strings, then
 * judges their words.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import { __unstable__loadDesignSystem as loadTheme } from 'tailwindcss';

const SOURCES = join(__dirname, '../../..');
const PACKAGES = join(SOURCES, '../node_modules');
const SHEETS: Record<string, string> = {
  tailwindcss: join(PACKAGES, 'tailwindcss/index.css'),
  uniwind: join(PACKAGES, 'uniwind/uniwind.css'),
};

/** A build tells uniwind the names of our colours, and writes them into its sheet. */
const COLOURS = Array.from(
  new Set(readFileSync(join(__dirname, 'tokens.css'), 'utf8').match(/--color-[\w-]+(?=:)/g)),
  (name) => `${name}: unset;`,
);
/**
 * The test asks only whether a class exists, so the colours need names but no values.
 */
const OURS = `@theme { ${COLOURS.join(' ')} }`;

const theme = loadTheme(`${readFileSync(join(SOURCES, 'global.css'), 'utf8')}\n${OURS}`, {
  base: SOURCES,
  loadStylesheet: async (name, base) => {
    // A name outside the table is a path relative to the sheet that imports it, which is why
    // `base` is returned for nested imports.
    const path = SHEETS[name] ?? resolve(base, name);
    return { path, base: dirname(path), content: readFileSync(path, 'utf8') };
  },
});

const COMMENT = /\/\*[\s\S]*?\*\/|(?<=^|\s)\/\/.*$/gm;
/**
 * The first group is filled only for a literal given straight to a `className` attribute. Template
 * strings with a `$` don't match.
 */
const LITERAL = /([cC]lassName=\{?)?(?:'([^'\n]*)'|"([^"\n]*)"|`([^`$]*)`)/g;
const CLASS_LIKE = /^[!-]?[a-z][a-z0-9]*(?:[-:][\w.%/[\]()=*@-]+)*!?$/;
/** What begins like this is a class even where it stands alone, as in a table of looks. */
const SURELY_CLASS = /^(?:text|bg|rounded|shadow|gap|size|(?:min-|max-)?[hw]|p[xytbse]?)-/;

/** The words of a source that stand where classes do. */
function classesIn(source: string, isKnown: (word: string) => boolean): string[] {
  return Array.from(source.replace(COMMENT, '').matchAll(LITERAL)).flatMap(([, attribute, ...texts]) => {
    const words = texts.join('').split(/\s+/).filter(Boolean);
    // One word out of shape, such as one with a capital, rules out the whole literal.
    if (!words.every((word) => CLASS_LIKE.test(word))) return [];
    // Elsewhere one sure or known word is enough to have all its neighbours checked too.
    return attribute || words.some((word) => SURELY_CLASS.test(word) || isKnown(word)) ? words : [];
  });
}

test('every class name in the source is known to the theme', async () => {
  const { candidatesToCss } = await theme;
  const isKnown = (word: string) => candidatesToCss([word])[0] !== null;
  const unknown = readdirSync(SOURCES, { recursive: true, encoding: 'utf8' })
    .filter((path) => /(?<!\.test|\.d)\.tsx?$/.test(path) && !path.startsWith('ui/kit/theme/'))
    .flatMap((path) =>
      classesIn(readFileSync(join(SOURCES, path), 'utf8'), isKnown)
        .filter((word) => !isKnown(word))
        .map((word) => `${path}: ${word}`),
    );
  expect(unknown).toEqual([]);
});
