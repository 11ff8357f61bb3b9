// What a screen claims. Opened again, with everything loaded, it has to claim the same.
import { type Drawn, textIn, visible } from '../phone/tree';
import { routeNow } from './phone';

export interface Reading {
  route?: string;
  claims: string[];
}

/** Every text, what is chosen, and what can be pressed. */
function claimsOf(view: Drawn): string[] {
  const { role, accessibilityRole, accessibilityState, ...props } = view.memoizedProps;
  const text = textIn(view);
  if (view.type === 'Text' || view.type === 'TextInput') return [text.replace(/, as of .*/, '')];
  const state = accessibilityState as { disabled?: boolean; selected?: boolean } | undefined;
  const name = props['aria-label'] ?? props.accessibilityLabel ?? text;
  const isButton = [role, accessibilityRole].includes('button' as never);
  return [
    ...(isButton && !(props['aria-disabled'] ?? state?.disabled) ? [`${name} (button)`] : []),
    ...((props['aria-selected'] ?? state?.selected) ? [`${name} (chosen)`] : []),
  ];
}

export const takeReading = (): Reading => ({
  route: routeNow(),
  claims: visible().flatMap(claimsOf).filter(Boolean),
});

const DATE = /^[A-Z][a-z]+ \d+(, \d{4})?$/;
const MISSING = /could not be loaded|^Try Again/;
/**
 * Figures aren't compared, since they may change by themselves. A 0 doesn't count as one: a screen may
 * show it for what it doesn't know. "0 %" does, since it can be a small circuit's share.
 */
const FIGURE = /[1-9]|^0 %$/;

/** What is no longer claimed. */
function findDropped(before: Reading, now: Reading): string[] {
  if (before.route !== now.route) return [];
  const left = [...now.claims];
  return before.claims.filter((claim) => {
    const index = left.indexOf(claim);
    if (index >= 0) left.splice(index, 1);
    return index < 0;
  });
}

/** Where the screen says that something is missing. */
export const findGaps = ({ claims }: Reading): string[] =>
  claims.filter((claim) => MISSING.test(claim));

/** What the screen could not know, and said all the same. */
export const findGuesses = (before: Reading, now: Reading): string[] =>
  findDropped(before, now).filter((claim) => !MISSING.test(claim) && !FIGURE.test(claim));

/**
 * What the screen should have replaced by itself: yesterday's date and, if the network is back, the
 * message that something could not be loaded.
 */
export const findDelays = (before: Reading, now: Reading, isReloaded = false): string[] =>
  findDropped(before, now).filter(
    (claim) => DATE.test(claim) || (isReloaded && MISSING.test(claim)),
  );
