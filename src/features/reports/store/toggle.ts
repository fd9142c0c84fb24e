/** Removes the value from a draft list, or appends it if it is missing. */
export function toggle<Value>(list: Value[], value: Value): void {
  const at = list.indexOf(value);
  if (at < 0) list.push(value);
  else list.splice(at, 1);
}
