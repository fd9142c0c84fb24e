import { queryKeys } from '@/data/queryKeys';
import { useRecordForm } from '../shared/useRecordForm';

/** Fills the form of an integration from the branch's records, or from what `toForm` can read. */
export const useIntegrationForm = <Stored extends object, Settings extends object>(
  stored: Stored | undefined,
  toForm: (stored: Stored) => Settings,
  getSettings: () => Settings,
  setSettings: (settings: Settings) => void,
) =>
  useRecordForm({ get: getSettings, set: (form) => setSettings(form as Settings) }, stored, toForm, [
    queryKeys.integrations(),
  ]);
