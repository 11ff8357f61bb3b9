import { mkdirSync, writeFileSync } from 'node:fs';
import { AxeBuilder } from '@axe-core/playwright';
import type { Page } from '@playwright/test';
import { findDisplaced } from './findDisplaced';
import { expect } from './simulator';
import { findTextFaults } from './textFaults';

const WCAG = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'];

/** Contrasts of the palette's own pairs that many screens share. */
const GIVEN = [
  '#707070 on #191919', // a tab that isn't open
  '#6c6c6c on #272727', // a field that can't be edited
  '#0bb560 on #284135', // "On"
  '#f72a63 on #39101c', // "Off"
  '#f72a63 on #552c38', // "Paused"
  '#ff9500 on #574224', // "Throttled"
  '#2094fa on #2d2d2d', // a circuit's share of the power
  '#ffffff on #0bb560', // a green button
  '#ffffff on #f72a63', // a red button, or what is wrong with a field
];

/** A folder for pictures of every screen that the journeys look at. */
const { LOOK } = process.env;

interface Options {
  /** Texts whose contrast comes from colours that the design gives, as "#text on #ground". */
  given?: string[];
}

/**
 * Checks the screen in front for what shuts people out, and for what another screen over it would displace.
 * Takes its picture if asked for.
 */
export async function look(page: Page, name: string, { given = [] }: Options = {}): Promise<void> {
  await comeToRest(page);
  if (LOOK) {
    mkdirSync(LOOK, { recursive: true });
    // Stopped by Playwright, a loop that rests would jump back to where it began.
    await page.screenshot({ path: `${LOOK}/${name}.png` });
    writeFileSync(`${LOOK}/${name}.txt`, (await page.evaluate(findTextFaults)).join('\n'));
  }
  expect.soft(await findBarriers(page, given), name).toEqual([]);
  expect.soft(await page.evaluate(findDisplaced), name).toEqual([]);
}

/** What axe finds, a line for each element. */
export async function findBarriers(page: Page, given: string[] = []): Promise<string[]> {
  // Its source is over a megabyte, so what an earlier look has put there is used again.
  const isAtHand = page.frames().length === 1 && (await page.evaluate(() => 'axe' in window));
  const { violations } = await new AxeBuilder({ page, ...(isAtHand && { axeSource: 'void 0' }) })
    .setLegacyMode()
    .options({ resultTypes: ['violations'] })
    .withTags(WCAG)
    .analyze();
  return violations.flatMap(({ id, nodes }) =>
    nodes.flatMap(({ any, all, none, html }) => {
      const [first] = [...any, ...all, ...none];
      const { fgColor, bgColor, contrastRatio } = first?.data ?? {};
      if (id !== 'color-contrast') return `${id}: ${first?.message} ${html.slice(0, 300)}`;
      const colours = `${fgColor} on ${bgColor}`;
      if (GIVEN.includes(colours) || given.includes(colours)) return [];
      return `${id}: ${colours} is ${contrastRatio} ${html.replace(/ (class|style)="[^"]*"/g, '').slice(0, 300)}`;
    }),
  );
}

/** Live figures never stop, so the wait is short. */
async function comeToRest(page: Page): Promise<void> {
  await page.evaluate(async () => {
    const pause = () => new Promise((resolve) => setTimeout(resolve, 150));
    const read = () => document.body.innerHTML;
    const isFading = () =>
      document
        .getAnimations()
        .some(
          ({ playState, effect }) =>
            playState === 'running' && effect?.getTiming().iterations !== Infinity,
        );
    let before = '';
    for (let round = 0; round < 15 && (before !== read() || isFading()); round += 1) {
      before = read();
      await pause();
    }
  });
}
