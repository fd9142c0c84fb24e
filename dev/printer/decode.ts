import { type Alignment, Paper, type Row } from './paper';

/** What one job did on the printer. */
export interface Printout {
  rows: Row[];
  /** The rows as plain text, without trailing blanks. */
  lines: string[];
  isCut: boolean;
  beeps: boolean;
  opensDrawer: boolean;
  /** Commands that this decoder does not know, in hexadecimal. */
  unknownCommands: string[];
}

type Effect = (printout: Printout, paper: Paper, argument: number) => void;

const ALIGNMENTS: Alignment[] = ['left', 'center', 'right'];

const beep: Effect = (printout) => {
  printout.beeps = true;
};

/** Ignored in the middle of a row. */
const cut: Effect = (printout, { usedColumns }) => {
  printout.isCut = usedColumns === 0;
};

/** The first bytes of each command in hexadecimal, the number of bytes that follow, and its effect. */
const COMMANDS: [start: string, argumentCount: number, effect: Effect][] = [
  ['0a', 0, (_, paper) => paper.feed()],
  ['0d', 0, () => undefined],
  ['07', 0, beep],
  ['1b1e', 0, beep],
  ['1b42', 2, beep],
  ['1d06', 1, beep],
  ['1005', 1, () => undefined],
  ['1b40', 0, (_, paper) => paper.reset()],
  ['1b61', 1, (_, paper, n) => Object.assign(paper.style, { align: ALIGNMENTS[n % 48] ?? 'left' })],
  ['1d21', 1, (_, paper, n) => Object.assign(paper.style, { width: (n >> 4) + 1, height: (n & 15) + 1 })],
  ['1d5641', 1, cut],
  ['1d5642', 1, cut],
  ['1d56', 1, cut],
  ['1b70', 3, (printout) => Object.assign(printout, { opensDrawer: true })],
];

const isControl = (byte?: number): boolean => byte !== undefined && (byte < 0x20 || byte === 0x7f);

/** The upper half of code page 437, which receipt printers use unless a job selects another. */
const UPPER_HALF =
  'ÇüéâäàåçêëèïîìÄÅÉæÆôöòûùÿÖÜ¢£¥₧ƒáíóúñÑªº¿⌐¬½¼¡«»░▒▓│┤╡╢╖╕╣║╗╝╜╛┐└┴┬├─┼╞╟╚╔╩╦╠═╬╧╨╤╥╙╘╒╓╫╪┘┌█▄▌▐▀αßΓπΣσµτΦΘΩδ∞φε∩≡±≥≤⌠⌡÷≈°∙·√ⁿ²■\u00a0';

const toText = (bytes: Buffer): string =>
  [...bytes].map((byte) => UPPER_HALF[byte - 0x80] ?? String.fromCharCode(byte)).join('');

/** Runs ESC/POS bytes as a printer would. */
export function decode(bytes: Buffer): Printout {
  const paper = new Paper();
  const printout: Printout = {
    rows: [],
    lines: [],
    isCut: false,
    beeps: false,
    opensDrawer: false,
    unknownCommands: [],
  };
  let at = 0;
  while (at < bytes.length) {
    const start = at;
    while (at < bytes.length && !isControl(bytes[at])) at++;
    paper.write(toText(bytes.subarray(start, at)));
    if (at < bytes.length) at += runCommand(bytes.subarray(at), printout, paper);
  }
  const rows = paper.tearOff();
  const lines = rows.map(({ runs }) => runs.reduce((line, { text }) => line + text, '').trimEnd());
  return { ...printout, rows, lines };
}

/** Returns the command's length. */
function runCommand(bytes: Buffer, printout: Printout, paper: Paper): number {
  const hex = bytes.toString('hex', 0, 3);
  const command = COMMANDS.find(([start]) => hex.startsWith(start));
  if (!command) {
    printout.unknownCommands.push(hex);
    return 1;
  }
  const [start, argumentCount, effect] = command;
  effect(printout, paper, bytes[start.length / 2] ?? 0);
  return start.length / 2 + argumentCount;
}
