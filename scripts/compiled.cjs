// Names the components and hooks that the React compiler leaves as they are, which are drawn anew at every turn, and those
// that read what passes without React (the time, chance, state of a module): the compiler keeps the first answer for good.
// What can't be compiled says 'use no memo', and why.
const { readFileSync } = require('node:fs');
const { relative } = require('node:path');
const { isMainThread, parentPort, Worker, workerData } = require('node:worker_threads');
const { transformSync } = require('@babel/core');
const { fileOf, sources } = require('./sources.cjs');

const WORKERS = 4;

const isDrawn = (name) => /^(use)?[A-Z]/.test(name);
const HOLDS_DRAWN = /(function|const) (use)?[A-Z]\w*[a-z]\w*( =|[(<])/;

const run = (filename, source, plugin) =>
  transformSync(source, {
    filename,
    configFile: false,
    code: false,
    parserOpts: { plugins: ['typescript', 'jsx'] },
    plugins: [plugin],
  });

const faults = new Set();
const tell = (filename, line, reason) => faults.add(`${relative('', filename)}:${line} ${reason}`);

function compile(filename) {
  const source = readFileSync(filename, 'utf8');
  if (!HOLDS_DRAWN.test(source)) return;
  const logger = {
    logEvent(_, { kind, detail, fnLoc }) {
      if (kind !== 'CompileError' && kind !== 'PipelineError') return;
      if (source.slice(fnLoc?.start.index, fnLoc?.end.index).includes("'use no memo'")) return;
      const { reason, loc } = detail?.options ?? detail ?? {};
      const line = (detail?.primaryLocation?.() ?? loc ?? fnLoc)?.start?.line;
      tell(filename, line, reason ?? 'could not be compiled');
    },
  };
  run(filename, source, ['react-compiler', { noEmit: true, logger, panicThreshold: 'none' }]);
}

/** Functions by their file and name, each with what it reads and calls by itself, not in functions within it. */
const functions = new Map();

/** The function of the module in which something runs as soon as that is called, and the parameter it is a default of. */
function ownerOf(path) {
  const owner = path.getFunctionParent();
  if (!owner) return undefined;
  const named = owner.isFunctionDeclaration() ? owner : owner.parentPath;
  const { id } = named.node;
  if (!id?.name || !(named.isFunctionDeclaration() || named.isVariableDeclarator())) return undefined;
  if (named.scope.getBinding(id.name)?.scope !== path.scope.getProgramParent()) return undefined;
  const parameter = path.find((one) => one.parentPath === owner && one.listKey === 'params');
  return { name: id.name, parameter: parameter?.isAssignmentPattern() ? parameter.key : undefined };
}

function note(path, filename, what) {
  const owner = ownerOf(path);
  if (!owner) return;
  const key = `${filename}#${owner.name}`;
  if (!functions.has(key)) functions.set(key, { filename, name: owner.name, notes: [] });
  functions.get(key).notes.push({ ...what, parameter: owner.parameter, line: path.node.loc.start.line });
}

/** What is only ever filled once stays the same. */
const changes = ({ constantViolations }) =>
  constantViolations.some(({ node }) => node.operator !== '??=' && node.operator !== undefined);

const PASSING = { 'Date.now': 'the time', 'performance.now': 'the time', 'Math.random': 'chance' };
const reader = {
  visitor: {
    NewExpression(path, { filename }) {
      const { callee, arguments: given } = path.node;
      if (callee.name === 'Date' && given.length === 0) note(path, filename, { reads: 'the time' });
    },
    CallExpression(path, { filename }) {
      const { callee, arguments: given } = path.node;
      const passes = PASSING[`${callee.object?.name}.${callee.property?.name}`];
      if (passes) note(path, filename, { reads: passes });
      const binding = callee.name && path.scope.getBinding(callee.name);
      if (!binding || isDrawn(callee.name)) return;
      const isImported = binding.path.isImportSpecifier();
      const file = isImported ? fileOf(binding.path.parent.source.value, filename) : filename;
      const name = isImported ? binding.path.node.imported.name : callee.name;
      note(path, filename, { calls: `${file}#${name}`, name: callee.name, given: given.length });
    },
    ReferencedIdentifier(path, { filename }) {
      const binding = path.scope.getBinding(path.node.name);
      if (binding?.kind !== 'let' || !binding.scope.path.isProgram() || !changes(binding)) return;
      note(path, filename, { reads: `"${path.node.name}", which changes` });
    },
  },
};

/** What a call reads that passes; a default only counts where nothing is given in its place. */
function passing(key, given, above = []) {
  if (above.includes(key)) return undefined;
  for (const { reads, calls, given: givenThere, parameter } of functions.get(key)?.notes ?? []) {
    if (parameter < given) continue;
    const found = reads ?? passing(calls, givenThere, [...above, key]);
    if (found) return found;
  }
  return undefined;
}

function nameWhatPasses(filenames) {
  for (const filename of filenames) run(filename, readFileSync(filename, 'utf8'), reader);
  for (const { filename, name, notes } of functions.values()) {
    if (!isDrawn(name)) continue;
    for (const { reads, calls, given, line, name: called } of notes) {
      const found = reads ?? passing(calls, given);
      if (found) tell(filename, line, `reads ${found}, while drawing${called ? `, by ${called}` : ''}`);
    }
  }
}

if (isMainThread) {
  const filenames = sources('test');
  for (let first = 0; first < WORKERS; first++) {
    const share = filenames.filter((_, place) => place % WORKERS === first);
    new Worker(__filename, { workerData: share }).on('message', (found) => {
      for (const fault of found) faults.add(fault);
    });
  }
  nameWhatPasses(filenames);
  process.on('exit', () => {
    for (const fault of [...faults].sort()) console.error(fault);
    if (faults.size > 0) process.exitCode = 1;
  });
} else {
  workerData.forEach(compile);
  parentPort.postMessage([...faults]);
}
