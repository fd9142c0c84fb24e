/** Adds functions that do nothing, for all that the application calls without needing an answer. */
export const withDefaults = (known: object): object =>
  new Proxy(known, {
    get: (target, key) => {
      // A `then` would make it look like a promise.
      if (key in target || typeof key === 'symbol' || key === 'then') return Reflect.get(target, key);
      return key === 'getConstants' ? () => ({}) : () => undefined;
    },
  });
