/*
 * Maps each setting id to the component that shows its page. The components are thin wrappers made
 * once, when this module is loaded; the dynamic imports inside them wait until a page is needed.
 * The Record type makes the compiler demand an entry for every SettingId, so a new id without a
 * page does not build. The content area reads the map by the selected id and mounts what it finds.
 */
import type { ComponentType } from 'react';
import { lateComponent } from '@/ui/layout/lateComponent';
import type { SettingId } from './settingsMenu';

/**
 * The loader must resolve to the component itself, not to its module, so each entry picks either
 * the default or a named export. The import paths are written out in full because the bundler has
 * to see them as literals. Call this at module level only: a wrapper made during a render would be
 * a new component type each time, and React would remount the page.
 */
const page = (load: () => Promise<ComponentType>): ComponentType => lateComponent(load);

/** Each page's code loads when it is first shown. */
export const SETTING_PAGES: Record<SettingId, ComponentType> = {
  'menu-settings': page(async () => (await import('../menus/MenuSettingsPage')).default),

  'category-settings': page(async () => (await import('../categories/CategorySettingsPage')).default),

  'product-settings': page(async () => (await import('../products/ProductSettingsPage')).default),

  'feature-group-settings': page(
    async () => (await import('../propertyGroups/FeatureGroupSettingsPage')).default,
  ),

  'pricetag-settings': page(async () => (await import('../priceLists/PriceTagSettingsPage')).default),

  'table-settings': page(async () => (await import('../tables/TableSettingsPage')).default),

  'department-settings': page(async () => (await import('../departments/DepartmentSettingsPage')).default),

  'user-settings': page(async () => (await import('../users/UserSettingsPage')).UserSettingsPageInner),

  'permission-settings': page(
    async () => (await import('../roles/PermissionSettingsPage')).PermissionSettingsPageInner,
  ),

  'printer-settings': page(async () => (await import('../printers/PrinterSettingsPage')).default),

  'printer-templates': page(async () => (await import('../printerTemplates/PrinterTemplatesPage')).default),

  'printer-redirection': page(
    async () => (await import('../printerRedirections/PrinterRedirectionPage')).default,
  ),

  'gift-void-settings': page(async () => (await import('../reasons/GiftVoidSettingsPage')).default),

  'ticket-label-settings': page(
    async () => (await import('../ticketLabels/TicketLabelSettingsPage')).default,
  ),

  'customer-settings': page(
    async () => (await import('../customers/CustomerSettingsPage')).CustomerSettingsPageInner,
  ),

  'restaurant-settings': page(
    async () => (await import('../restaurant/RestaurantSettingsPage')).RestaurantSettingsPageInner,
  ),

  'branch-settings': page(
    async () => (await import('../branches/BranchSettingsPage')).BranchSettingsPageInner,
  ),

  'entegration-settings': page(
    async () => (await import('../integrations/page/IntegrationSettingsPage')).default,
  ),

  'customer-screen-settings': page(
    async () => (await import('../customerDisplay/CustomerScreenSettingsPage')).default,
  ),

  'log-settings': page(async () => (await import('../logs/LogSettingsPage')).default),
};
