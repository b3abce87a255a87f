const { createHash } = require('node:crypto');
const { readdirSync, readFileSync } = require('node:fs');
const { basename, dirname, join, relative } = require('node:path');

const TEXTS = join(__dirname, '../src/texts');
const CATALOGUE = join(__dirname, '../src/ui/kit/image/imageCatalog.ts');
const isTable = (name) => !/^(texts|stored)\./.test(name) && !name.includes('.test.');

/** The file of each group of keys: "training:session" is that of "training:session.focus.setOf". */
const textHomes = new Map(
  readdirSync(TEXTS)
    .filter(isTable)
    .flatMap((name) =>
      [...readFileSync(join(TEXTS, name), 'utf8').matchAll(/^\s+'([a-z]+:\w+)/gm)].map(([, group]) => [
        group,
        basename(name, '.ts'),
      ]),
    ),
);

/** The files of all groups that begin so. */
const homesOf = (beginning) =>
  new Set([...textHomes].flatMap(([group, home]) => (group.startsWith(beginning) ? [home] : [])));

/** The lines of the catalogue: a picture's id, its file, and its blurhash as it is written there. */
const pictures = [
  ...readFileSync(CATALOGUE, 'utf8').matchAll(/^ +'(.+?)': picture\(require\('(.+?)'\), (".+")\),$/gm),
].map(([, id, file, blurhash]) => ({ id, file: join(dirname(CATALOGUE), file), blurhash }));

/**
 * A browser fetches the app page by page, and a phone reads it so. Each file brings along the texts whose keys stand in it,
 * and the pictures whose ids do, so that the first screen waits for its own only. They are found by what stands in one
 * literal: the first two levels of a key, and an id or its beginning.
 */
module.exports = ({ template, types }) => ({
  visitor: {
    Program: {
      enter(_, state) {
        state.texts = new Set();
        state.pictures = new Set();
      },
      exit(program, state) {
        const { filename } = state;
        if (filename.includes('/node_modules/') || filename === CATALOGUE) return;
        if (dirname(filename) === TEXTS && isTable(basename(filename))) {
          const table = program.node.body.find((one) => types.isExportNamedDeclaration(one));
          const { name } = table.declaration.declarations[0].id;
          const keep = `import { stored } from '@/texts/stored'; Object.assign(stored, ${name});`;
          program.pushContainer('body', template.statements(keep)());
          return;
        }
        const lines = [...state.texts].map((home) => `import '@/texts/${home}';`);
        if (state.pictures.size > 0) {
          const entries = [...state.pictures].map(({ id, file, blurhash }) => {
            const source = relative(dirname(filename), file);
            return `'${id}': { source: require('${source}'), blurhash: ${blurhash} }`;
          });
          lines.push(`Object.assign(require('@/ui/kit/image/imageCatalog').IMAGE_CATALOG, { ${entries} });`);
        }
        program.unshiftContainer(
          'body',
          template.statements(lines.join('\n'), { placeholderPattern: false })(),
        );
      },
    },
    'StringLiteral|TemplateElement'(path, { texts, pictures: named }) {
      const { node, parent } = path;
      const isWhole = types.isStringLiteral(node);
      const text = isWhole ? node.value : node.value.raw;
      const home = textHomes.get(text.match(/^[a-z]+:\w+/)?.[0]);
      if (home) texts.add(home);
      if (!isWhole && (parent.quasis[0] !== node || text.length < 3)) return;
      if (!isWhole && /^[a-z]+:\w*$/.test(text) && homesOf(text).size > 1) {
        throw path.buildCodeFrameError(
          `"${text}" begins keys of several files, so a build can't tell which texts to bring along. ` +
            'Write out the first two levels of the key, as in "app:settings.…".',
        );
      }
      for (const picture of pictures) {
        if (isWhole ? picture.id === text : picture.id.startsWith(text)) named.add(picture);
      }
    },
    /** The catalogue itself comes empty. */
    VariableDeclarator({ node }, { filename }) {
      if (filename === CATALOGUE && node.id.name === 'IMAGE_CATALOG') node.init = types.objectExpression([]);
    },
  },
});

/** Changes when a text or a picture moves, which other files remember, and when they are brought in another way. */
module.exports.version = createHash('sha256')
  .update(JSON.stringify([[...textHomes], pictures, readFileSync(__filename, 'utf8')]))
  .digest('hex');
