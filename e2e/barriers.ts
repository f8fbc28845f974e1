import type { Page } from '@playwright/test';
import axe from 'axe-core';
import { faultsOfControls } from './faultsOnPage';

/** What the guidelines for accessible content ask for (WCAG 2.2, A and AA). */
const RULES = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'];

/** The faults on a page that keep people with a disability from using it. */
export async function barriersOn(page: Page) {
  const faults = await page.evaluate(faultsOfControls);
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(axe.source);
  const found = await page.evaluate(async rules => {
    const { run } = (window as unknown as { axe: typeof axe }).axe;
    const { violations, incomplete } = await run({ runOnly: rules });
    // The engine takes a screen that fills the window for a dialog, and then can't decide this rule.
    const hidden = incomplete.filter(({ id }) => id === 'aria-hidden-focus');
    const groups = [...document.querySelectorAll('[role=radiogroup]')].filter(
      group => group.checkVisibility() && group.querySelectorAll('[role=radio][tabindex="0"]').length > 1,
    );
    const stops = groups.map(
      ({ outerHTML }) => `the tab key stops at each radio\n  ${outerHTML.slice(0, 300)}`,
    );
    const barriers = [...violations, ...hidden].flatMap(({ id, nodes }) =>
      nodes.flatMap(({ html, any, all, none }) => {
        // A scrolling wheel has no focus of its own: the control around it takes the keys.
        if (id === 'scrollable-region-focusable' && html.includes('tabindex="-1"')) return [];
        const [reason] = [...any, ...all, ...none];
        return `${id}: ${reason?.message}\n  ${html.slice(0, 300)}`;
      }),
    );
    return [...barriers, ...stops];
  }, RULES);
  return [...faults, ...found];
}
