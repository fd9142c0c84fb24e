/*
 * Turns the state of the session stores into the values that screens read, under shorter names and
 * with answers such as isSingleBranch or canAccessSales worked out. The mapping given to facade
 * receives a store's state; lists and functions that depend on one part of it come from helpers
 * wrapped in derived, which get just that part as arguments. Branches, terminals and modules share
 * useBTMStore; theme, currency and formatters share useSettingsStore. Theme changes are written
 * back to the settings store, and useTheme also carries the theme over to the page.
 */
import { useEffect } from 'react';
import { buildSettings } from '../config/buildSettings';
import { derived, facade } from '../store/facade';
import { formatCurrency } from '../utils/amounts';
import { formatDate, formatDateTime, formatTime } from '../utils/dates';
import { useAuthCoreStore } from './auth/authCoreStore';
import { logout } from './auth/logout';
import { type Branch, type Terminal, useBTMStore } from './btmStore';
import { useConfigStore } from './configStore';
import { showPageTheme } from './pageTheme';
import type { ModuleInfo } from './rights/modules';
import { type ButtonRole, buttonRoleControl, type RoleFlags } from './rights/permissions';
import { useRoleStore } from './rights/roleStore';
import { useSettingsStore } from './settingsStore';

// Hooks that expose the session stores to screens, one per subject.

export const useAuth = facade(useAuthCoreStore, (auth) => ({
  user: auth.authUser,
  token: auth.authToken,
  isAuthenticated: auth.authIsAuthenticated,
  loading: auth.authLoading,
  error: auth.authError,
  rememberMe: auth.authRememberMe,
  branchId: auth.authBranchId,
  isBeta: auth.authIsBeta,
  isAdmin: auth.authUser?.role === 'admin',
  isManager: auth.authUser?.role === 'manager' || auth.authUser?.role === 'admin',
  isDemo: !!auth.authUser?.email && auth.authUser.email === buildSettings.demoAccountEmail,
  logout,
}));

/** Without a list, or when it names no active branch, the user works in every active one. */
export const authorizedBranches = derived((branches: Branch[], authorizedIds: string[]) => {
  const active = branches.filter((branch) => branch.isActive);
  // Inactive branches are already gone here: with A active, B inactive and the list ['B'], nothing
  // matches and the result is [A].
  const authorized = active.filter((branch) => authorizedIds.includes(branch.id));
  return authorized.length ? authorized : active;
});

/**
 * isSingleBranch is also true when no branch is active. masterBranch is looked up among all
 * branches, so it may be one the user is not authorized for, and it is undefined when none is
 * marked.
 */
export const useBranch = facade(useBTMStore, (btm) => {
  const authorized = authorizedBranches(btm.branches, btm.authorizedBranchIds);
  return {
    branches: btm.branches,
    selectedBranch: btm.selectedBranch,
    authorizedBranchIds: btm.authorizedBranchIds,
    loading: btm.branchLoading,
    error: btm.branchError,
    authorizedBranches: authorized,
    isSingleBranch: authorized.length <= 1,
    hasSelectedBranch: btm.selectedBranch !== null,
    masterBranch: btm.branches.find((branch) => branch.isMasterBranch),
  };
});

/**
 * The till's own terminal is marked as used as well, so it must not count as taken. Without an
 * ownId each used terminal does.
 */
const isTakenByOther = (terminal: Terminal, ownId?: string) => terminal.isUsed && terminal.id !== ownId;
/**
 * Own T1, foreign T2 in use, T3 free: this gives T1 and T3, and usedTerminals gives T2. Both lists
 * rest on the same test, so a terminal is in exactly one of them.
 */
const availableTerminals = derived((terminals: Terminal[], ownId?: string) =>
  terminals.filter((terminal) => !isTakenByOther(terminal, ownId)),
);
const usedTerminals = derived((terminals: Terminal[], ownId?: string) =>
  terminals.filter((terminal) => isTakenByOther(terminal, ownId)),
);

export const useTerminal = facade(useBTMStore, (btm) => ({
  terminals: btm.terminals,
  selectedTerminal: btm.selectedTerminal,
  previousTerminal: btm.previousTerminal,
  loading: btm.terminalLoading,
  error: btm.terminalError,
  hasSelectedTerminal: btm.selectedTerminal !== null,
  availableTerminals: availableTerminals(btm.terminals, btm.selectedTerminal?.id),
  usedTerminals: usedTerminals(btm.terminals, btm.selectedTerminal?.id),
}));

const enabledModules = derived((modules: ModuleInfo[]) => modules.filter((module) => module.isEnabled));

