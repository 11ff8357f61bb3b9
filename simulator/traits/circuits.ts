/*
 * Turns a circuit of the home's model into the circuit traits of its breaker, one for each place
 * in use, and keeps the names that the homeowner gives them. The list of places from labelsOf
 * underlies the ids, the names and the check in rename. Types and locations are guessed from names
 * by tables of patterns, unless an appliance's own type is known. The first circuit's name lives
 * in the model, those of the other places in a map of this module. Commands reach the first
 * circuit alone and update its appliances.
 */
import {
  type Appliance,
  ApplianceIcon,
  ApplianceType,
  CircuitTrait_CircuitCommandRequests as CircuitCommands,
  CircuitTrait,
  CircuitTrait_CircuitType as CircuitType,
  CircuitTrait_HomeLocation as HomeLocation,
} from '../../src/messages/io/wexo/traits/circuitry/circuitry';
import { VoltageRating } from '../../src/messages/io/wexo/traits/common/electrical/electrical';
import type { Circuit } from '../homes/build';
import type { CircuitLabel } from '../homes/define';
import { Refusal, type Trait, trait } from './trait';

/** Where a circuit sits on its breaker. The home's model knows only a breaker's first circuit. */
export type Place = 'first' | 'inside' | 'bottom';

/**
 * At tab 12 the ids are 12, 112 and 212. They stay distinct as long as tab numbers don't exceed
 * 100. The 0 for the first circuit matters, since other traits refer to it by the bare tab number.
 */
const FIRST_IDS: Record<Place, number> = { first: 0, inside: 100, bottom: 200 };

export const circuitId = ({ tabNumber }: Circuit, place: Place): number =>
  FIRST_IDS[place] + tabNumber;

/** A breaker's circuits as the installer entered them. */
function labelsOf({ definition }: Circuit): [Place, CircuitLabel][] {
  const { shared } = definition;
  if (!shared) return [['first', definition]];
  // Of a tandem quad only the inside circuit lies on both poles.
  const labels: [Place, CircuitLabel][] = [
    ['first', { ...definition, twoPole: shared.shape === 'quad' }],
  ];
  // A place is listed only if the shape has a label for it. Ids, names and traits follow from this
  // list, so a place left out here would not exist for phones.
  if ('inside' in shared) labels.push(['inside', { ...shared.inside, twoPole: true }]);
  if ('bottom' in shared) labels.push(['bottom', shared.bottom]);
  return labels;
}

/**
 * Names given to the inside and bottom circuits. Until there is one, nameOf falls back to the
 * installer's label.
 */
const givenNames = new WeakMap<Circuit, Partial<Record<Place, string>>>();

const nameOf = (circuit: Circuit, [place, label]: [Place, CircuitLabel]): string =>
  place === 'first' ? circuit.name : (givenNames.get(circuit)?.[place] ?? label.name);

export const namesOf = (circuit: Circuit): string[] =>
  labelsOf(circuit).map((label) => nameOf(circuit, label));

/** Every circuit of the breaker needs a name. */
export function rename(circuit: Circuit, names: Partial<Record<Place, string>>): void {
  const { first, ...others } = names;
  // An empty name counts as missing. The check comes before any change, so a refused request
  // leaves the old names in place. labelsOf includes the first place too; the separate test tells
  // the compiler that its name is a string.
  if (!first || labelsOf(circuit).some(([place]) => !names[place])) {
    throw new Refusal('responseBadRequest');
  }
  circuit.name = first;
  // This replaces the earlier names as a whole, which loses none, as each place of the breaker had
  // to be named.
  givenNames.set(circuit, others);
}

/** What an installer would enter for a room or a circuit of such a name. */
const LOCATIONS: [RegExp, HomeLocation][] = [
  [/kitchen|pantry/i, HomeLocation.KITCHEN],
  [/living|media/i, HomeLocation.LIVING_ROOM],
  [/dining/i, HomeLocation.DINING_ROOM],
  [/bedroom/i, HomeLocation.BEDROOM],
  [/bath/i, HomeLocation.BATHROOM],
  [/garage|workshop/i, HomeLocation.GARAGE],
  [/guest/i, HomeLocation.GUEST_ROOM],
  [/hall|stair/i, HomeLocation.HALLWAY],
  [/office|study/i, HomeLocation.OFFICE],
  [/garden|porch|patio/i, HomeLocation.OUTDOOR],
  [/laundry/i, HomeLocation.LAUNDRY_ROOM],
  [/basement/i, HomeLocation.BASEMENT],
  [/ground floor/i, HomeLocation.DOWNSTAIRS],
  [/first floor|attic/i, HomeLocation.UPSTAIRS],
  [/internet/i, HomeLocation.UTILITY_ROOM],
];

/**
 * The first match wins, so narrow patterns must stand before wide ones: "Dishwasher" also matches
 * /washer/, and "Heat pump" also matches /pump/.
 */
