import { mkdirSync, writeFileSync } from 'node:fs';
import { AxeBuilder } from '@axe-core/playwright';
import type { Page } from '@playwright/test';
import { findDisplaced } from './findDisplaced';
import { expect } from './simulator';
import { findTextFaults } from './textFaults';

const WCAG = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'];

/** Pairs of the palette's colours that many screens share. Their low contrast isn't reported. */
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
  /** Further colours of the design whose low contrast isn't reported, as "#text on #ground". */
  given?: string[];
}

/**
 * Checks the screen in front for barriers to people with disabilities, and for elements that are
 * displaced once another screen has covered it. Takes its picture if `LOOK` names a folder.
 */
export async function look(page: Page, name: string, { given = [] }: Options = {}): Promise<void> {
  await comeToRest(page);
  if (LOOK) {
    mkdirSync(LOOK, { recursive: true });
    // Lets the animations run: if Playwright stopped them, a paused loop would jump to its start.
    await page.screenshot({ path: `${LOOK}/${name}.png` });
    writeFileSync(`${LOOK}/${name}.txt`, (await page.evaluate(findTextFaults)).join('\n'));
  }
  expect.soft(await findBarriers(page, given), name).toEqual([]);
  expect.soft(await page.evaluate(findDisplaced), name).toEqual([]);
}

/** What axe finds, a line for each element. */
export async function findBarriers(page: Page, given: string[] = []): Promise<string[]> {
  // Axe's source is over a megabyte, so a copy that an earlier look left in the page is used again.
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

/** Waits until the page stops changing, but only briefly, since live figures never do. */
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
