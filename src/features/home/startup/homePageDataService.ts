/*
 * Offers the home reads together with the integration, business date and yearly summary checks as
 * one default object.
 */
import * as homeReads from '@/data/home/homeReads';
import { hasActiveIntegration } from '@/features/platforms/integrationFlags';
import { shouldShowYearlySummaryButton } from '../notices';

/**
 * Tests for presence alone: an empty string fails like null, and any other text passes.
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
