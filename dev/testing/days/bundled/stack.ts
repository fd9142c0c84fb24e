/**
 * Keeps a stack of routes outside React and tells its listeners about each change. Every move
 * builds a new array and passes it to `show`, which replaces `routes` before it calls the
 * listeners, so they already find the new `top`. At least one route is left after each move.
 */
interface Route {
  name: string;
  params?: object;
  key: number;
}

type Contents = ReturnType<typeof createStack>;
export type Stack = Contents;

/** Behaves like the application's native stack: `navigate` and `popTo` return to a route that is in the stack. */
export function createStack(first: string) {
  let keys = 0;
  const create = (name: string, params?: object): Route => ({ name, params, key: ++keys });
  let routes = [create(first)];
  const listeners = new Set<() => void>();
  const top = () => routes[routes.length - 1] as Route;
  const show = (next: Route[]) => {
    routes = next;
    for (const listen of listeners) listen();
  };
  const below = () => routes.slice(0, -1);

  const moves = {
    navigate: (name: string, params?: object) =>
      top().name === name
        ? show([...below(), { ...top(), params }])
        : show([...routes, create(name, params)]),
    replace: (name: string, params?: object) => show([...below(), create(name, params)]),
    /** A covered screen is mounted anew when it is uncovered. */
    popTo: (name: string, params?: object) => {
      const at = routes.findLastIndex((route) => route.name === name);
      // With A, B and C in the stack, `popTo('A')` leaves only a new A, with its old params unless
      // others are given. An unknown name takes the place of C.
      const kept = at < 0 ? below() : routes.slice(0, at);
      show([...kept, create(name, params ?? routes[at]?.params)]);
    },
    goBack: () => {
      const previous = below().at(-1);
      if (previous) show([...below().slice(0, -1), create(previous.name, previous.params)]);
    },
  };
  const navigationOf = ({ key }: Route) => ({
    ...moves,
    canGoBack: () => routes.length > 1,
    isFocused: () => top().key === key,
    addListener: () => () => undefined,
  });
  // Keeps the navigation object of a route the same across redraws, so effects that depend on it
  // do not run again.
  const contexts = new Map<Route, { navigation: ReturnType<typeof navigationOf>; route: Route }>();

  return {
    ...moves,
    top,
    subscribe: (listen: () => void) => {
      listeners.add(listen);
      return () => void listeners.delete(listen);
    },
    contextOf: (route: Route) => {
      const context = contexts.get(route) ?? { navigation: navigationOf(route), route };
      contexts.set(route, context);
      return context;
    },
  };
}
