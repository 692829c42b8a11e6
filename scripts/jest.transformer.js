const { createTransformer } = require('babel-jest');

// Jest's workers end at once. Node would first free the memory of hundreds of tests, which takes so long that Jest
// takes it for a leak.
if (process.send) process.on('exit', (code) => process.reallyExit(code));

module.exports = {
  // Node refuses `import()` in tests: there it becomes a `require` that comes later.
  createTransformer: (options) =>
    createTransformer({ ...options, plugins: ['@babel/plugin-transform-dynamic-import'] }),
};
