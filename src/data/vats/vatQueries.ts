/*
 * Caches the VAT rates of a branch and the VAT templates. Rates are requested here directly,
 * templates through `vatTemplateService`.
 */
import { toList } from '@/core/http/toList';
import { createQuery } from '../createQuery';
import { pagedList } from '../lists';
import { queryKeys } from '../queryKeys';
import { forBranch, restCalls } from '../restCalls';
import { vatTemplateService } from './vatTemplateService';
import type { Vat, VatTemplate } from './vatTypes';

const { call } = restCalls('backoffice', 'Settings');

export const useVatsQuery = createQuery({
  key: queryKeys.vats,
  // `when` below holds this read back while the branch id is missing.
  read: (branchId?: string) => call('get', 'definitions/vats', undefined, forBranch(branchId)),
  pick: (response) => toList<Vat>(response),
  when: Boolean,
  failureText: 'KDV oranlari yuklenemedi',
});

export const useVatTemplatesQuery = createQuery({
  key: queryKeys.vatTemplates,
  ofBranch: true,
  read: () => vatTemplateService.getAllVatTemplates(),
  // A template without the flag counts as active; only an explicit false removes it.
  pick: (page: unknown) => pagedList<VatTemplate>(page).filter(({ isActive }) => isActive !== false),
  staleTime: 10 * 60_000,
  fallback: [],
});
