const { relative } = require('node:path');

/** Lists the tests that passed only after a retry, in the same form as the journeys' report. */
module.exports = class {
  onRunComplete(_, { testResults }) {
    const flaky = testResults.flatMap(({ testFilePath, testResults: tests }) =>
      tests
        .filter(({ status, invocations }) => status === 'passed' && invocations > 1)
        .map(({ fullName }) => `${relative(process.cwd(), testFilePath)} › ${fullName}`),
    );
    if (flaky.length) console.log([`  ${flaky.length} flaky`, ...flaky.map((name) => `    ${name}`)].join('\n'));
  }
};