const APPLIANCES: [RegExp, ApplianceType][] = [
  [/charger/i, ApplianceType.EV_DRIVE],
  [/heat pump/i, ApplianceType.HEAT_PUMP_HP],
  [/heat strip/i, ApplianceType.HEAT_STRIP],
  [/air handler/i, ApplianceType.AIR_HANDLER],
  [/air conditioner/i, ApplianceType.AC_CONDENSER],
  [/water heater/i, ApplianceType.WATER_HEATER],
  [/heat$/i, ApplianceType.ELECTRIC_RESISTANCE_HEATER],
  [/pump/i, ApplianceType.PUMP],
  [/oven/i, ApplianceType.OVEN],
  [/cooktop/i, ApplianceType.RANGE],
  [/refrigerator/i, ApplianceType.FRIDGE],
  [/dishwasher/i, ApplianceType.DISHWASHER],
  [/disposal/i, ApplianceType.DISPOSAL],
  [/washer/i, ApplianceType.WASHER],
  [/dryer|laundry/i, ApplianceType.DRYER],
  [/sauna/i, ApplianceType.SAUNA_HEATER],
  [/hot tub/i, ApplianceType.HOT_TUB],
  [/smoke/i, ApplianceType.SMOKE_CO_DETECTOR],
];

/**
 * With the locations, "Guest bedroom" gives BEDROOM, as that pattern stands before the one for
 * guests.
 */
const suggestedBy = <Value>(name: string, table: [RegExp, Value][]): Value | undefined =>
  table.find(([pattern]) => pattern.test(name))?.[1];

/** An enum member's number by its name in the GraphQL API, where some are in lower case. */
const member = (names: object, name: unknown): number =>
  (names as Record<string, number>)[String(name).toUpperCase()] ?? 0;

/**
 * Ids are positions counted from 1, and runCircuitCommand turns them back into positions.
 * Reordering the list would make an id mean another appliance.
 */
function appliancesOf({ appliances }: Circuit): Appliance[] {
  return appliances.map(({ name, icon, programEnrollmentData }, index) => ({
    applianceId: index + 1,
    name: name ?? '',
    type: member(ApplianceType, programEnrollmentData?.type),
    icon: member(ApplianceIcon, icon),
    applianceMonitoringState: 0,
    additionalInfo: { oneofKind: undefined },
  }));
}

/**
 * An appliance outweighs the name, and the name outweighs the category. "Hall" in the category
 * lighting_outlets becomes LIGHTS_AND_OUTLETS; in another category it becomes OUTLETS.
 */
function typeOf({ name, category }: CircuitLabel, hasAppliance: boolean): CircuitType {
  if (hasAppliance) return CircuitType.APPLIANCES;
  if (/lights/i.test(name)) return CircuitType.LIGHTS;
  const isOutlets = /outlets/i.test(name) || category !== 'lighting_outlets';
  return isOutlets ? CircuitType.OUTLETS : CircuitType.LIGHTS_AND_OUTLETS;
}

function describe(label: CircuitLabel, appliances: Appliance[], room = label.name) {
  // A type of 0 means that the API's name for it was not recognised; such appliances are passed
  // over and the circuit's name is tried instead.
  const type = appliances.find((one) => one.type)?.type ?? suggestedBy(label.name, APPLIANCES);
  return {
    type: typeOf(label, type !== undefined),
    voltageRatingVolts: label.twoPole
      ? VoltageRating.VOLTAGE_RATING_240V
      : VoltageRating.VOLTAGE_RATING_120V,
    ampereRatingAmps: label.amps,
    homeLocations: [suggestedBy(room, LOCATIONS) ?? HomeLocation.OTHER_SPACE],
    applianceTypes: type ? [type] : [],
    appliances,
  };
}

export const circuitTraits = (circuit: Circuit): Trait[] =>
  labelsOf(circuit).map(([place, label]) => {
    const [id, name] = [circuitId(circuit, place), nameOf(circuit, [place, label])];
    if (place !== 'first') return trait(CircuitTrait, id, { name, ...describe(label, []) });
    // For a circuit in no room this is undefined, and describe then guesses the location from the
    // label's name.
    const room = circuit.panel.home.rooms.find(({ circuits }) => circuits.includes(circuit.id));
    return trait(
      CircuitTrait,
      id,
      { name, ...describe(label, appliancesOf(circuit), room?.name) },
      { run: (command) => runCircuitCommand(circuit, CircuitCommands.fromBinary(command)) },
    );
  });

function runCircuitCommand(circuit: Circuit, { request }: CircuitCommands): undefined {
  if (request.oneofKind !== 'updateApplianceRequest') throw new Refusal('responseNotImplemented');
  const change = request.updateApplianceRequest.appliance;
  // Id 2 finds the appliance at index 1. A missing id leads to index -1, which finds nothing and
  // is refused.
  const appliance = circuit.appliances[(change?.applianceId ?? 0) - 1];
  if (!change || !appliance) throw new Refusal('responseNotFound');
  appliance.name = change.name;
  // Looks up the enum's name by its number. A number that the enum doesn't have keeps the old
  // icon.
  appliance.icon = ApplianceIcon[change.icon]?.toLowerCase() ?? appliance.icon;
}
