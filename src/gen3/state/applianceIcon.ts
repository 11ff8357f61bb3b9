/*
 * Picks the icon for a circuit from two tables, one by circuit type and one by appliance. The
 * appliance table counts only for a circuit of type APPLIANCES that feeds a single appliance;
 * otherwise the circuit type decides. Whatever neither table covers ends at the ENERGY icon.
 */
import {
  ApplianceType,
  CircuitTrait_CircuitType,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { type IconName, WEXO_ICONS } from '@/ui-kit/icons/iconNames';

const { APPLIANCES } = WEXO_ICONS;

/**
 * APPLIANCES has no entry, and that is how a circuit with several appliances ends at the fallback
 * icon.
 */
const CIRCUIT_ICONS: Partial<Record<CircuitTrait_CircuitType, IconName>> = {
  [CircuitTrait_CircuitType.LIGHTS]: WEXO_ICONS.LIGHTS,
  [CircuitTrait_CircuitType.OUTLETS]: WEXO_ICONS.OUTLET,
  [CircuitTrait_CircuitType.LIGHTS_AND_OUTLETS]: WEXO_ICONS.OUTLET_AND_LIGHTS,
};

/**
 * Being `Partial`, the table compiles without an entry for a new appliance type, which then
 * silently gets the fallback, as HOOD does.
 */
const APPLIANCE_ICONS: Partial<Record<ApplianceType, IconName>> = {
  [ApplianceType.FRIDGE]: APPLIANCES.FRIDGE,
  [ApplianceType.FREEZER]: APPLIANCES.FREEZER,
  [ApplianceType.FRIDGE_FREEZER]: APPLIANCES.FRIDGE_FREEZER,
  [ApplianceType.WASHER]: APPLIANCES.WASHER_DRYER,
  [ApplianceType.DRYER]: APPLIANCES.DRYER,
  [ApplianceType.DISHWASHER]: APPLIANCES.DISHWASHER,
  [ApplianceType.WATER_HEATER]: APPLIANCES.OTHER_WATER_HEATER,
  [ApplianceType.AC_CONDENSER]: APPLIANCES.AC_CONDENSER,
  [ApplianceType.AIR_HANDLER]: APPLIANCES.AIR_HANDLER,
  [ApplianceType.DEHUMIDIFIER]: APPLIANCES.DEHUMIDIFIER,
  [ApplianceType.ELECTRIC_FLOOR_HEAT]: APPLIANCES.FLOOR_HEAT,
  [ApplianceType.ELECTRIC_RESISTANCE_HEATER]: APPLIANCES.RESISTANCE_HEATER,
  [ApplianceType.HEAT_STRIP]: APPLIANCES.HEAT_STRIP,
  [ApplianceType.FURNACE]: APPLIANCES.FURNACE,
  [ApplianceType.GEOTHERMAL]: APPLIANCES.GEOTHERMAL,
  [ApplianceType.HEAT_PUMP_HP]: APPLIANCES.HEAT_PUMP,
  [ApplianceType.MINI_SPLIT_AC_HP]: APPLIANCES.MINI_SPLIT,
  [ApplianceType.VENTILATION_FAN]: APPLIANCES.VENT_FAN,
  [ApplianceType.HVAC]: APPLIANCES.OTHER_HVAC,
  [ApplianceType.DISPOSAL]: APPLIANCES.DISPOSAL,
  [ApplianceType.MICROWAVE]: APPLIANCES.MICROWAVE,
  [ApplianceType.RANGE]: APPLIANCES.RANGE,
  [ApplianceType.OVEN]: APPLIANCES.OVEN,
  [ApplianceType.OVEN_RANGE]: APPLIANCES.OVEN_RANGE,
  [ApplianceType.SMOKE_CO_DETECTOR]: APPLIANCES.SMOKE_DETECTOR,
  [ApplianceType.SURGE_PROTECTOR]: APPLIANCES.SURGE_PROTECTOR,
  [ApplianceType.HOT_TUB]: APPLIANCES.HOT_TUB,
  [ApplianceType.POOL_HEATER]: APPLIANCES.POOLE_HEATER,
  [ApplianceType.PUMP]: APPLIANCES.PUMP,
  [ApplianceType.SAUNA_HEATER]: APPLIANCES.SAUNA,
  [ApplianceType.SNOW_MELTER]: APPLIANCES.SNOW_MELT,
  [ApplianceType.STEAM_SHOWER_GENERATOR]: APPLIANCES.STEAM_SHOWER,
  [ApplianceType.GARAGE_DOOR_OPENER]: APPLIANCES.GARAGE_DOOR,
  [ApplianceType.ELECTRIC_GATE]: APPLIANCES.GATE,
  [ApplianceType.ELEVATOR]: APPLIANCES.ELEVATOR,
  [ApplianceType.IRRIGATION]: APPLIANCES.IRRIGATION,
  [ApplianceType.SECURITY_SYSTEM]: APPLIANCES.SECURITY,
  [ApplianceType.MACHINERY]: APPLIANCES.MACHINERY,
  [ApplianceType.SPARE]: APPLIANCES.SPARE,
  [ApplianceType.SUBPANEL]: APPLIANCES.SUB_PANEL,
  [ApplianceType.WEXO_PANEL]: APPLIANCES.WEXO_PANEL,
  [ApplianceType.EV_DRIVE]: APPLIANCES.DRIVE,
  [ApplianceType.EV_OTHER]: APPLIANCES.OTHER_EV,
};

/** A circuit with several appliances, or with one that has no drawing, gets the plain bolt. */
export function getApplianceIcon(
  circuitType: CircuitTrait_CircuitType,
  [appliance = ApplianceType.UNSPECIFIED, ...others]: readonly ApplianceType[],
): IconName {
  // An empty list also passes as one appliance: the default makes it UNSPECIFIED, which has no
  // icon. With FRIDGE and FREEZER, `others` holds one element, so this is false.
  const feedsOneAppliance = circuitType === CircuitTrait_CircuitType.APPLIANCES && !others.length;
  // LIGHTS with an OVEN looks up the circuit type and shows the lights; the appliance is ignored.
  // APPLIANCES with just an OVEN shows the oven.
  const icon = feedsOneAppliance ? APPLIANCE_ICONS[appliance] : CIRCUIT_ICONS[circuitType];
  return icon ?? WEXO_ICONS.ENERGY;
}
