import { BadRequest } from '../service';
import { circuitNamed, type Steering } from '../steering';
import { cloudOf } from '../traits/cloud';
import { breakerMeterOf, siteMeter } from '../traits/meters';
import { resourcesOf } from '../traits/resources';

const HIGHEST_RATE = 1000;

export const steering: Steering = {
  /** Sets how many metric messages the account's devices send a second in all; the usual rate if absent. */
  'metric-rate'({ perSecond }: { perSecond?: number }, { world, account }) {
    if (perSecond !== undefined && !(perSecond >= 0 && perSecond <= HIGHEST_RATE)) {
      throw new BadRequest(`The rate is from 0 to ${HIGHEST_RATE}`);
    }
    cloudOf(world).setRate(account, perSecond);
  },

  /** Sends one metric message now: of the named breaker, or of the site's meter. */
  metric({ name }: { name?: string }, { world, account, home, panel }) {
    const trait = name ? breakerMeterOf(circuitNamed(panel, name)) : siteMeter(home);
    const targets = resourcesOf(account)
      .filter(({ id }) => id === (name ? panel.id : home.id))
      .map((resource) => ({ resource, trait }));
    cloudOf(world).tellSamples(account, targets);
  },
};
