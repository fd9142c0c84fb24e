/*
 * Reads and writes printer templates through the back-office API and manages which branches may
 * use them. A template's content travels as JSON text in settings: create and update stringify the
 * object, and readTemplates parses it back through readTemplateContent. Unreadable content is
 * logged and leaves object undefined, so one damaged template does not fail the whole list. Most
 * failures come back as results, but assignToBranches throws.
 */
import type { HttpResult } from '@/core/http/httpTypes';
import { log } from '@/core/log/logService';
import { isRecord, isRecordList } from '@/core/utils/json';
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

/** `branchesInUse` lists the branches that still print with the template. */
export interface BranchAssignmentError extends Error {
  status: number;
  branchesInUse?: string[];
}

export const printerTemplateService = {
  // Drops templates whose content could not be read. A result without data gives an empty list;
  // callers that must tell the two apart use readTemplates.
  getAll: async (): Promise<PrinterTemplate[]> =>
    ((await readTemplates()).data ?? []).filter(({ object }) => object),
  create: async ({ name, object }: WrittenTemplate): Promise<unknown> => {
    const texts = logged('Yazıcı şablonu oluşturuldu', 'Yazıcı şablonu oluşturulamadı', {
      logData: { name },
      expects: Boolean,
    });
    // The object becomes a string inside the body, for example { name: 'Bar', settings:
    // '{"topSection":[]}' }, which is the form readTemplateContent parses.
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
    // Anything other than an array, including absent data, becomes an empty list.
    if (!Array.isArray(data)) return [];
    // The list may hold bare ids or objects. 'b1' becomes { branchId: 'b1', canEdit: true }, and
    // an object without canEdit also counts as editable.
    return data.map((branch: string | { branchId: string; canEdit?: boolean }) =>
      typeof branch === 'string'
        ? { branchId: branch, canEdit: true }
        : { branchId: branch.branchId, canEdit: branch.canEdit ?? true },
    );
  },
  getEditPermission: async (templateId: string): Promise<TemplateEditPermission | null> => {
    const path = uri`printers/templates/${templateId}/edit-permission`;
    const { data } = await call<Partial<TemplateEditPermission>>('get', path);
    // Here an absent canEdit means no permission, the opposite of the default in
    // getAssignedBranches. An absent template id falls back to the requested one.
    return data
      ? { printerTemplateId: data.printerTemplateId ?? templateId, canEdit: data.canEdit ?? false }
      : null;
  },
  /** Throws a `BranchAssignmentError` on failure. */
  assignToBranches: async (given: {
    templateId: string;
    assignedBranches: (string | TemplateBranchAssignment)[];
  }): Promise<true> => {
    // Serves twice: as the log text for a failure and as the error message when the result brings
    // none.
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
    // Adds the HTTP status and, only if the metadata holds an array, the branches in use. Entries
    // that are not strings are left out, so ['b1', 7] becomes ['b1']. Without an array the
    // property is missing altogether, which callers can tell from an empty list.
    throw Object.assign(new Error(result.error || refused), {
      status: result.status,
      ...(Array.isArray(branches)
        ? { branchesInUse: branches.filter((branch) => typeof branch === 'string') }
        : {}),
    }) satisfies BranchAssignmentError;
  },
};

/** Returns the full result, so callers can distinguish a failure from an empty list. A damaged template has no `object`. */
export async function readTemplates(): Promise<HttpResult<PrinterTemplate[]>> {
  const texts = logged('Yazıcı şablonları getirildi', 'Yazıcı şablonları alınamadı', {
    successData: withCount(),
    expects: findPage,
  });
  // The spread keeps the raw settings text next to the parsed object.
  return withList(await call('get', 'printers/templates', undefined, texts), (response) =>
    pagedList<PrinterTemplate>(response).map((template) => ({
      ...template,
      object: readTemplateContent(template),
    })),
  );
}

/** Returns undefined for a damaged template, which would print an empty slip. */
export function readTemplateContent({ id, settings }: PrinterTemplate): PrinterTemplateObject | undefined {
  // Absent, null or empty settings mean a template without content of its own, not a damaged one,
  // so it gets the default content.
  if (!settings) return getDefaultTemplateObject();
  try {
    const object: unknown = JSON.parse(settings);
    // The throw below lands in this function's own catch, so content of the wrong shape is logged
    // and handled just like invalid JSON.
    if (isTemplateContent(object)) return object;
    throw new Error('A section is not a list of lines');
  } catch (error) {
    log('Printer', 'error', 'Yazıcı şablonu okunamadı', { id, error: String(error) });
    return undefined;
  }
}

/**
 * An absent or null section passes as an empty list, while { topSection: 'x' } fails. Only the top
 * and bottom sections are tested.
 */
const isTemplateContent = (object: unknown): object is PrinterTemplateObject =>
  isRecord(object) && [object.topSection, object.bottomSection].every((lines) => isRecordList(lines ?? []));
