import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const SCRIPTS = '/_expo/static/js/web/';
/** What stands under every screen, and the first screen itself. */
const START_ROUTES = ['./_layout.tsx', './index.tsx'];

const hashOf = (text) => createHash('sha256').update(text).digest('hex').slice(0, 10);

/** The script with which the page begins, and those that the first routes fetch in turn. */
export function startFiles(folder) {
  const page = readFileSync(join(folder, 'index.html'), 'utf8');
  const entry = page.match(/src="([^"]+)" defer><\/script>\s*<\/body>/)?.[1];
  const code = entry ? readFileSync(join(folder, entry), 'utf8') : '';
  // The table of all routes closes the entry.
  const table = code.split('\n').find((line) => line.includes('"./_layout.tsx":{'));
  const numbers = JSON.parse(table?.match(/\d+,(\{"0":.*\})\);$/)?.[1] ?? 'null');
  const files = START_ROUTES.flatMap((route) => {
    const place = table?.split(`"${route}":{`)[1]?.match(/\(d\[(\d+)\],/)?.[1];
    const found = numbers?.paths[numbers[place]];
    if (!found) throw new Error(`The bundler's entry names no files for ${route}`);
    return found;
  });
  return { entry, files: [...new Set(files)] };
}

/**
 * By itself, the bundler's code fetches a route's files, some fifty, once what stands around the route has run. Those
 * of the first screen come in one file beside the page instead, and so do the fonts.
 */
export function packStart(folder) {
  shortenNames(folder);
  const { entry, files } = startFiles(folder);
  for (const name of readdirSync(join(folder, '_expo')).filter((name) => name.endsWith('.js'))) {
    const path = join(folder, '_expo', name);
    writeFileSync(path, spellExportsOnce(listFilesOnce(readFileSync(path, 'utf8'), files)));
  }

  const code = files.map((file) => readFileSync(join(folder, file), 'utf8').replace(FOOT, ''));
  const start = [DEFINE_EXPORTS, ...code].join('\n');
  const pack = `/_expo/${hashOf(start)}.js`;
  writeFileSync(join(folder, pack), start);

  const fonts = readdirSync(join(folder, 'assets/assets/fonts'))
    .map((name) => `<link rel="preload" as="font" crossorigin href="/assets/assets/fonts/${name}">`)
    .join('');
  const page = join(folder, 'index.html');
  const packed = readFileSync(page, 'utf8')
    .replace('</head>', `${fonts}</head>`)
    .replace(`<script src="${entry}"`, `<script src="${pack}" defer></script>$&`);
  writeFileSync(page, packed);
}

/** With this each file reports to the bundler's runtime that it has been loaded, and names its map. */
const FOOT = /^(\(function\(\)\{var s=typeof document.*|\/\/# .*)$/gm;

/**
 * Whoever imports a page names all its files: in the table of the routes, most of them dozens of times over. Those of
 * the start are there already.
 */
const listFilesOnce = (code, there) =>
  code.replace(/"paths":(\{"\d+":\[.*?\]\})\}/g, (_, json) => {
    const paths = Object.entries(JSON.parse(json)).map(([route, files]) => [
      route,
      files.filter((file) => !there.includes(file)),
    ]);
    const names = [...new Set(paths.flatMap(([, files]) => files))];
    const numbers = paths.map(([route, files]) => `${route}:[${files.map((file) => names.indexOf(file))}]`);
    const spell =
      '((names,paths)=>{for(const route in paths)paths[route]=paths[route].map(at=>names[at]);return paths})';
    return `"paths":${spell}(${JSON.stringify(names)},{${numbers}})}`;
  });

/** A module names its exports in some eighty letters each, which made up a tenth of the start. */
const DEFINE_EXPORTS = `function $exports(module, all) {
  Object.defineProperty(module, '__esModule', { value: true });
  for (const name in all) Object.defineProperty(module, name, { enumerable: true, get: all[name] });
}`;
const EXPORT = String.raw`Object\.defineProperty\(\w+,"(\w+)",\{enumerable:!0,get:function\(\)\{return ([\w$.]+)\}\}\)`;
const EXPORTS = new RegExp(
  String.raw`Object\.defineProperty\((\w+),['"]__esModule['"],\{value:!0\}\)((?:,${EXPORT})*)`,
  'g',
);

const spellExportsOnce = (code) =>
  code.replace(EXPORTS, (_, module, list) => {
    const all = [...list.matchAll(new RegExp(EXPORT, 'g'))].map(([, name, value]) => `${name}:()=>${value}`);
    return `$exports(${module},{${all}})`;
  });

/** Every route names all its files, so that long names would make up a good part of the entry. */
function shortenNames(folder) {
  const names = readdirSync(join(folder, SCRIPTS)).filter((name) => name.endsWith('.js'));
  const shorter = new Map(names.map((name) => [SCRIPTS + name, `/_expo/${hashOf(name)}.js`]));
  const rename = (path) => {
    const text = readFileSync(join(folder, path), 'utf8');
    const renamed = text.replace(
      /\/_expo\/static\/js\/web\/[^"'\s]+?\.js/g,
      (name) => shorter.get(name) ?? name,
    );
    writeFileSync(join(folder, path), renamed);
  };
  rename('index.html');
  for (const [name, short] of shorter) {
    rename(name);
    renameSync(join(folder, name), join(folder, short));
  }
}
