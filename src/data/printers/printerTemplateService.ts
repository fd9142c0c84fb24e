import type { HttpResult } from '@/core/http/httpTypes';
import { log } from '@/core/log/logService';
import { findPage, pagedList, withList } from '../lists';
import { logged, restCalls, uri, withCount } from '../restCalls';
import { getDefaultTemplateObject } from './templateContent';
import type {
  PrinterTemplate,
  PrinterTemplateObject,
  TemplateBranchAssignment,
  TemplateEditPermission,
} from './templateTypes';

const { call, done } = restCalls('backoffice', 'Printer');

interface WrittenTemplate {
  name: string;
  object: PrinterTemplateObject;
}

/** Why a template could not be given to branches; some of them may still print with it. */
export interface BranchAssignmentError extends Error {
  status: number;
  branchesInUse?: string[];
}

export const printerTemplateService = {
  getAll: async (): Promise<PrinterTemplate[]> => (await readTemplates()).data ?? [],
  create: async ({ name, object }: WrittenTemplate): Promise<unknown> => {
    const texts = logged('Yazıcı şablonu oluşturuldu', 'Yazıcı şablonu oluşturulamadı', {
      logData: { name },
      expects: Boolean,
    });
    const body = { name, settings: JSON.stringify(object) };
    return (await call('post', 'printers/templates', body, texts)).data ?? null;
  },
  update: ({ id, name, object }: WrittenTemplate & { id: string }) =>
    done(
      'put',
      'printers/templates',
      { id, name, settings: JSON.stringify(object) },
      logged('Yazıcı şablonu güncellendi', 'Yazıcı şablonu güncellenemedi', { logData: { id } }),
    ),
  delete: (templateId: string) =>
    done(
      'delete',
      uri`printers/templates/${templateId}`,
      undefined,
      logged('Yazıcı şablonu silindi', 'Yazıcı şablonu silinemedi', { logData: { id: templateId } }),
    ),
  /** Removes every redirection of the template, on all printers. */
  deleteMapsByTemplate: (templateId: string) =>
    done(
      'delete',
      uri`printers/templates/${templateId}/maps`,
      undefined,
      logged('Yazıcı şablonu yönlendirmeleri kaldırıldı', 'Yazıcı şablonu yönlendirmeleri kaldırılamadı', {
        logData: { templateId },
      }),
    ),
  getAssignedBranches: async (templateId: string): Promise<TemplateBranchAssignment[]> => {
    const { data } = await call<unknown>('get', uri`printers/templates/${templateId}/branches`);
    if (!Array.isArray(data)) return [];
    return data.map((branch: string | { branchId: string; canEdit?: boolean }) =>
      typeof branch === 'string'
        ? { branchId: branch, canEdit: true }
        : { branchId: branch.branchId, canEdit: branch.canEdit ?? true },
    );
  },
  getEditPermission: async (templateId: string): Promise<TemplateEditPermission | null> => {
    const path = uri`printers/templates/${templateId}/edit-permission`;
    const { data } = await call<Partial<TemplateEditPermission>>('get', path);
    return data
      ? { printerTemplateId: data.printerTemplateId ?? templateId, canEdit: data.canEdit ?? false }
      : null;
  },
  /** Raises a `BranchAssignmentError` when the cloud refuses. */
  assignToBranches: async (given: {
    templateId: string;
    assignedBranches: (string | TemplateBranchAssignment)[];
  }): Promise<true> => {
    const refused = 'Yazıcı şablonu şubelere atanamadı';
    const result = await call(
      'post',
      uri`printers/templates/${given.templateId}/branches`,
      { assignedBranches: given.assignedBranches },
      logged('Yazıcı şablonu şubelere atandı', refused, {
        logData: { templateId: given.templateId, branchCount: given.assignedBranches.length },
      }),
    );
    if (result.success) return true;
    const branches = result.metadata?.branchesInUse;
    throw Object.assign(new Error(result.error || refused), {
      status: result.status,
      ...(Array.isArray(branches)
        ? { branchesInUse: branches.filter((branch) => typeof branch === 'string') }
        : {}),
    }) satisfies BranchAssignmentError;
  },
};

/** With the whole outcome, for callers that must tell "failed" from "none". */
export async function readTemplates(): Promise<HttpResult<PrinterTemplate[]>> {
  const texts = logged('Yazıcı şablonları getirildi', 'Yazıcı şablonları alınamadı', {
    successData: withCount(),
    expects: findPage,
  });
  return withList(await call('get', 'printers/templates', undefined, texts), (answer) =>
    pagedList<PrinterTemplate>(answer).map((template) => ({
      ...template,
      object: readTemplateContent(template),
    })),
  );
}

/** One damaged template must not keep the others from printing. It stays in the list, where it can be deleted. */
export function readTemplateContent({ id, settings }: PrinterTemplate): PrinterTemplateObject {
  if (!settings) return getDefaultTemplateObject();
  try {
    return JSON.parse(settings);
  } catch (error) {
    log('Printer', 'error', 'Yazıcı şablonu okunamadı', { id, error: String(error) });
    return {};
  }
}
