const { relative } = require('node:path');

const LINES = 30;

/** The start of a message, which may be followed by the tree of the whole screen, and the line in our code. */
function short(message) {
  const lines = message.trimEnd().split('\n');
  const isPlace = (line) => /^\s+at /.test(line);
  const said = lines.filter((line) => !isPlace(line));
  const places = lines.filter((line) => isPlace(line) && !line.includes('node_modules'));
  const more = said.length > LINES ? [`… ${said.length - LINES} more lines`] : [];
  return [...said.slice(0, LINES), ...more, ...places].join('\n');
}

/** Prints failures and warnings, and finally the number of tests. */
module.exports = class Reporter {
  onTestResult(_test, { testFilePath, testResults, testExecError, failureMessage, console: said }) {
    const file = relative(process.cwd(), testFilePath);
    const failed = testResults.filter(({ status }) => status === 'failed');
    for (const { fullName, failureMessages } of failed)
      console.log(`\n✗ ${file}: ${fullName}\n${short(failureMessages.join('\n'))}`);
    if (testExecError || (failureMessage && !failed.length)) console.log(`\n✗ ${file}\n${short(failureMessage)}`);
    for (const { type, message } of said ?? []) console.log(`${file}: [${type}] ${message.split('\n')[0]}`);
  }

  onRunComplete(_contexts, { numTotalTests, numFailedTests, numTotalTestSuites, numFailedTestSuites, startTime }) {
    const seconds = Math.round((Date.now() - startTime) / 1000);
    const result = numFailedTestSuites
      ? `${numFailedTests} of ${numTotalTests} tests failed, in ${numFailedTestSuites} of ${numTotalTestSuites} files`
      : `${numTotalTests} tests in ${numTotalTestSuites} files passed`;
    console.log(`${result} (${seconds} s)`);
  }
};
