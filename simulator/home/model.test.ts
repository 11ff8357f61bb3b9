/*
 * Checks the battery forecast against the simulation, by running the same model on to the instant
 * that was foretold.
 */
import { habits } from './habits';
import { HomeModel, type Load } from './model';

const noon = Date.parse('2026-06-21T12:00:00-07:00');
const HOUR = 3_600_000;

test.each([
  ['the sun still fills it', 200, 6, 10],
  ['the night takes its share', 600, 12, 7],
  ['the reserve stays', 1500, 18, 2],
])('the battery’s charge is foretold: %s', (_, watts, hours, kilowattHours) => {
  const home: Load = {
    id: 'home',
    habit: habits.steady(watts),
    on: true,
    priority: 'HIGH',
    alwaysOn: false,
  };
  // The forecast reads the use of 24 hours earlier, so the model needs at least a day on record.
  const model = new HomeModel(
    {
      place: { latitude: 37.8, longitude: -122.3 },
      timezone: 'America/Los_Angeles',
      solar: 4000,
      battery: { capacity: 10, maxPower: 5000, reserve: 2, mode: 'SELF_CONSUMPTION' },
      daysOnRecord: 3,
    },
    [home],
    noon,
  );
  // Must come before `advance`, because the forecast starts from the model's present instant and
  // charge.
  const expected = model.expectedStateOfEnergy(noon + hours * HOUR);
  model.advance(noon + hours * HOUR);
  expect(expected).toBeCloseTo(model.stateOfEnergy(), 0);
  expect(expected).toBeCloseTo(kilowattHours, 0);
});
