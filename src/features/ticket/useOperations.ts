import { useRef, useState } from 'react';

/** Operations that stay the same functions and read what was passed last. */
export function useOperations<Options, Operations>(
  options: Options,
  create: (latest: () => Options) => Operations,
): Operations {
  const latest = useRef(options);
  latest.current = options;
  const [operations] = useState(() => create(() => latest.current));
  return operations;
}
