const { createTransformer } = require('babel-jest');

// Jest's workers exit immediately. Otherwise Node would first free the memory of hundreds of tests, which takes so long
// that Jest reports a leak.
if (process.send) process.on('exit', (code) => process.reallyExit(code));

module.exports = {
  // Node doesn't support `import()` in tests, so it is compiled to an asynchronous `require`.
  createTransformer: (options) =>
    createTransformer({ ...options, plugins: ['@babel/plugin-transform-dynamic-import'] }),
};
