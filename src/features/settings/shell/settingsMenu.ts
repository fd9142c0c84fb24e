/*
 * Defines the settings menu as data: the ids, the rows with their texts and icons, the sections
 * and the right that guards each page. The small lists are built first, then joined into sections,
 * and the sections are flattened into the list that titles and search read. The sidebar draws the
 * small lists itself, while the phone's menu draws the sections. Two pages may share a right, as
 * the printer templates and redirections do.
 */
import { Pages } from '@/core/session/rights/permissions';
import type { IconName } from '@/ui/icons/iconNames';
import { searchItems, toLowerCase } from '../shared/searchItems';

/**
 * A new id needs a page in SETTING_PAGES, which the compiler enforces. It does not enforce a menu
 * row or a guard: without a row the page cannot be chosen or found, and without a guard it is
 * shown to every role.
 */
export type SettingId =
  | 'menu-settings'
  | 'category-settings'
  | 'product-settings'
  | 'feature-group-settings'
  | 'pricetag-settings'
  | 'table-settings'
  | 'department-settings'
  | 'user-settings'
  | 'permission-settings'
  | 'printer-settings'
  | 'printer-templates'
  | 'printer-redirection'
  | 'gift-void-settings'
  | 'ticket-label-settings'
  | 'customer-settings'
  | 'restaurant-settings'
  | 'branch-settings'
  | 'entegration-settings'
  | 'customer-screen-settings'
  | 'log-settings';

export interface SettingItem {
  id: SettingId;
  label: string;
  description: string;
  icon: IconName;
  /**
   * Set only by inGroup, for rows that sit under a collapsible header of the sidebar.
   */
  group?: 'product' | 'printer';
}

const item = (id: SettingId, label: string, description: string, icon: IconName): SettingItem => ({
  id,
  label,
  description,
  icon,
});

/**
 * Copies the items instead of changing them, so the group is written in one place and not in each
 * row.
 */
const inGroup = (group: SettingItem['group'], items: SettingItem[]): readonly SettingItem[] =>
  items.map((member) => ({ ...member, group }));

export const PRODUCT_MANAGEMENT_ITEMS = inGroup('product', [
  item('menu-settings', 'Menüler', 'Menü tanımlama ve düzenleme', 'Layers'),
  item('category-settings', 'Kategoriler', 'Kategori tanımlama ve sıralama', 'LayoutGrid'),
  item('product-settings', 'Ürünler', 'Ürün tanımlama ve düzenleme', 'Package'),
  item('feature-group-settings', 'Özellik Grupları', 'Ürün özellikleri ve seçenekler', 'UtensilsCrossed'),
  item('pricetag-settings', 'Fiyat Tanımlamaları', 'Fiyat listeleri ve etiketler', 'Bookmark'),
]);

export const PRINTER_MANAGEMENT_ITEMS = inGroup('printer', [
  item('printer-settings', 'Yazıcılar', 'Yazıcı ekleme ve yapılandırma', 'Printer'),
  item('printer-templates', 'Yazıcı Şablonları', 'Fiş ve adisyon şablonları', 'FileText'),
  item('printer-redirection', 'Yazıcı Yönlendirmeleri', 'Yazıcı yönlendirme kuralları', 'ArrowLeftRight'),
]);

/**
 * The order matters beyond the display, because the two slices below cut this list by position.
 */
