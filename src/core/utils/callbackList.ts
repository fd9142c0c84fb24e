type Callback = () => void;

/** Lets higher layers react to a change in a lower one, which must not import them. */
export function callbackList() {
  const callbacks = new Set<Callback>();
  return {
    add: (callback: Callback) => {
      callbacks.add(callback);
      return () => void callbacks.delete(callback);
    },
    run: () => {
      for (const callback of callbacks) callback();
    },
    /** Returns a function that runs only the callbacks added after this call. */
    captureNew: () => {
      const earlier = new Set(callbacks);
      return () => {
        for (const callback of callbacks) if (!earlier.has(callback)) callback();
      };
    },
  };
}
