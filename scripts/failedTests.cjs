const { relative } = require('node:path');

/** Tells of a run of Jest only what failed, and how many tests there were. */
module.exports = class FailedTests {
  onTestResult({ path }, { failureMessage }) {
    if (failureMessage) console.log(`✘ ${relative('.', path)}\n${failureMessage}`);
  }
  onRunComplete(_, { numPassedTests, numFailedTests, numRuntimeErrorTestSuites }) {
    console.log(`${numPassedTests} passed, ${numFailedTests + numRuntimeErrorTestSuites} failed`);
  }
};
