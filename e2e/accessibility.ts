import AxeBuilder from '@axe-core/playwright';
import { expect, type Page } from '@playwright/test';

const WCAG_A_AND_AA = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa'];

/** Text and background colours that the design prescribes although their contrast is too low. */
const PRESCRIBED_COLORS: { text: string; background: string; usedFor: string }[] = [
  { text: '#ffffff', background: '#ee403c', usedFor: 'an occupied table, the split banner' },
  { text: '#ffffff', background: '#f16663', usedFor: 'the button of the split banner' },
  { text: '#16a34a', background: '#ffffff', usedFor: 'income in the cash desk list' },
  { text: '#ffffff', background: '#8b5cf6', usedFor: 'the button that pays a customer' },
  { text: '#ffffff', background: '#16a34a', usedFor: 'accepting a package order' },
  { text: '#ffffff', background: '#d97706', usedFor: 'dispatching a package order' },
  { text: '#ffffff', background: '#3b82f6', usedFor: 'delivering a package order' },
  { text: '#16a34a', background: '#f0fdf4', usedFor: 'taking the payment of a package order' },
  { text: '#ffffff', background: '#ff6900', usedFor: 'the Trendyol badge' },
  { text: '#2aac5a', background: '#e0fce9', usedFor: 'a completed support ticket, faded on light' },
  { text: '#28aa58', background: '#cae7d4', usedFor: 'a completed support ticket, faded on dark' },
  { text: '#d97706', background: '#fef3c7', usedFor: 'a support ticket in progress' },
];

/**
 * Fails on WCAG A and AA violations of what is on screen. The projects differ in theme, so a test covers
 * light and dark. It retries, because text that is fading in or out has too little contrast.
 */
export const checkAccessibility = (page: Page) =>
  expect.poll(() => findViolations(page), { message: 'WCAG violations', timeout: 10_000 }).toEqual([]);

async function findViolations(page: Page): Promise<string[]> {
  const { violations } = await new AxeBuilder({ page })
    .options({ resultTypes: ['violations'] })
    .withTags(WCAG_A_AND_AA)
    // Runs inside the page instead of opening a second one, which is much faster.
    .setLegacyMode()
    .analyze();
  return violations.flatMap(({ id, nodes }) =>
    nodes
      .filter((node) => !node.any.some(({ data }) => isPrescribed(data)))
      .map(
        ({ html, failureSummary }) =>
          `${id}: ${failureSummary} ${html.replace(/ (class|style)="[^"]*"/g, '')}`,
      ),
  );
}

const isPrescribed = (found?: { fgColor?: string; bgColor?: string }) =>
  PRESCRIBED_COLORS.some(({ text, background }) => text === found?.fgColor && background === found.bgColor);
