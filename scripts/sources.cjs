const { existsSync, readdirSync } = require('node:fs');
const { dirname, join, resolve } = require('node:path');

/** Our own files whose names don't have one of these endings before the last: "test", "web". */
exports.sources = (...without) =>
  readdirSync('src', { recursive: true })
    .filter((name) => /\.tsx?$/.test(name) && !['d', ...without].includes(name.split('.').at(-2)))
    .map((name) => resolve('src', name));

/** The file of ours that an import names, if it is one. */
exports.fileOf = (source, importer) => {
  if (!/^(@\/|\.)/.test(source)) return undefined;
  const path = source.startsWith('@/') ? resolve('src', source.slice(2)) : join(dirname(importer), source);
  return ['.ts', '.tsx'].map((ending) => path + ending).find(existsSync);
};
