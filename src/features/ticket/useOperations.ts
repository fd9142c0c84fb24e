import { useRef, useState } from 'react';

/** The options, or a function that reads them at call time, so that the caller need not subscribe to them. */
export type OptionsSource<Options> = Options | (() => Options);

export const readOptions = <Options extends object>(source: OptionsSource<Options>): Options =>
  typeof source === 'function' ? source() : source;

/** Creates stable operations that always read the latest options. */
export function useOperations<Options extends object, Operations>(
  options: OptionsSource<Options>,
  create: (latest: () => Options) => Operations,
): Operations {
  const latest = useRef(options);
  latest.current = options;
  const [operations] = useState(() => create(() => readOptions(latest.current)));
  return operations;
}
