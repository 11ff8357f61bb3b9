/*
 * Builds a fixed list of circuits, in the shape that the breaker card takes, from names and
 * optional appliances.
 */
import type { CircuitItemDetails } from '@/gen3/components/BreakerCard';
import {
  ApplianceType,
  CircuitTrait_CircuitType,
} from '@/messages/io/wexo/traits/circuitry/circuitry';

/**
 * Without an appliance the circuit becomes a lights circuit with an empty list, as "Porch" does.
 * The test is for truthiness, so an appliance whose value is 0 would count as none.
 */
const circuit = (circuitName: string, appliance?: ApplianceType): CircuitItemDetails => ({
  circuitName,
  circuitType: appliance ? CircuitTrait_CircuitType.APPLIANCES : CircuitTrait_CircuitType.LIGHTS,
  applianceTypes: appliance ? [appliance] : [],
});

export const sampleCircuits = [
  circuit('Heat pump', ApplianceType.HEAT_PUMP_HP),
  circuit('Lights of the upstairs hallway and the guest room'),
  circuit('Dryer', ApplianceType.DRYER),
  circuit('Water heater', ApplianceType.WATER_HEATER),
  circuit('Fridge', ApplianceType.FRIDGE),
  circuit('Oven', ApplianceType.OVEN),
  circuit('Microwave', ApplianceType.MICROWAVE),
  circuit('Hot tub', ApplianceType.HOT_TUB),
  circuit('Garage door', ApplianceType.GARAGE_DOOR_OPENER),
  circuit('Porch'),
];
