/*
 * Builds the HTML page of printed slips as one string. Slips are grouped by printer name, each
 * becomes a captioned figure, and its rows become cells of fixed size. The page is a snapshot: the
 * slip count is written into its script, which polls `/slips` to notice a difference.
 */
import { PAPER_COLUMNS, type Row } from './paper';
import { PRINTERS } from './printers';
import type { Slip } from './slips';

/**
 * A section is 48 cells of 7.5px plus 24px, 384px in all; the 24px make up for the paper's side
 * padding of 12px each.
 */
const STYLE = `
  body { margin: 0; padding: 16px; background: #3f434a; color: #f3f4f6; font: 14px system-ui, sans-serif; }
  main { display: flex; flex-wrap: wrap; gap: 24px; align-items: flex-start; }
  section { width: calc(${PAPER_COLUMNS} * var(--cell) + 24px); --cell: 7.5px; }
  h1 { font-size: 18px; } h2 { font-size: 16px; }
  figure { margin: 0 0 20px; } figcaption { margin-bottom: 4px; font-size: 12px; }
  .paper { padding: 16px 12px; background: #fffef8; color: #111; font: 12.5px/17px monospace; }
  .row { display: flex; align-items: flex-end; min-height: 17px; }
  .row span { flex: none; width: calc(var(--w) * var(--cell)); height: calc(var(--h) * 17px); }
  .row i { display: block; width: var(--cell); font-style: normal; white-space: pre;
    transform: scale(var(--w), var(--h)); transform-origin: 0 0; }`;

/** Reloads the page when the number of slips has changed. */
const watchScript = (count: number) => `
  setInterval(async () => {
    const slips = await fetch('/slips').then((response) => response.json()).catch(() => null);
    if (slips && slips.length !== ${count}) location.reload();
  }, 1000);`;

/** One column per printer, newest slip first. */
export function renderPage(slips: Slip[]): string {
  // A set keeps insertion order, so the known printers come first, even without slips, followed by
  // unknown addresses in order of their first slip.
  const names = new Set([...PRINTERS.map(({ name }) => name), ...slips.map(({ printer }) => printer)]);
  const columns = [...names].map((name) => {
    // `filter` makes a new array, so `reverse` leaves the shared list in its order.
    const own = slips.filter(({ printer }) => printer === name).reverse();
    return `<section><h2>${escapeHtml(name)}</h2>${own.map(renderSlip).join('') || 'Nothing printed yet.'}</section>`;
  });
  return `<!DOCTYPE html><html lang="en"><meta charset="utf-8"><title>Stand-in printer</title>
    <style>${STYLE}</style><h1>Stand-in printer</h1><main>${columns.join('')}</main>
    <script>${watchScript(slips.length)}</script></html>`;
}

function renderSlip({ receivedAt, rows, isCut, beeps, opensDrawer, unknownCommands }: Slip): string {
  const notes = [
    new Date(receivedAt).toLocaleTimeString('tr-TR'),
    isCut && 'cut',
    beeps && 'beep',
    opensDrawer && 'cash drawer opened',
    unknownCommands.length > 0 && `unknown commands: ${unknownCommands.join(' ')}`,
  ];
  // A job that only opens the drawer has no rows and shows just its caption.
  const paper = rows.length ? `<div class="paper">${rows.map(renderRow).join('')}</div>` : '';
  return `<figure><figcaption>${notes.filter(Boolean).join(' · ')}</figcaption>${paper}</figure>`;
}

/** Every character gets a cell of fixed size, so columns align whichever font draws it. */
function renderRow({ align, runs }: Row): string {
  // A character of width 2 gets a 15px span, and its glyph is scaled from the top left corner to
  // fill it.
  const cells = runs.flatMap(({ text, width, height }) =>
    [...text].map(
      (character) => `<span style="--w:${width};--h:${height}"><i>${escapeHtml(character)}</i></span>`,
    ),
  );
  return `<div class="row" style="justify-content:${align}">${cells.join('')}</div>`;
}

/**
 * Quotes stay as they are, so use this for element content, not for attribute values.
 */
const escapeHtml = (text: string) => text.replace(/[&<>]/g, (character) => `&#${character.charCodeAt(0)};`);
