import AxeBuilder from '@axe-core/playwright';
import { expect, type Page, test } from '@playwright/test';

const WCAG_A_AND_AA = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa'];

/** Text and background colours that the design prescribes although their contrast is too low. */
const PRESCRIBED_COLORS: { text: string; background: string; usedFor: string }[] = [];

/** Fails on WCAG A and AA violations of what is on screen, in the light and the dark scheme. */
export const checkAccessibility = (page: Page) =>
  test.step(
    'check accessibility',
    async () => {
      const wasDark = await page.evaluate(() => matchMedia('(prefers-color-scheme: dark)').matches);
      await expectNoViolations(page, (axe) => axe.withTags(WCAG_A_AND_AA));
      await setDark(page, !wasDark);
      await expectNoViolations(page, (axe) => axe.withRules('color-contrast'));
      await setDark(page, wasDark);
    },
    { box: true },
  );

async function setDark(page: Page, isDark: boolean) {
  await page.emulateMedia({ colorScheme: isDark ? 'dark' : 'light' });
  await page.evaluate(() => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve))));
}

/** Retries, because text that is fading in or out has too little contrast. */
function expectNoViolations(page: Page, selectRules: (axe: AxeBuilder) => AxeBuilder) {
  // Legacy mode runs inside the page instead of opening a second one, which is much faster.
  const axe = selectRules(new AxeBuilder({ page }).options({ resultTypes: ['violations'] })).setLegacyMode();
  return expect.poll(() => findViolations(axe), { message: 'WCAG violations' }).toEqual([]);
}

async function findViolations(axe: AxeBuilder): Promise<string[]> {
  const { violations } = await axe.analyze();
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
