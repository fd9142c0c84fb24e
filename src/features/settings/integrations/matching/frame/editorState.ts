import type { BranchMenuProduct } from '@/data/integrations/integrationTypes';
import { useIntegrationMenuMatchStore } from '@/features/platforms/matching/menuMatchStore';

export const matchState = () => useIntegrationMenuMatchStore.getState();

const SLICES = { Ys: 'intMYemeksepeti', Getir: 'intMGetir', Trendyol: 'intMTrendyol' } as const;

/** The platform's word in the names of the store's actions. */
export type MatchPlatform = keyof typeof SLICES;
type Slice<Platform extends MatchPlatform> = ReturnType<typeof matchState>[(typeof SLICES)[Platform]];

export const useMatchSlice = <Platform extends MatchPlatform, Value>(
  platform: Platform,
  select: (slice: Slice<Platform>) => Value,
) => useIntegrationMenuMatchStore((state) => select(state[SLICES[platform]]));

export const choosePortion = (platform: MatchPlatform, portion: BranchMenuProduct | null) =>
  matchState()[`setIntMatch${platform}SelectedCloudProduct`](portion);

export const setSearchQuery = (platform: MatchPlatform, query: string) =>
  matchState()[`setIntMatch${platform}SearchQuery`](query);

export function showEditor(platform: MatchPlatform, linkedPortion: BranchMenuProduct | null) {
  choosePortion(platform, linkedPortion);
  setSearchQuery(platform, '');
  matchState()[`setIntMatch${platform}AddMatchingVisible`](true);
}

export const hideEditor = (platform: MatchPlatform) =>
  matchState()[`setIntMatch${platform}AddMatchingVisible`](false);
