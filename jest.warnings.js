const { format } = require('node:util');

// A test that expects a warning mocks the method. "Not wrapped in act" comes from something that the test has started
// and not waited for.
let warning;
for (const level of ['warn', 'error']) {
  const print = console[level];
  console[level] = (...args) => {
    warning ??= new Error(format(...args));
    print(...args);
  };
}

afterEach(() => {
  const found = warning;
  warning = undefined;
  if (found) throw found;
});
