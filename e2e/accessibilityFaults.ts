import type { Page } from '@playwright/test';
import axe from 'axe-core';
import { findControlFaults } from './findPageFaults';

/** The rules of the accessibility guidelines WCAG 2.2, levels A and AA. */
const RULES = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'];

/** Finds the faults of a page that keep people with a disability from using it. */
export async function findAccessibilityFaults(page: Page) {
  const controlFaults = await page.evaluate(findControlFaults);
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(axe.source);
  const otherFaults = await page.evaluate(async rules => {
    const { run } = (window as unknown as { axe: typeof axe }).axe;
    const { violations, incomplete } = await run({ runOnly: rules });
    // axe takes a screen that fills the window for a dialog, and then can't decide this rule.
    const hiddenFocus = incomplete.filter(({ id }) => id === 'aria-hidden-focus');
    const groups = [...document.querySelectorAll('[role=radiogroup]')].filter(
      group => group.checkVisibility() && group.querySelectorAll('[role=radio][tabindex="0"]').length > 1,
    );
    const tabStopFaults = groups.map(
      ({ outerHTML }) => `the tab key stops at each radio\n  ${outerHTML.slice(0, 300)}`,
    );
    const ruleFaults = [...violations, ...hiddenFocus].flatMap(({ id, nodes }) =>
      nodes.flatMap(({ html, any, all, none }) => {
        // A picker wheel can scroll, but has no focus of its own: the control around it handles the keys.
        if (id === 'scrollable-region-focusable' && html.includes('tabindex="-1"')) return [];
        const [reason] = [...any, ...all, ...none];
        return `${id}: ${reason?.message}\n  ${html.slice(0, 300)}`;
      }),
    );
    return [...ruleFaults, ...tabStopFaults];
  }, RULES);
  return [...controlFaults, ...otherFaults];
}
