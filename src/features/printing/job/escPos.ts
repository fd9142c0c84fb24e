import { clamp } from '@/core/utils/amounts';

export const COLUMN_WIDTH = 48;
export const NYX_COLUMN_WIDTH = 35;

export const ESC_POS_COMMANDS = {
  reset: '\x1b@',
  /** Feeds three motion units, then cuts fully. */
  cut: '\x1dVA\x03',
  alignLeft: '\x1ba\x00',
  alignCenter: '\x1ba\x01',
  alignRight: '\x1ba\x02',
  bell: '\x07',
  /** Connector pin 2, 50 ms on, 500 ms off. */
  openDrawer: '\x1bp\x00\x19\xfa',
} as const;

/** Printer models differ in their buzzer command, so all known ones are sent. */
export const BEEP_SEQUENCE = [ESC_POS_COMMANDS.bell, '\x1b\x1e', '\x1bB\x03\x01', '\x1d\x06\x01'];

/** The commands that are removed from a job for the terminal's built-in printer. */
export const FLUTTER_REGEX_LIST: readonly string[] = [
  '\x1b@',
  '\x1d!',
  '\x10',
  '\x1b',
  '\x00',
  '\x1dVA@',
  '\x03',
  '\x1bB',
  '\x01',
  '\x1dVA\x03',
  '\x1d!\x10',
  '\x1d!\x00',
];

/** A character size factor as printers accept it. */
export const toSizeFactor = (factor?: number): number => clamp(factor || 1, 1, 8);

export const getFontSizeCommand = (height = 1, width = 1): string =>
  `\x1d!${String.fromCharCode(toSizeFactor(height) - 1 + 16 * (toSizeFactor(width) - 1))}`;
