import { queryKeys } from '@/data/queryKeys';
import { adminService } from './adminService';
import { createAdminMutation } from './createAdminMutation';

const COMPANIES = queryKeys.adminCompanies();

export const useAddCompanyMutation = createAdminMutation({
  run: adminService.addCompany,
  hasSecrets: true,
  refreshes: [COMPANIES],
  failureText: 'Şirket eklenemedi',
  log: ['Sirket eklendi', 'Sirket ekleme basarisiz'],
});

export const useEditCompanyMutation = createAdminMutation({
  run: adminService.editCompany,
  refreshes: [COMPANIES],
  failureText: 'Şirket güncellenemedi',
  log: ['Sirket guncellendi', 'Sirket guncelleme basarisiz'],
});

export const useActivateCompanyMutation = createAdminMutation({
  run: adminService.companyActivate,
  refreshes: [COMPANIES, queryKeys.adminApprovalCompanies()],
  failureText: 'Şirket onaylanamadı',
  log: ['Sirket onaylandi', 'Sirket onaylama basarisiz'],
});

export const useAddBranchMutation = createAdminMutation({
  run: adminService.addBranch,
  refreshes: [COMPANIES],
  successText: 'Şube ekleme başarılı',
  failureText: 'Şube eklenemedi',
  log: ['Sube eklendi', 'Sube ekleme basarisiz'],
});

export const useEditBranchMutation = createAdminMutation({
  run: adminService.editBranch,
  refreshes: [COMPANIES],
  successText: 'Güncelleme başarılı',
  failureText: 'Şube güncellenemedi',
  log: ['Sube guncellendi', 'Sube guncelleme basarisiz'],
});

export const useDeleteBranchMutation = createAdminMutation({
  run: adminService.deleteBranch,
  refreshes: [COMPANIES],
  successText: 'Silme başarılı',
  failureText: 'Şube silinemedi',
  log: ['Sube silindi', 'Sube silme basarisiz'],
});

export const useSyncTicketMutation = createAdminMutation({
  run: adminService.senkronTicket,
  successText: 'Adisyon başarıyla senkronize edildi',
  failureText: 'Ticket senkronizasyonu başarısız',
  log: ['Ticket senkronize edildi', 'Ticket senkronizasyonu basarisiz'],
});

export const useGetBranchIntegrationsMutation = createAdminMutation({
  run: adminService.getBranchIntegrations,
  failureText: 'Entegrasyon verileri yüklenirken bir hata oluştu',
  log: ['Sube entegrasyonlari getirildi', 'Sube entegrasyonlari getirme basarisiz'],
});

export const useGetTerminalsByBranchMutation = createAdminMutation({
  run: adminService.getTerminalByIdAdmin,
  failureText: 'Terminal listesi alınamadı',
  log: ['Sube terminalleri getirildi', 'Sube terminalleri getirme basarisiz'],
});

export const useAddTerminalMutation = createAdminMutation({
  run: adminService.addTerminal,
  successText: 'Terminal başarıyla oluşturuldu',
  failureText: 'Terminal eklenemedi',
  log: ['Terminal eklendi', 'Terminal ekleme basarisiz'],
});

export const useEditTerminalMutation = createAdminMutation({
  run: adminService.editTerminal,
  successText: 'Değişiklikler başarıyla kaydedildi',
  failureText: 'Terminal güncellenemedi',
  log: ['Terminal guncellendi', 'Terminal guncelleme basarisiz'],
});

export const useDeleteTerminalMutation = createAdminMutation({
  run: adminService.deleteTerminal,
  failureText: 'Terminal silinemedi',
  log: ['Terminal silindi', 'Terminal silme basarisiz'],
});

export const useSetBetaStatusMutation = createAdminMutation({
  run: adminService.setBetaStatus,
  refreshes: [COMPANIES],
  successText: 'Beta durumu başarıyla güncellendi',
  failureText: 'Beta durumu güncellenemedi',
  log: ['Beta durumu guncellendi', 'Beta durumu guncelleme basarisiz'],
});

export const useAssignUserBranchesMutation = createAdminMutation({
  run: adminService.assignUserBranches,
  refreshes: [COMPANIES],
  successText: 'Kullanıcı şubeye başarıyla eşleştirildi',
  failureText: 'Kullanıcı şube eşleştirmesi başarısız',
  log: ['Kullanici subeye eslestirildi', 'Kullanici sube eslestirme basarisiz'],
});

export const useAdminCreateUserMutation = createAdminMutation({
  run: adminService.createUserForBranch,
  hasSecrets: true,
  refreshes: [COMPANIES],
  successText: 'Kullanıcı başarıyla oluşturuldu',
  failureText: 'Kullanıcı oluşturulamadı',
  log: ['Kullanici olusturuldu', 'Kullanici olusturma basarisiz'],
});

export const useGetBranchRolesMutation = createAdminMutation({
  run: adminService.getBranchRoles,
  failureText: 'Roller yüklenemedi',
  log: ['Sube rolleri getirildi', 'Sube rolleri getirme basarisiz'],
});

export const useResendVerificationMutation = createAdminMutation({
  run: adminService.resendVerificationMail,
  successText: 'Onay maili başarıyla gönderildi',
  failureText: 'Onay maili gönderilemedi',
  log: ['Onay maili gonderildi', 'Onay maili gonderme basarisiz'],
});

export const useUnassignUserBranchesMutation = createAdminMutation({
  run: adminService.unassignUserBranches,
  refreshes: [COMPANIES],
  successText: 'Kullanıcı şubeden kaldırıldı',
  failureText: 'Kullanıcı şubeden kaldırılamadı',
  log: ['Kullanici subeden kaldirildi', 'Kullanici subeden kaldirma basarisiz'],
});