export const STANDALONE_ITEMS: readonly SettingItem[] = [
  item('table-settings', 'Masa / Alan Yönetimi', 'Masa ve alan düzenleme', 'Grid'),
  item('department-settings', 'Departman Yönetimi', 'Departman tanımlama', 'Package'),
  item('user-settings', 'Kullanıcı Yönetimi', 'Kullanıcı ekleme ve düzenleme', 'User'),
  item('permission-settings', 'Rol Yönetimi', 'Kullanıcı rolleri ve yetkiler', 'Shield'),
  item('gift-void-settings', 'İade İkram Yönetimi', 'İade ve ikram tanımları', 'Gift'),
  item('ticket-label-settings', 'Adisyon Etiket Yönetimi', 'Adisyon etiket tanımları', 'Tag'),
  item('customer-settings', 'Cari Yönetimi', 'Cari hesap tanımlama', 'Users'),
  item('restaurant-settings', 'Restaurant Yönetimi', 'Genel restaurant ayarları', 'Settings'),
  item('branch-settings', 'Şube Yönetimi', 'Şube tanımlama ve düzenleme', 'Store'),
  item('entegration-settings', 'Entegrasyon Yönetimi', 'Dış servis entegrasyonları', 'Plug'),
  item('customer-screen-settings', 'Müşteri Ekranı', 'Müşteri ekranı ayarları', 'Monitor'),
  item('log-settings', 'Log Kayıtları', 'Sistem log kayıtları ve hata takibi', 'FileText'),
];

/**
 * The first four are the table, department, user and role pages. A row inserted before the fourth
 * pushes the role page into the other settings.
 */
export const GENERAL_ITEMS = STANDALONE_ITEMS.slice(0, 4);
export const OTHER_ITEMS = STANDALONE_ITEMS.slice(4);

export const SETTINGS_SECTIONS: readonly { title: string; data: readonly SettingItem[] }[] = [
  { title: 'Ürün Yönetimi', data: PRODUCT_MANAGEMENT_ITEMS },
  { title: 'Genel Ayarlar', data: GENERAL_ITEMS },
  { title: 'Yazıcı Yönetimi', data: PRINTER_MANAGEMENT_ITEMS },
  { title: 'Diğer Ayarlar', data: OTHER_ITEMS },
];

/**
 * Follows the order of the sections, so search results appear in the order of the menu: 5 product,
 * 4 general, 3 printer and 8 other rows, 20 in total.
 */
export const ALL_SETTINGS_ITEMS: readonly SettingItem[] = SETTINGS_SECTIONS.flatMap(({ data }) => data);

/** The permission that guards each page. The log page is open to everyone. */
export const SETTING_PAGE_MAP: Readonly<Partial<Record<SettingId, Pages>>> = {
  'menu-settings': Pages.MenuSettings,
  'category-settings': Pages.CategorySettings,
  'product-settings': Pages.ProductSettings,
  'feature-group-settings': Pages.FeatureSettings,
  'pricetag-settings': Pages.PriceTagSettings,
  'table-settings': Pages.TableSettings,
  'department-settings': Pages.DepartmentSettings,
  'user-settings': Pages.UserSettings,
  'permission-settings': Pages.PermissionSettings,
  'printer-settings': Pages.PrinterSettings,
  'printer-templates': Pages.PrinterTemplates,
  'printer-redirection': Pages.PrinterTemplates,
  'restaurant-settings': Pages.RestaurantSettings,
  'gift-void-settings': Pages.GiftVoidSettings,
  'ticket-label-settings': Pages.TicketLabelSettings,
  'customer-settings': Pages.CustomerSettings,
  'branch-settings': Pages.BranchSettings,
  'customer-screen-settings': Pages.CustomerScreenSettings,
  'entegration-settings': Pages.EntegrationSettings,
};

/**
 * Accepts any string, and an id without a row gets the name of the whole screen.
 */
export const getSettingTitle = (settingId: string): string =>
  ALL_SETTINGS_ITEMS.find(({ id }) => id === settingId)?.label ?? 'Ayarlar';

/**
 * A match in either the label or the description is enough: "sıralama" occurs only in a
 * description and still finds the categories. The lowercasing is passed in because "İ" has to
 * become a plain "i" to match.
 */
export const searchSettings = (searchText: string) =>
  searchItems(ALL_SETTINGS_ITEMS, searchText, ({ label, description }) => [label, description], toLowerCase);