/**
 * selectedModule is an id. It is looked up in the full list, so a module that has been disabled is
 * still found; an id that is not in the list gives undefined.
 */
export const useModule = facade(useBTMStore, (btm) => ({
  modules: btm.modules,
  selectedModule: btm.selectedModule,
  enabledModules: enabledModules(btm.modules),
  selectedModuleData: btm.modules.find((module) => module.id === btm.selectedModule),
  hasSelectedModule: !!btm.selectedModule,
}));

/**
 * The onboarding status is read without a null check, so the store must hold an object there from
 * the start.
 */
export const useConfig = facade(useConfigStore, (config) => ({
  businessDate: config.configBusinessDate,
  branchSettings: config.configBranchSettings,
  onboardingStatus: config.configOnboardingStatus,
  loading: config.configLoading,
  error: config.configError,
  hasBusinessDate: config.configBusinessDate !== null,
  isOnboardingCompleted: config.configOnboardingStatus.isCompleted,
  createStatus: config.configOnboardingStatus.createStatus,
}));

/**
 * Binds the flags first, so that a screen passes just the button.
 */
const checkFor = derived((flags: RoleFlags) => (button: ButtonRole) => buttonRoleControl(button, flags));

/**
 * These flags come from the role store, whereas isAdmin in useAuth compares the account's own
 * role. An administrator enters each of these pages even if its own flag is off.
 */
export const useRole = facade(useRoleStore, (role) => {
  const flags = role.roleUserRole;
  return {
    roleUser: role.roleUser,
    permissions: role.rolePermissions,
    userRole: flags,
    loading: role.roleLoading,
    error: role.roleError,
    isAdmin: flags.isAdmin,
    buttonRoleControl: checkFor(flags),
    canAccessSales: flags.isAdmin || flags.salesPage,
    canAccessCase: flags.isAdmin || flags.casePage,
    canAccessReports: flags.isAdmin || flags.reportPage,
    canAccessEndOfDay: flags.isAdmin || flags.endOfDayPage,
    canAccessSettings: flags.isAdmin || flags.settingsPage,
  };
});

export const useSettings = facade(useSettingsStore, (settings) => ({
  currency: settings.settingsCurrency,
  currencySymbol: settings.settingsCurrencySymbol,
  taxRate: settings.settingsTaxRate,
  language: settings.settingsLanguage,
  theme: settings.settingsTheme,
  printers: settings.settingsPrinters,
}));

const toggleTheme = () => {
  // Read at the moment of the call, so the function needs nothing from a render and stays the same
  // one. 'system' turns into 'dark', like 'light' does.
  const { settingsTheme, setSettingsTheme } = useSettingsStore.getState();
  setSettingsTheme(settingsTheme === 'dark' ? 'light' : 'dark');
};

/**
 * Describes the setting, not what is on display: under 'system' both isDark and isLight are false.
 */
const useThemeView = facade(useSettingsStore, ({ settingsTheme, setSettingsTheme }) => ({
  theme: settingsTheme,
  isDark: settingsTheme === 'dark',
  isLight: settingsTheme === 'light',
  isSystem: settingsTheme === 'system',
  setTheme: setSettingsTheme,
  toggleTheme,
}));

export function useTheme() {
  const view = useThemeView();
  // Runs after the first render and when the setting changes. On a device without a document,
  // showPageTheme does nothing.
  useEffect(() => showPageTheme(view.theme), [view.theme]);
  return view;
}

type Moment = Date | string | number;
/**
 * A number counts as milliseconds since 1970 and a string is parsed by Date, so text that Date
 * cannot read reaches the formatter as an invalid date.
 */
const formatMomentWith = (format: (date: Date) => string) => (moment: Moment) => format(new Date(moment));
const formats = {
  formatDate: formatMomentWith(formatDate),
  formatTime: formatMomentWith(formatTime),
  formatDateTime: formatMomentWith(formatDateTime),
};
/**
 * The symbol is fixed first, so a changed currency symbol needs a new function; the date formats
 * above depend on no setting and are built once.
 */
const formatPriceIn = derived((symbol: string) => (amount: number) => formatCurrency(amount, symbol));

export const useFormatters = facade(useSettingsStore, ({ settingsCurrencySymbol }) => ({
  formatPrice: formatPriceIn(settingsCurrencySymbol),
  ...formats,
}));

// These two have no store behind them: products and categories come from the sale hooks.
export const useProducts = () => ({
  products: [],
  allProducts: [],
  categories: [],
  selectedCategory: null,
  searchQuery: '',
  loading: false,
  error: null,
});

/**
 * Each call builds a new array, so an effect that depends on it would run after each render.
 */
export const useCategories = () => ({ categories: [], loading: false, error: null });
