// Names what runs on the phone's UI thread but calls a function that lives on the other one. Browsers have one thread:
// only a phone would crash.
const { readFileSync } = require('node:fs');
const { parseSync, transformFromAstSync, traverse, types: t } = require('@babel/core');
const { fileOf, sources } = require('./sources.cjs');

const parserOpts = { plugins: ['typescript', 'jsx'] };
const plugins = [['react-native-worklets/plugin', {}]];

/** Each file as phones get it: what runs on the UI thread is made there by a factory of its own. */
const programs = new Map(
  sources('test', 'web').map((filename) => {
    const ast = parseSync(readFileSync(filename, 'utf8'), { filename, parserOpts, configFile: false });
    const options = { filename, plugins, ast: true, code: false, configFile: false, cloneInputAst: false };
    return [filename, transformFromAstSync(ast, undefined, options).ast];
  }),
);

const isMadeOnUiThread = ({ callee }) => /Factory$/.test(callee.id?.name ?? '');

/** What a name stands for, whichever of our files it comes from. */
function meaningOf({ path }, filename) {
  if (path.isVariableDeclarator()) return path.node.init;
  if (!path.isImportSpecifier()) return path.node;
  const file = fileOf(path.parent.source.value, filename);
  let meaning;
  traverse(programs.get(file) ?? t.file(t.program([])), {
    Program(program) {
      const binding = program.scope.getBinding(path.node.imported.name);
      if (binding) meaning = meaningOf(binding, file);
      program.stop();
    },
  });
  return meaning;
}

/** A gesture may ask for its callbacks on the other thread. */
const staysOnOther = (call) =>
  (call.findParent((parent) => parent.isObjectExpression())?.node.properties ?? []).some(
    ({ key, value }) => key?.name === 'runOnJS' && value.value === true,
  );

const faults = [];
for (const [filename, program] of programs) {
  traverse(program, {
    CallExpression(made) {
      if (!isMadeOnUiThread(made.node) || staysOnOther(made)) return;
      made.get('callee').traverse({
        CallExpression({ node: { callee, loc } }) {
          const binding = t.isIdentifier(callee) && made.scope.getBinding(callee.name);
          if (!binding || !t.isFunction(meaningOf(binding, filename))) return;
          faults.push(`${filename}:${loc?.start.line} calls ${callee.name}, which is no worklet`);
        },
      });
    },
  });
}
for (const fault of faults) console.error(fault);
process.exitCode = faults.length > 0 ? 1 : 0;
