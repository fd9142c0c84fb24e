import type { Branch, Terminal } from '@/core/session/btmStore';
import type { CustomerScreenImage } from '@/data/customerScreen/customerScreenTypes';
import type { IntegrationRecord } from '@/data/integrations/integrationTypes';
import type { Currency } from '@/data/payments/paymentTypes';
import { uri } from '@/data/restCalls';
import { adminCalls, inBranch, nestedList } from './adminCalls';
import type { AdminCompany, AdminRequest, CompanyPreRegistration } from './adminTypes';

const backoffice = adminCalls('backoffice');
const credentials = adminCalls('credentials');
const transactions = adminCalls('transactions');
const integrations = adminCalls('integrations');

export const companyCalls = {
  /** Lists the companies. */
  getAllCustomers: () =>
    backoffice.page<AdminCompany>('companies?StatusType=All', {
      success: 'Tüm müşteriler getirildi',
      failure: 'Müşteri listesi alınamadı',
    }),
  /** Lists the registrations that wait for approval. */
  getAllCompanies: () =>
    credentials.page<CompanyPreRegistration>('users/preregistration', {
      success: 'Onay bekleyen şirketler getirildi',
      failure: 'Şirket listesi alınamadı',
    }),
  companyActivate: (approval: AdminRequest) =>
    backoffice.done('patch', 'companies/preregistration/approve/', approval, {
      success: 'Şirket onaylandı',
      failure: 'Şirket onaylanamadı',
    }),
  addCompany: (company: AdminRequest<'companyName'>) =>
    backoffice.record<AdminCompany>('post', 'companies', company, {
      success: 'Şirket eklendi',
      failure: 'Şirket eklenemedi',
      details: { companyName: company.companyName },
    }),
  editCompany: (company: AdminCompany | AdminRequest<'id'>) =>
    backoffice.record<AdminCompany>('put', 'companies', company, {
      success: 'Şirket güncellendi',
      failure: 'Şirket güncellenemedi',
      details: { id: company.id },
    }),
  getAllCurrencies: (pageNumber = 1, pageSize = 10) =>
    backoffice.page<Currency>(
      uri`definitions/currencies?StatusType=All&PageNumber=${pageNumber}&PageSize=${pageSize}`,
      { success: 'Para birimleri getirildi', failure: 'Para birimi listesi alınamadı' },
    ),
};

export const branchCalls = {
  addBranch: (branch: AdminRequest<'name'>) =>
    backoffice.record<Branch>('post', 'branches', branch, {
      success: 'Şube eklendi',
      failure: 'Şube eklenemedi',
      details: { name: branch.name },
    }),
  editBranch: (branch: Branch | AdminRequest) =>
    backoffice.record<Branch>('put', 'branches', branch, {
      success: 'Şube güncellendi',
      failure: 'Şube güncellenemedi',
    }),
  deleteBranch: (branchId: string) =>
    backoffice.done('delete', uri`branches/${branchId}`, undefined, {
      success: 'Şube silindi',
      failure: 'Şube silinemedi',
      ids: { branchId },
    }),
  getBranchIntegrations: (branchId: string) =>
    integrations.list<IntegrationRecord>(
      'integrations',
      { ...inBranch(branchId), failure: 'Entegrasyon verileri alınamadı', ids: { branchId } },
      nestedList,
    ),

  addBranchScreenImage: (form: FormData) =>
    backoffice.record<CustomerScreenImage>('post', 'branches/screen/images', form, {
      headers: { 'Content-Type': 'multipart/form-data' },
      failure: 'Şube ekran görseli eklenemedi',
    }),
  getBranchScreenImages: (branchId: string) =>
    backoffice.list<CustomerScreenImage>(uri`branches/screen/images?BranchId=${branchId}`, {
      failure: 'Şube ekran görselleri alınamadı',
      ids: { branchId },
    }),
  deleteBranchScreenImage: (imageId: string) =>
    backoffice.done('delete', uri`branches/screen/images/${imageId}`, undefined, {
      success: 'Şube ekran görseli silindi',
      failure: 'Şube ekran görseli silinemedi',
      ids: { imageId },
    }),
  reorderBranchScreenImages: (order: AdminRequest<'branchId'>) =>
    backoffice.done('put', 'branches/screen/images/reorder', order, {
      ...inBranch(order.branchId),
      success: 'Şube ekran görselleri sıralaması güncellendi',
      failure: 'Şube ekran görselleri sıralaması güncellenemedi',
      ids: { branchId: order.branchId },
    }),
};

export const terminalCalls = {
  getTerminalByIdAdmin: (branchId: string) =>
    transactions.list<Terminal>(
      uri`terminal/all-terminal/${branchId}`,
      { failure: 'Terminal listesi alınamadı', ids: { branchId } },
      (data) => data,
    ),
  addTerminal: (terminal: AdminRequest) =>
    transactions.done('post', 'terminal', terminal, {
      success: 'Terminal eklendi',
      failure: 'Terminal eklenemedi',
    }),
  editTerminal: (terminal: Terminal | AdminRequest) =>
    transactions.done('put', 'terminal/update-terminal', terminal, {
      success: 'Terminal güncellendi',
      failure: 'Terminal güncellenemedi',
    }),
  deleteTerminal: (terminalId: string) =>
    transactions.done(
      'delete',
      'terminal/delete-terminal',
      { id: terminalId },
      { success: 'Terminal silindi', failure: 'Terminal silinemedi', ids: { terminalId } },
    ),
  senkronTicket: (data: unknown) =>
    transactions.done(
      'post',
      'tickets/senkron-ticket',
      { data },
      { success: 'Ticket senkronize edildi', failure: 'Ticket senkronizasyonu başarısız' },
    ),
};
