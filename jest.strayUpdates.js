// React warns of an update outside `act`: it comes from something that the test has started and not waited for.
const { error } = console;
let stray = null;

console.error = (...args) => {
  const [text, component] = args;
  if (!String(text).includes('not wrapped in act')) return error(...args);
  stray ??= new Error(`${component} was updated outside act`);
};

afterEach(() => {
  const found = stray;
  stray = null;
  if (found) throw found;
});
