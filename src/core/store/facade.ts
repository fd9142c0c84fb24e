import { useShallow } from 'zustand/react/shallow';
import type { ZopStore } from './createZopStore';

/**
 * A hook that gives screens a small view of a store. The record stays the same object until one of its members
 * changes, so effects may depend on it.
 */
export function facade<State, View extends object>(store: ZopStore<State>, toView: (state: State) => View) {
  return (): View => store(useShallow(toView));
}

/** Memoizes the last result. One entry is enough because all screens read the same store. */
export function derived<Inputs extends unknown[], Result>(compute: (...inputs: Inputs) => Result) {
  let last: { inputs: Inputs; result: Result } | undefined;
  return (...inputs: Inputs): Result => {
    if (!last || inputs.some((input, at) => input !== last?.inputs[at])) {
      last = { inputs, result: compute(...inputs) };
    }
    return last.result;
  };
}
