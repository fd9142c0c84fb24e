/** @jest-environment jsdom */
import { applyPreReloadThemeBridge, prepareFullPageReloadPreserveUi } from './pageTheme';
import { useSettingsStore } from './settingsStore';

const bridged = () => sessionStorage.getItem('zuvori-pre-reload-data-theme');
const shown = () => document.documentElement.getAttribute('data-theme');

test('a reload keeps the theme that the system chose, and the setting stays "system"', async () => {
  // Answers yes to any query, so 'system' resolves to 'dark'.
  window.matchMedia = () => ({ matches: true }) as MediaQueryList;
  useSettingsStore.getState().setSettingsTheme('system');
  await prepareFullPageReloadPreserveUi();
  expect([bridged(), useSettingsStore.getState().settingsTheme]).toEqual(['dark', 'system']);

  // Plays the freshly loaded page: the attribute is gone, but sessionStorage outlives a reload.
  document.documentElement.removeAttribute('data-theme');
  applyPreReloadThemeBridge();
  expect([shown(), bridged()]).toEqual(['dark', null]);
});

test('a bridged value that is no theme is neither applied nor removed', () => {
  document.documentElement.removeAttribute('data-theme');
  // 'system' is a valid setting but no resolved theme. The function returns before it removes the
  // entry, so the value stays.
  sessionStorage.setItem('zuvori-pre-reload-data-theme', 'system');
  applyPreReloadThemeBridge();
  expect([shown(), bridged()]).toEqual([null, 'system']);
});
