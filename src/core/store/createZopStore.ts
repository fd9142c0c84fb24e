import { Immer } from 'immer';
import { create, type StoreApi, type UseBoundStore } from 'zustand';
import { devtools, subscribeWithSelector } from 'zustand/middleware';
import { type PersistHandle, persistState } from './persistState';
import type { StoredShapes } from './storedFields';

// Freezing catches code that changes a store's records in place. With a whole menu in the store it would
// take a slow till several frames, so it is on in development only.
const { produce } = new Immer({ autoFreeze: __DEV__ });

/** `label` names the change in the development inspector: the store's short prefix, a slash, the action. */
export type StoreSet<State> = (
  update: Partial<State> | ((draft: State) => void),
  replace?: false,
  label?: string,
) => void;

export interface StoreOptions {
  /** The storage key; "zuvori-" and the store's name when absent. */
  persistKey?: string;
  /** Top-level fields that are never written and start from their defaults on every run. */
  excludedFields?: readonly string[];
  /** Members of the persisted records that are never written, at any depth. */
  excludedMembers?: readonly string[];
  /** Required for each persisted field that defaults to null. */
  storedShapes?: StoredShapes;
}

interface SelectorSubscribe<State> {
  subscribe(listener: (state: State, previous: State) => void): () => void;
  subscribe<Part>(
    selector: (state: State) => Part,
    listener: (part: Part, previous: Part) => void,
  ): () => void;
}

export type ZopStore<State> = UseBoundStore<
  Omit<StoreApi<State>, 'subscribe' | 'setState'> & SelectorSubscribe<State>
> & {
  /** The same `set` that actions use, so changes from outside are persisted too. */
  setState: StoreSet<State>;
  persist: PersistHandle;
};

/** Creates a store with devtools labels, selector subscriptions, persistence and immer drafts. */
export function createZopStore<State extends object, Fields extends object = State>(
  name: string,
  initializer: (set: StoreSet<Fields>, get: () => State) => State,
  options: StoreOptions = {},
): ZopStore<State> {
  let persist: PersistHandle | undefined;
  let set!: StoreSet<Fields>;

  const store = create<State>()(
    devtools(
      subscribeWithSelector((setState, getState) => {
        const change = setState as (next: (state: State) => State, replace?: boolean, label?: string) => void;
        set = (update, _replace, label) => {
          const next =
            typeof update === 'function'
              ? (state: State) => produce(state, (draft) => void update(draft as unknown as Fields))
              : (state: State) => ({ ...state, ...update });
          change(next, false, label);
          persist?.changed();
        };
        return initializer(set, getState);
      }),
      { name, enabled: __DEV__ && typeof document !== 'undefined' },
    ),
  );

  const { getState, setState } = store;
  const key = options.persistKey ?? `zuvori-${name}`;
  persist = persistState({ getState, setState }, { ...options, key });
  return Object.assign(store, { persist, setState: set }) as unknown as ZopStore<State>;
}
