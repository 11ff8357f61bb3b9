/*
 * Describes a home purely as data, which buildHome turns into panels, circuits and loads. With no
 * rate plan given, its energy has no cost. The order of the circuits matters, since it decides
 * their tabs: the furnace fan gets 1, the air conditioner 2 and 4, the refrigerator 3, the kitchen
 * 5 and the laundry 6 and 8. Inserting a circuit would move those after it.
 */
import { habits } from '../home/habits';
import type { HomeDefinition } from './define';

/** One panel and nothing but the grid. */
export const cedarLane: HomeDefinition = {
  name: 'Cedar Lane',
  street: '87 Cedar Lane',
  city: 'Denver',
  state: 'CO',
  zipcode: '80205',
  place: { latitude: 39.76, longitude: -104.97 },
  timezone: 'America/Denver',
  panels: [
    {
      name: 'Panel',
      serialNumber: 'nt-2118-a9kfp',
      mainBreaker: 150,
      circuits: [
        {
          name: 'Furnace fan',
          habit: habits.heatPump(650),
          amps: 15,
          category: 'heating_cooling',
          priority: 'LOW',
          appliances: [{ name: 'Furnace', icon: 'heating', type: 'FURNACE' }],
        },
        {
          name: 'Air conditioner',
          // Switches between nothing and full load with no steps between. The comparison is
          // strict, so at exactly 22 it is still off, while 22.1 gives 1700.
          habit: (moment) => (moment.temperature > 22 ? 1700 : 0),
          amps: 30,
          twoPole: true,
          category: 'heating_cooling',
          priority: 'NON_ESSENTIAL',
        },
        {
          name: 'Refrigerator',
          habit: habits.fridge(170),
          amps: 20,
          category: 'appliances',
          appliances: [{ name: 'Fridge', icon: 'fridge', type: 'FRIDGE' }],
        },
        { name: 'Kitchen', habit: habits.cooking(1500), amps: 20, category: 'lighting_outlets' },
        {
          name: 'Laundry',
          habit: habits.runs(1900, 18, 19.5),
          amps: 30,
          twoPole: true,
          category: 'appliances',
          priority: 'NON_ESSENTIAL',
          dayShare: 0.35,
        },
        { name: 'Lights', habit: habits.lights(160), amps: 15, category: 'lighting_outlets' },
        { name: 'Living room', habit: habits.outlets(190), amps: 15, category: 'leisure' },
        {
          name: 'Bedrooms',
          habit: habits.outlets(80),
          amps: 15,
          category: 'lighting_outlets',
          priority: 'LOW',
        },
        {
          name: 'Internet',
          habit: habits.steady(18),
          amps: 15,
          category: 'lighting_outlets',
          alwaysOn: true,
        },
      ],
    },
  ],
};
