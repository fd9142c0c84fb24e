/** A browser has no secure storage, so records last only for the browser session. */
export const secureStore = {
  get: async (name: string): Promise<unknown> => JSON.parse(sessionStorage.getItem(name) ?? 'null'),
  set: async (name: string, record: object): Promise<void> =>
    sessionStorage.setItem(name, JSON.stringify(record)),
  remove: async (name: string): Promise<void> => sessionStorage.removeItem(name),
};
