import { useRef, useState } from 'react';

/** Creates stable operations that always read the latest options. */
export function useOperations<Options, Operations>(
  options: Options,
  create: (latest: () => Options) => Operations,
): Operations {
  const latest = useRef(options);
  latest.current = options;
  const [operations] = useState(() => create(() => latest.current));
  return operations;
}
