/*
 * Starts and ends load management on a panel, and holds or releases single circuits. Ending
 * depends on the home's generation: the third releases its circuits in turn, the others end the
 * event at once.
 */
import { circuitNamed, type Steering, type Target } from '../steering';
import { cloudOf } from '../traits/cloud';
import {
  endEvent,
  heldCircuits,
  heldSince,
  holdAsWell,
  pauseCharger,
  release,
  startEvent,
} from '../traits/loadManagement';
import { wait } from '../wait';

const BETWEEN_RELEASES = 300;

/** A panel of the third generation frees its circuits one by one, beginning with the last one paused. */
async function releaseInTurn({ world, account, panel }: Target): Promise<void> {
  // The latest hold comes first: circuits held since 100, 300 and 200 go in the order 300, 200,
  // 100.
  const held = heldCircuits(panel).sort((a, b) => (heldSince(b) ?? 0) - (heldSince(a) ?? 0));
  for (const [index, circuit] of held.entries()) {
    // The first release doesn't wait, so three circuits take two waits.
    if (index) await wait(BETWEEN_RELEASES);
    release(circuit);
    cloudOf(world).tell(account);
  }
  endEvent(panel);
}

export const steering: Steering = {
  'load-management'({ isActive, names }: { isActive: boolean; names?: string[] }, target) {
    const { home, panel } = target;
    if (isActive)
      return startEvent(
        panel,
        names?.map((name) => circuitNamed(panel, name)),
      );
    // The route awaits this promise, so the answer comes after the last release.
    return home.definition.generation === 3 ? releaseInTurn(target) : endEvent(panel);
  },

  'held-circuit'({ name, isHeld }: { name: string; isHeld: boolean }, { panel }) {
    const named = panel.circuits.filter((circuit) => circuit.name === name);
    named.forEach(isHeld ? holdAsWell : release);
  },

  'pause-charger': (_, { panel }) => panel.circuits.forEach(pauseCharger),
};
