import { type DialogForm, dialogForm } from '@/features/settings/shared/dialogForm';
import { firstProblem } from '@/features/settings/shared/formFields';
import type { IntegrationSettingsFields } from './store/integrationSettingsFields';
import { useIntegrationSettingsStore } from './store/integrationSettingsStore';

type Fields = IntegrationSettingsFields;
type DialogKey = {
  [Key in keyof Fields]: Fields[Key] extends { loading: boolean; settings: object } ? Key : never;
}[keyof Fields];

export interface IntegrationForm<Settings> extends DialogForm<Settings> {
  /** Kept in the store, so that a dialog that is reopened during its save is still busy. */
  useLoading: () => boolean;
  setLoading: (isLoading: boolean) => void;
}

/** The settings that an integration's dialog edits. Closing it keeps them, for what the stored settings lack. */
export function integrationForm<Key extends DialogKey>(key: Key): IntegrationForm<Fields[Key]['settings']> {
  const store = useIntegrationSettingsStore;
  const change = (members: object) => store.setState((draft) => void Object.assign(draft[key], members));
  return {
    ...dialogForm(store, (state): Fields[Key]['settings'] => state[key].settings),
    reset: () => undefined,
    mark: (problems) => change({ formValid: !firstProblem(problems) }),
    useLoading: () => store((state) => state[key].loading),
    setLoading: (loading) => change({ loading }),
  };
}
