/*
 * Keeps the latest release and the list of releases, each filled by its own fetch through
 * requestAction. Both fetches share one loading flag and one error field, so these tell that a
 * request runs or failed, but not which one.
 */
import { RejectedResponseError, requestAction } from '@/core/http/requestAction';
import { toList } from '@/core/http/toList';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import { releaseService, type VersionRelease } from '@/data/releases/releaseService';

interface ReleaseNotesFields {
  latestRelease: VersionRelease | null;
  releases: VersionRelease[];
  releaseNotesLoading: boolean;
  releaseNotesError: string | null;
}

/**
 * The loading flag is left out, so that clearReleaseNotes does not reset it while a request is
 * running.
 */
const EMPTY: Omit<ReleaseNotesFields, 'releaseNotesLoading'> = {
  latestRelease: null,
  releases: [],
  releaseNotesError: null,
};
const REQUEST = {
  loading: 'releaseNotesLoading',
  error: 'releaseNotesError',
  refused: 'Surum notlari alinamadi',
  unreachable: 'Baglanti hatasi. Lutfen tekrar deneyin.',
} as const;

export const createReleaseNotesSlice = (set: StoreSet<ReleaseNotesFields>) => ({
  ...EMPTY,
  releaseNotesLoading: false,
  ...fieldSetters(set, 'releaseNotes', { setLatestRelease: 'latestRelease', setReleases: 'releases' }),
  clearReleaseNotes: fieldReset(set, 'releaseNotes/clearReleaseNotes', EMPTY),
  clearReleaseNotesError: fieldReset(set, 'releaseNotes/clearReleaseNotesError', { releaseNotesError: null }),

  fetchLatestReleaseNotes: async (): Promise<void> => {
    await requestAction(set, {
      ...REQUEST,
      label: 'releaseNotes/fetchLatest',
      send: releaseService.getLatest,
      read: requireBody,
      store: (latestRelease) => ({ latestRelease }),
    });
  },
  fetchAllReleaseNotes: async (): Promise<void> => {
    await requestAction(set, {
      ...REQUEST,
      label: 'releaseNotes/fetchAll',
      send: releaseService.getAll,
      // The body is checked before the conversion, so a missing body is a refused request and not
      // an empty list.
      read: (body) => toList<VersionRelease>(requireBody(body)),
      store: (releases) => ({ releases }),
    });
  },
});

/** Persisted, so the last known release is shown without a network. */
export const useReleaseNotesStore = createZopStore('releaseNotes', createReleaseNotesSlice, {
  excludedFields: ['releaseNotesLoading', 'releaseNotesError'],
  storedShapes: { latestRelease: {} },
});

/**
 * Throwing keeps a null body from being stored as a release. An empty array is truthy and passes,
 * so having no releases is a valid answer.
 */
function requireBody<Body>(body: Body | null): Body {
  if (!body) throw new RejectedResponseError(REQUEST.refused);
  return body;
}
