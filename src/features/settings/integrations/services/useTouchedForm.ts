import { useLayoutEffect } from 'react';
import { type FormFields, formFields } from '@/features/settings/shared/formFields';

interface TouchedFlag {
  formTouched: boolean;
  setFormTouched: (isTouched: boolean) => void;
}

/** Notes in the store that the user has changed the form: only then is a missing field marked. */
export function useTouchedForm({ setFormTouched }: TouchedFlag) {
  useLayoutEffect(() => setFormTouched(false), [setFormTouched]);
  return <Form extends object>({ form, set }: FormFields<Form>) =>
    formFields(form, (fields) => {
      set(fields);
      setFormTouched(true);
    });
}
