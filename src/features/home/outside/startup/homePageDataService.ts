/*
 * Joins the home reads and the checks on integrations, business date and yearly summary in one
 * default object.
 */
import * as homeReads from '@/data/home/outside/homeReads';
import { shouldShowYearlySummaryButton } from '@/features/home/notices';
import { hasActiveIntegration } from '@/features/platforms/integrationFlags';

/**
 * Accepts any truthy value without looking at its format; null, undefined and an empty string give
 * the error text.
 */
export const checkBusinessDateStatus = (businessDate?: unknown) =>
  businessDate
    ? { isValid: true }
    : { isValid: false, errorMessage: 'İş tarihi alınamadı. Lütfen sistem yöneticinizle iletişime geçin.' };

export default {
  ...homeReads,
  checkHasActiveIntegration: hasActiveIntegration,
  checkBusinessDateStatus,
  shouldShowYearlySummaryButton,
};
