/*
 * Turns print jobs into HTML and prints that HTML through a hidden iframe, so the dialog shows the
 * slip and not the application's page. Size commands become styled spans, and other control
 * sequences are dropped. Exceptions come back as failed results through catchFailure.
 */
import { log } from '@/core/log/logService';
import type { PrinterAdapterResult, PrintJob } from '@/core/ports/printerPlatform';
import { isSandboxModeActive } from '../sandboxMode';
import { catchFailure, failure } from './channel';

const FRAME_LIFETIME = 1000;
/** 48 characters wide, and never wider than the paper. */
const PAGE_STYLE =
  'body { margin: 0; } pre { width: 48.5ch; margin: 0; font: min(12px, 3.4vw) monospace; white-space: break-spaces; word-break: break-all; }';
const JOB_SEPARATOR = '<hr style="border: none; border-top: 1px dashed #000; margin: 10px 0;">';

/**
 * Each job starts in its own span, so a text size set in one job does not carry over to the next.
 */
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
      // This also runs after a failure or an exception, so no frame stays in the page. The delay
      // keeps the document alive for a second after print() returns.
      setTimeout(() => frame.remove(), FRAME_LIFETIME);
    }
  });

function toHtml(string: string): string {
  // Text has no control characters other than line feeds.
  if (/^[\n -~]/.test(string)) return escapeHtml(string);
  if (!string.startsWith('\x1d!')) return '';
  // For '\x1d!\x11' the value is 17: the low four bits are 1, giving bold, and the high four bits
  // are 1, giving 2em.
  const size = string.charCodeAt(2);
  const weight = size & 15 ? 'bold' : 'normal';
  // Closing the current span before opening the next keeps the tags balanced with the wrapper from
  // convertPrintJobToHtml.
  return `</span><span style="font-size: ${(size >> 4) + 1}em; font-weight: ${weight}">`;
}

const escapeHtml = (text: string): string =>
  text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);
