import type { QueryKey } from '@tanstack/react-query';
import { useState } from 'react';
import { type AlertService, getAlertService } from '@/core/ports/alertService';
import { errorText } from '@/core/utils/errors';
import { createMutation } from '@/data/createMutation';
import { ADMIN_LOG } from './adminCalls';

interface AdminMutation<Variables, Output> {
  run: (variables: Variables) => Promise<Output>;
  hasSecrets?: boolean;
  refreshes?: QueryKey[];
  successText?: string;
  /** Shown if the error has no message. */
  failureText: string;
  log: [success: string, failure: string];
}

/** A `createMutation` hook that also shows the outcome as a toast. */
export function createAdminMutation<Variables, Output>(description: AdminMutation<Variables, Output>) {
  const { run, hasSecrets, refreshes, successText, failureText } = description;
  const useWrite = createMutation({
    write: (variables: Variables, alerts: AlertService) =>
      run(variables).catch((error: unknown) => {
        alerts.error(errorText(error, failureText));
        throw error;
      }),
    passThrough: true,
    hasSecrets,
    refreshes,
    afterwards: (_variables, alerts) => {
      if (successText) alerts.success(successText);
    },
    log: [ADMIN_LOG, ...description.log],
  });

  return function useAdminMutation() {
    const [alerts] = useState(getAlertService);
    return useWrite(alerts);
  };
}
