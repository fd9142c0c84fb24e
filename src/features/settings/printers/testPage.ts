/*
 * Builds the test slip as a list of texts and ESC/POS commands in print order. Size and alignment
 * stay in force until changed, so they are set back after the title and set again for the footer.
 */
import { buildSettings } from '@/core/config/buildSettings';
import { formatDateTimeWithSeconds } from '@/core/utils/dates';
import { ESC_POS_COMMANDS, getFontSizeCommand } from '@/features/printing/job/escPos';
import { toSingleLine } from '@/features/printing/job/printText';

const { reset, alignCenter, alignLeft, cut } = ESC_POS_COMMANDS;
const RULE = `${'-'.repeat(32)}\n`;

/**
 * `reset` comes first to drop settings left by an earlier job. The line breaks before `cut` move
 * the last text past the blade.
 */
export const buildTestPage = (name: string, ipAddress: string, port: number): string[] => [
  reset,
  alignCenter,
  getFontSizeCommand(2),
  '=== YAZICI TEST SAYFASI ===\n\n',
  getFontSizeCommand(),
  alignLeft,
  `Yazici Adi: ${toSingleLine(name)}\n`,
  `IP Adresi: ${toSingleLine(ipAddress)}\n`,
  `Port: ${port}\n`,
  '\n',
  `Tarih: ${formatDateTimeWithSeconds(new Date())}\n`,
  '\n',
  RULE,
  'Test Karakterleri:\n',
  'ABCDEFGHIJKLMNOPQRSTUVWXYZ\n',
  'abcdefghijklmnopqrstuvwxyz\n',
  '0123456789\n',
  '!@#$%^&*()_+-=[]{}|;:,.<>?\n',
  RULE,
  '\n',
  alignCenter,
  getFontSizeCommand(2),
  'ZuvORI Cloud\n',
  `${buildSettings.website}\n`,
  '\n\n\n',
  cut,
];
