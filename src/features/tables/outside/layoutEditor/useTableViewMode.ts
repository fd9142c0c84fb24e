/*
 * Keeps the table view mode and its configuration in the table store in step with the JSON text in
 * the branch settings. New text is parsed and adopted by an effect; changes go the other way
 * through mergeTableSettings, whose merged result is adopted and written back as text. A toggle
 * takes effect locally before it is saved, whereas saveSettings changes the configuration after a
 * successful save. Both need a branch whose settings have been read.
 */
import { useEffect } from 'react';
import { DeviceEventEmitter } from 'react-native';
import { log } from '@/core/log/logService';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useConfigStore } from '@/core/session/configStore';
import { facade } from '@/core/store/facade';
import { errorText } from '@/core/utils/errors';
import { mergeTableSettings } from '@/data/branches/updateTableSettings';
import {
  DEFAULT_TABLE_VIEW_CONFIG,
  TableScreenMode,
  type TableViewConfig,
} from '@/data/tables/tableViewTypes';
import { useTableStore } from '@/features/tables/tableStore';

/**
 * A mode other than Simple and Custom leaves both flags false.
 */
const useViewMode = facade(useTableStore, (state) => ({
  viewMode: state.tblViewMode,
  config: state.tblTableViewConfig,
  isLoading: state.tblViewModeLoading,
  isSimpleMode: state.tblViewMode === TableScreenMode.Simple,
  isCustomMode: state.tblViewMode === TableScreenMode.Custom,
  toggleViewMode,
  saveSettings,
  setMode,
  setConfig: state.tblSetTableViewConfig,
}));

/** The branch's table view configuration, which is stored as JSON text in its general settings. */
export function useTableViewMode() {
  const text = useConfigStore((state) => state.configBranchSettings?.generalSettings.tableSettings);
  // The text is a string and compared by value, so unrelated settings changes do not rerun this.
  // That also lets an unsaved toggle stand, since its text has not changed.
  useEffect(() => adopt(parseConfig(text)), [text]);
  return useViewMode();
}

function parseConfig(text: string | undefined): TableViewConfig {
  if (!text) return DEFAULT_TABLE_VIEW_CONFIG;
  try {
    // The annotation is not a check at run time: members may be missing, so readers need
    // fallbacks.
    const config: TableViewConfig = JSON.parse(text);
    // Besides logging, reading mode here throws for the text 'null', which sends that case to the
    // default below.
    log('Table', 'info', 'Masa ayarları parse edildi', { mode: config.mode ?? 'Simple' });
    return config;
  } catch (error) {
    log('Table', 'error', 'Masa ayarları parse edilemedi', { error: errorText(error) });
    return DEFAULT_TABLE_VIEW_CONFIG;
  }
}

/**
 * Mode and configuration are set in one update, so no render sees a new mode beside an old
 * configuration.
 */
function adopt(config: TableViewConfig): void {
  useTableStore
    .getState()
    .tblUpdateViewModeAndConfig({ mode: config.mode ?? TableScreenMode.Simple, config });
}

function setMode(mode: TableScreenMode): void {
  // Adopted before the event goes out, so a listener that reads the store finds the new mode.
  adopt({ ...useTableStore.getState().tblTableViewConfig, mode });
  DeviceEventEmitter.emit('viewModeChanged', { detail: { mode } });
}

/** The new mode stays in effect on this device even if it cannot be saved. */
async function toggleViewMode(): Promise<void> {
  const { Simple, Custom } = TableScreenMode;
  // Anything that is not Simple goes to Simple: 0 becomes 2, while 1 and 2 become 0.
  const mode = useTableStore.getState().tblViewMode === Simple ? Custom : Simple;
  setMode(mode);
  const branchId = findWritableBranch();
  if (!branchId) return;
  // Read after setMode, so it already contains the new mode.
  const config = useTableStore.getState().tblTableViewConfig;
  try {
    // The last read text goes along as the base, which lets the merge tell this device's changes
    // from those another till has saved.
    const saved = await mergeTableSettings(config, branchId, storedText());
    if (!saved) return;
    applySaved(saved, branchId);
    log('Table', 'info', 'Görünüm modu kaydedildi', { mode });
  } catch (error) {
    log('Table', 'error', 'Görünüm modu kaydedilirken hata', { error: errorText(error) });
  }
}

async function saveSettings(config: TableViewConfig): Promise<boolean> {
  const branchId = findWritableBranch();
  if (!branchId) return false;
  const { tblSetViewModeLoading } = useTableStore.getState();
  // Set after the branch check, because that early return would not pass through the finally block
  // that clears it.
  tblSetViewModeLoading(true);
  try {
    const saved = await mergeTableSettings(config, branchId, storedText());
    if (!saved) {
      log('Table', 'warn', 'Masa ayarları kaydedilemedi');
      return false;
    }
    // The merged configuration is applied, not the argument, as it may hold newer positions from
    // another till. The result is true even if the branch has changed and nothing is applied here.
    applySaved(saved, branchId);
    log('Table', 'info', 'Masa ayarları kaydedildi', { mode: config.mode });
    return true;
  } catch (error) {
    log('Table', 'error', 'Masa ayarları kaydedilirken hata', { error: errorText(error) });
    return false;
  } finally {
    tblSetViewModeLoading(false);
  }
}

/** Until the branch settings are read, the configuration is only the default and would erase the saved layouts. */
function findWritableBranch(): string | null {
  return useConfigStore.getState().configBranchSettings ? useAuthCoreStore.getState().authBranchId : null;
}

/** As this till last read it. */
const storedText = () => useConfigStore.getState().configBranchSettings?.generalSettings.tableSettings;

function applySaved(config: TableViewConfig, branchId: string): void {
  // The request may outlast a branch change, and its result must not land in the settings of the
  // new branch.
  if (useAuthCoreStore.getState().authBranchId !== branchId) return;
  adopt(config);
  const { configBranchSettings: settings, setConfigBranchSettings } = useConfigStore.getState();
  if (!settings) return;
  // The new text also becomes the base of the next merge. Storing it reruns the hook's effect,
  // which adopts the same content again.
  const generalSettings = { ...settings.generalSettings, tableSettings: JSON.stringify(config) };
  setConfigBranchSettings({ ...settings, generalSettings });
}
