import type { VersionRelease } from '@/data/releases/releaseService';
import { uri } from '@/data/restCalls';
import { adminCalls } from './adminCalls';
import type { AdminRequest } from './adminTypes';

const backoffice = adminCalls('backoffice');

export const releaseCalls = {
  getVersionReleaseNotes: () =>
    backoffice.list<VersionRelease>('versionreleases', { failure: 'Sürüm notları alınamadı' }),
  getVersionReleaseNoteById: (id: string) =>
    backoffice.record<VersionRelease>('get', uri`versionreleases/${id}`, undefined, {
      failure: 'Sürüm notu detayı alınamadı',
      ids: { id },
    }),
  addVersionReleaseNote: (release: AdminRequest) =>
    backoffice.record<VersionRelease>('post', 'versionreleases', release, {
      failure: 'Sürüm notu eklenemedi',
    }),
  editVersionReleaseNote: (id: string, release: AdminRequest) =>
    backoffice.record<VersionRelease>('put', uri`versionreleases/${id}`, release, {
      failure: 'Sürüm notu güncellenemedi',
      ids: { id },
    }),
  deleteVersionReleaseNote: (id: string) =>
    backoffice.done('delete', uri`versionreleases/${id}`, undefined, {
      success: 'Sürüm notu silindi',
      failure: 'Sürüm notu silinemedi',
      ids: { id },
    }),
  publishVersionReleaseNote: (id: string, change: AdminRequest) =>
    backoffice.done('patch', uri`versionreleases/${id}/publish`, change, {
      success: 'Sürüm notu yayın durumu güncellendi',
      failure: 'Sürüm notu yayın durumu güncellenemedi',
      ids: { id },
    }),
  activateVersionReleaseNote: (id: string, change: AdminRequest) =>
    backoffice.done('patch', uri`versionreleases/${id}/activate`, change, {
      success: 'Sürüm notu aktiflik durumu güncellendi',
      failure: 'Sürüm notu aktiflik durumu güncellenemedi',
      ids: { id },
    }),
};
