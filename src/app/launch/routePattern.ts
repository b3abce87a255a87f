/** A screen's name for analytics: its route with parameter names in place of their values. */
export const routePatternOf = (segments: readonly string[]): string =>
  `/${segments.filter((segment) => segment && segment !== 'index' && !/^\(.*\)$/.test(segment)).join('/')}`;
