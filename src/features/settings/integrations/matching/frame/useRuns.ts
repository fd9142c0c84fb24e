import { useCallback, useLayoutEffect, useRef } from 'react';
import { MATCH_ACTIONS, type MatchPlatform } from './editorState';

/** True until a newer run starts or the dialog closes. Check it after every `await`, before writing. */
export type IsCurrent = () => boolean;

/** Returns a function that starts a run and thereby outdates the earlier ones. */
export function useRuns(): () => IsCurrent {
  const runs = useRef({ newest: 0, isClosed: false });
  useLayoutEffect(() => {
    const own = runs.current;
    own.isClosed = false;
    return () => {
      own.isClosed = true;
      own.newest += 1;
    };
  }, []);
  return useCallback(() => {
    const number = ++runs.current.newest;
    return () => !runs.current.isClosed && runs.current.newest === number;
  }, []);
}

/** Runs the work with the slice's `loading` set. Only the newest run clears it. */
export type RunLoading = (work: (isCurrent: IsCurrent) => Promise<void>) => Promise<void>;

/** Also resets the platform's slice when the dialog closes. */
export function useLoadingRuns(platform: MatchPlatform): RunLoading {
  const startRun = useRuns();
  useLayoutEffect(() => MATCH_ACTIONS[platform].reset, [platform]);
  return useCallback(
    async (work) => {
      const { setLoading } = MATCH_ACTIONS[platform];
      const isCurrent = startRun();
      setLoading(true);
      try {
        await work(isCurrent);
      } finally {
        if (isCurrent()) setLoading(false);
      }
    },
    [platform, startRun],
  );
}
