const listeners = new Set<() => void>();

/** Lets a higher layer drop products that hold copies of the old groups. */
export const onPropertyGroupsChanged = (listener: () => void): void => void listeners.add(listener);

export function notifyPropertyGroupsChanged(): void {
  for (const listener of listeners) listener();
}
