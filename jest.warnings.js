const { format } = require('node:util');

// A test that expects a warning mocks the method. "Not wrapped in act" comes from something that the test has started
// and not waited for.
let warning;
// After the check, a list that is not unmounted yet may still mount rows and warn.
let isBetweenTests = false;
for (const level of ['warn', 'error']) {
  const print = console[level];
  console[level] = (...args) => {
    if (!isBetweenTests) warning ??= new Error(format(...args));
    print(...args);
  };
}

beforeEach(() => {
  isBetweenTests = false;
});

afterEach(() => {
  isBetweenTests = true;
  const found = warning;
  warning = undefined;
  if (found) throw found;
});
