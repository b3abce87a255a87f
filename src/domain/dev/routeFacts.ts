/**
 * Turns what the router knows of the current screen into a readable address and the path of its
 * route file.
 */
type Params = Record<string, string | string[] | undefined>;

/** The file that draws the screen. */
export function devRouteFile(segments: readonly string[]): string {
  const parts = segments.filter(Boolean);
  // Nothing at all, or a last part in brackets such as (tabs), stands for a folder, which is drawn
  // by its index file.
  if (parts.length === 0 || parts.at(-1)?.startsWith('(')) parts.push('index');
  return `src/routes/${parts.join('/')}.tsx`;
}

/** Where the app is, as one would type it. */
export function describeDevRoute(route: { pathname: string; params: Params; segments: readonly string[] }) {
  // Sorting by name keeps the address the same whatever order the parameters came in.
  const query = Object.entries(route.params)
    .filter(([, value]) => value !== undefined && value.length > 0)
    .sort(([one], [other]) => one.localeCompare(other))
    .map(([name, value]) => `${name}=${value}`)
    .join('&');
  const path = query ? `${route.pathname}?${query}` : route.pathname;
  const file = devRouteFile(route.segments);
  return { path, file, label: `${path} · ${file}` };
}
