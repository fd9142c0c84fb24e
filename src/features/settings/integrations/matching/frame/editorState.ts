/*
 * Gives the matching dialogs one way to reach the three platform slices of a shared store, whose
 * fields and setters are named differently for each platform. `SLICES` leads from a platform to
 * its state and `MATCH_ACTIONS` to its setters, so shared code needs just the platform's key.
 */
import type { BranchMenuProduct } from '@/data/integrations/integrationTypes';
import { useIntegrationMenuMatchStore } from '@/features/platforms/matching/menuMatchStore';

/**
 * Reads the state at the moment of the call. Use it in event handlers and after an `await`; it
 * does not subscribe a component.
 */
export const matchState = () => useIntegrationMenuMatchStore.getState();

const SLICES = { Ys: 'intMYemeksepeti', Getir: 'intMGetir', Trendyol: 'intMTrendyol' } as const;

export type MatchPlatform = keyof typeof SLICES;
type Slice<Platform extends MatchPlatform> = ReturnType<typeof matchState>[(typeof SLICES)[Platform]];

export const useMatchSlice = <Platform extends MatchPlatform, Value>(
  platform: Platform,
  select: (slice: Slice<Platform>) => Value,
) => useIntegrationMenuMatchStore((state) => select(state[SLICES[platform]]));

/**
 * A snapshot from module load, good for the setters alone. Read changing fields through
 * `matchState()` or `useMatchSlice`.
 */
const store = matchState();
/** The store's actions for each platform under common names. */
export const MATCH_ACTIONS = {
  Ys: {
    choosePortion: store.setIntMatchYsSelectedCloudProduct,
    setSearchQuery: store.setIntMatchYsSearchQuery,
    setEditorVisible: store.setIntMatchYsAddMatchingVisible,
    setLoading: store.setIntMatchYsLoading,
    reset: store.resetIntMatchYs,
  },
  Getir: {
    choosePortion: store.setIntMatchGetirSelectedCloudProduct,
    setSearchQuery: store.setIntMatchGetirSearchQuery,
    setEditorVisible: store.setIntMatchGetirAddMatchingVisible,
    setLoading: store.setIntMatchGetirLoading,
    reset: store.resetIntMatchGetir,
  },
  Trendyol: {
    choosePortion: store.setIntMatchTrendyolSelectedCloudProduct,
    setSearchQuery: store.setIntMatchTrendyolSearchQuery,
    setEditorVisible: store.setIntMatchTrendyolAddMatchingVisible,
    setLoading: store.setIntMatchTrendyolLoading,
    reset: store.resetIntMatchTrendyol,
  },
};

export function showEditor(platform: MatchPlatform, linkedPortion: BranchMenuProduct | null) {
  const { choosePortion, setSearchQuery, setEditorVisible } = MATCH_ACTIONS[platform];
  // The choice and the query are set before the editor is shown, so that it does not open with
  // those of the previous product. Null opens it with nothing chosen.
  choosePortion(linkedPortion);
  setSearchQuery('');
  setEditorVisible(true);
}

export const hideEditor = (platform: MatchPlatform) => MATCH_ACTIONS[platform].setEditorVisible(false);
