const { readdirSync, readFileSync } = require('node:fs');
const { basename, dirname, join } = require('node:path');

const SOURCE = join(__dirname, '../src');
const TEXTS = join(SOURCE, 'texts');
const isTable = (name) => !/^(texts|stored)\./.test(name) && !name.includes('.test.');

/** The file of each group of keys: "training:session" is that of "training:session.focus.setOf". */
const homes = new Map(
  readdirSync(TEXTS)
    .filter(isTable)
    .flatMap((name) =>
      [...readFileSync(join(TEXTS, name), 'utf8').matchAll(/^\s+'([a-z]+:\w+)/gm)].map(([, group]) => [
        group,
        basename(name, '.ts'),
      ]),
    ),
);

/**
 * A browser fetches the app page by page, and each file brings the texts whose keys stand in it: with the first screen
 * come its own texts only. The first two levels of a key stand in one literal, so that they can be found.
 */
module.exports = ({ template, types }) => ({
  visitor: {
    Program: {
      enter: (_, state) => {
        state.brings = new Set();
      },
      exit(program, { filename, brings }) {
        if (dirname(filename) === TEXTS && isTable(basename(filename))) {
          const table = program.node.body.find((one) => types.isExportNamedDeclaration(one));
          const { name } = table.declaration.declarations[0].id;
          const keep = template.statements(
            `import { stored } from '@/texts/stored'; Object.assign(stored, ${name});`,
          );
          program.pushContainer('body', keep());
        } else if (filename.startsWith(SOURCE)) {
          const imports = [...brings].map((home) =>
            types.importDeclaration([], types.stringLiteral(`@/texts/${home}`)),
          );
          program.unshiftContainer('body', imports);
        }
      },
    },
    'StringLiteral|TemplateElement'({ node }, { brings }) {
      const text = typeof node.value === 'string' ? node.value : node.value.raw;
      const home = homes.get(text.match(/^[a-z]+:\w+/)?.[0]);
      if (home) brings.add(home);
    },
  },
});

/** Changes when a group of keys moves to another file, which other files remember. */
module.exports.version = JSON.stringify([...homes]);
