import { log } from '@/core/log/logService';
import type { PrinterAdapterResult, PrintJob } from '@/core/ports/printerPlatform';
import { FLUTTER_REGEX_LIST } from '../job/escPos';
import { toPrintable } from '../job/printText';
import { isSandboxModeActive } from '../sandboxMode';
import { catchFailure, failure } from './channel';

const FRAME_LIFETIME = 1000;
/** 48 characters wide, and never wider than the paper. */
const PAGE_STYLE =
  'pre { width: 48.5ch; margin: 0; font: min(12px, 3.4vw) monospace; white-space: break-spaces; word-break: break-all; }';
const JOB_SEPARATOR = '<hr style="border: none; border-top: 1px dashed #000; margin: 10px 0;">';
/** The letters of these commands would otherwise be left over and print as text. */
const COMMANDS_WITH_LETTERS: [start: string, length: number][] = [
  ['\x1dVA', 4],
  ['\x1bB', 4],
  ['\x1bp', 5],
  ['\x1ba', 3],
  ['\x1d!', 3],
];

export const convertPrintJobToHtml = (jobs: PrintJob[]): string =>
  jobs
    .map(({ printObject }) => `<pre><span>${printObject.map(toHtml).join('')}</span></pre>${JOB_SEPARATOR}`)
    .join('');

/** Opens the browser's print dialog for the HTML. */
export const browserPrint = (html: string, extraStyle = ''): Promise<PrinterAdapterResult> =>
  catchFailure('browserPrint failed', () => {
    if (isSandboxModeActive()) {
      log('Print', 'info', 'Sandbox modda browserPrint atlandi (revuzuve)');
      return { success: true };
    }
    if (typeof document === 'undefined') return failure('Browser ortamı mevcut değil');
    const frame = document.createElement('iframe');
    frame.style.cssText = 'position: fixed; width: 0; height: 0; border: 0;';
    document.body.appendChild(frame);
    try {
      const page = frame.contentWindow;
      if (!page?.document) return failure('iframe document oluşturulamadı');
      page.document.open();
      page.document.write(
        `<!DOCTYPE html><html><head><style>${PAGE_STYLE} ${extraStyle}</style></head><body>${html}</body></html>`,
      );
      page.document.close();
      page.focus();
      page.print();
      return { success: true, message: 'Tarayıcı yazdırma dialogu açıldı' };
    } finally {
      setTimeout(() => frame.remove(), FRAME_LIFETIME);
    }
  });

function toHtml(string: string): string {
  if (!isCommand(string)) return escapeHtml(withoutCommands(string));
  if (!string.startsWith('\x1d!')) return '';
  const size = string.charCodeAt(2);
  const weight = size & 15 ? 'bold' : 'normal';
  return `</span><span style="font-size: ${(size >> 4) + 1}em; font-weight: ${weight}">`;
}

const isCommand = (string: string): boolean =>
  COMMANDS_WITH_LETTERS.some(([start, length]) => string.startsWith(start) && string.length === length);

const withoutCommands = (string: string): string =>
  toPrintable(FLUTTER_REGEX_LIST.reduce((text, command) => text.replaceAll(command, ''), string));

const escapeHtml = (text: string): string =>
  text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);
