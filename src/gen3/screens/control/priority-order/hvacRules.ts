/*
 * Checks an order of breakers against the sequence in which heating and cooling appliances have to
 * be turned off. One check names the warning for a breaker that was just moved; the save check
 * applies it to the whole order.
 */
import { ApplianceType } from '@/messages/io/wexo/traits/circuitry/circuitry';
import type { PriorityBreakerItem } from './priorityBreakers';

export type PriorityOrderWarningType = 'heatStrip' | 'airHandler' | 'acCondenser';

/** The order in which Kindra must turn these off: a heat strip that outlasts its blower can start a fire. */
const HVAC_CLASSES: { warning: PriorityOrderWarningType; types: ApplianceType[] }[] = [
  { warning: 'heatStrip', types: [ApplianceType.HEAT_STRIP] },
  { warning: 'airHandler', types: [ApplianceType.AIR_HANDLER] },
  { warning: 'acCondenser', types: [ApplianceType.AC_CONDENSER, ApplianceType.HEAT_PUMP_HP] },
];

const feedsAny = (breakers: PriorityBreakerItem[], classes: typeof HVAC_CLASSES): boolean =>
  breakers
    .flatMap(({ circuitItemDetails }) => circuitItemDetails)
    .flatMap(({ applianceTypes }) => applianceTypes)
    .some((type) => classes.some(({ types }) => types.includes(type)));

/** Only the moved breaker is judged, and only against the others of its panel. */
export function priorityUpdatesValidationForMovedBreaker(
  moved: PriorityBreakerItem,
  wholeOrder: PriorityBreakerItem[] = [],
): PriorityOrderWarningType | undefined {
  const order = wholeOrder.filter(({ panelId }) => panelId === moved.panelId);
  const place = order.findIndex(({ key }) => key === moved.key);
  // A breaker that isn't in the order gets no warning.
  if (place < 0) return undefined;
  const [above, below] = [order.slice(0, place), order.slice(place + 1)];
  // Nothing of a later class may stand above the moved breaker, nor of an earlier class below it.
  // With a heat pump above a moved air handler, the result is airHandler.
  return HVAC_CLASSES.find(
    (own, level) =>
      feedsAny([moved], [own]) &&
      (feedsAny(above, HVAC_CLASSES.slice(level + 1)) ||
        feedsAny(below, HVAC_CLASSES.slice(0, level))),
  )?.warning;
}

/**
 * Looks only at the places of order, so a longer shown would pass; compare the lengths first.
 */
export const isSameOrder = (shown: PriorityBreakerItem[], order: PriorityBreakerItem[]): boolean =>
  order.every(({ key }, place) => key === shown[place]?.key);

export const isPriorityUpdatesAreValidToBeSaved = (
  shown: PriorityBreakerItem[] = [],
  order: PriorityBreakerItem[] = [],
): boolean =>
  shown.length === order.length &&
  !isSameOrder(shown, order) &&
  !order.some((breaker) => priorityUpdatesValidationForMovedBreaker(breaker, order));
