export interface PageStorage {
  getItem(key: string): string | null;
  setItem(key: string, value: string): void;
  removeItem(key: string): void;
}

/** The browser's globals that the debug log uses. The device has no storage and no document. */
interface BrowserPage {
  window?: { __PAVO_DEBUG__?: object };
  localStorage?: PageStorage;
  document?: { createElement(tag: 'a'): { href: string; download: string; click(): void } };
}

export const browserPage = () => globalThis as BrowserPage;

export function downloadJson(fileName: string, json: string): void {
  const link = browserPage().document?.createElement('a');
  if (!link) return;
  link.href = `data:application/json;charset=utf-8,${encodeURIComponent(json)}`;
  link.download = fileName;
  link.click();
}
