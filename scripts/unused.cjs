/** Stands for a file that was left out: all that it exports fails when it is used. */
module.exports = new Proxy(
  {},
  {
    get: (_, name) =>
      name === '__esModule' ||
      function unused() {
        throw new Error(`${String(name)} is left out of browsers: see scripts/leftOut.cjs`);
      },
  },
);
