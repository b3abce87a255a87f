import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { startFiles } from './packStart.mjs';

/** The modules of one of the bundler's files, with their sizes: each begins a section of the file's map. */
function* modulesOf(file) {
  const lines = readFileSync(file, 'utf8').split('\n');
  const starts = [0];
  for (const line of lines) starts.push(starts.at(-1) + line.length + 1);
  const { sections } = JSON.parse(readFileSync(`${file}.map`, 'utf8'));
  const places = sections.map(({ offset }) => starts[offset.line] + offset.column);
  for (const [index, { map }] of sections.entries()) {
    const end = places[index + 1] ?? starts.at(-1);
    yield [map.sources[0] ?? '', end - places[index]];
  }
}

/**
 * What the first screen loads, in bytes, the largest first: packages, and our own files. `folder` holds a build with
 * maps that isn't packed.
 */
export function startSizes(folder) {
  const packages = {};
  const own = {};
  const { entry, files } = startFiles(folder);
  for (const [name, size] of [entry, ...files].flatMap((file) => [...modulesOf(join(folder, file))])) {
    const home = name.match(/.*node_modules\/((@[^/]+\/)?[^/]+)/)?.[1];
    const [group, key] = home ? [packages, home] : [own, name];
    group[key] = (group[key] ?? 0) + size;
  }
  const largest = (sizes) => Object.entries(sizes).toSorted(([, one], [, other]) => other - one);
  return { packages: largest(packages), own: largest(own) };
}
