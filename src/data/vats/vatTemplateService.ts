/*
 * Requests one page of VAT templates from the backoffice API.
 */
import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import type { PagedList } from '../lists';
import { uri } from '../restCalls';
import type { VatTemplate } from './vatTypes';

export const vatTemplateService = {
  // Called without arguments, it asks for page 1 with up to 100 templates.
  getAllVatTemplates: (pageNumber = 1, pageSize = 100) =>
    httpService.get<PagedList<VatTemplate>>(
      apiConfigService.backoffice +
        uri`definitions/vats?PaginationQuery.PageNumber=${pageNumber}&PaginationQuery.PageSize=${pageSize}`,
    ),
};
