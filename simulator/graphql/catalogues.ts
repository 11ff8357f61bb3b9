/** What the API knows of the world outside the home: tariffs, vehicles, appliances. */

interface Tariff {
  /**
   * Differs for each plan across all the utilities here, so the id alone is enough to tell plans
   * apart.
   */
  masterTariffId: string;
  name: string;
  code: string;
  /** The off-peak hours. */
  from?: number;
  /**
   * Smaller than `from` when the hours run past midnight: from 21 to 7 is ten hours, from 21 to 16
   * is nineteen. Both bounds are left out for the flat rate and for the plan without details, so
   * test for undefined: a `from` of 0 is a real hour.
   */
  to?: number;
  weekdaysOnly?: boolean;
  /** The list names the plan, but the service has no details of it. */
  hasNoDetails?: boolean;
}

/** The one zip code that no utility serves. */
export const UNSERVED_ZIPCODE = '00000';

/**
 * A utility may have an empty list of plans, as the last one does, so callers can't count on a
 * first plan.
 */
export const UTILITIES: { utilityId: string; name: string; plans: Tariff[] }[] = [
  {
    utilityId: '734',
    name: 'Bay Electric',
    plans: [
      { masterTariffId: '3154981', name: 'Home charging', code: 'EV2-A', from: 0, to: 15 },
      { masterTariffId: '3155022', name: 'Time of use, evenings', code: 'TOU-C', from: 21, to: 16 },
      {
        masterTariffId: '3155047',
        name: 'Residential - Weekday Nights',
        code: 'TOU-D',
        from: 21,
        to: 7,
        weekdaysOnly: true,
      },
      { masterTariffId: '3154610', name: 'Residential Flat Rate', code: 'E-1' },
      { masterTariffId: '3150233', name: 'Closed - Domestic', code: 'E-6', hasNoDetails: true },
    ],
  },
  {
    utilityId: '518',
    name: 'Mountain Power',
    plans: [
      { masterTariffId: '3290114', name: 'Off-peak nights', code: 'RE-TOU', from: 19, to: 13 },
    ],
  },
  { utilityId: '902', name: 'Valley Cooperative', plans: [] },
];

/**
 * Models by make. The keys are plain strings, so looking up a make that isn't listed yields
 * undefined at run time.
 */
export const VEHICLES: Record<string, string[]> = {
  Audi: ['e-tron', 'Q4 e-tron'],
  BMW: ['i3', 'i4', 'iX'],
  Chevrolet: ['Bolt EV', 'Bolt EUV', 'Silverado EV'],
  Ford: ['F-150 Lightning', 'Mustang Mach-E'],
  Hyundai: ['IONIQ 5', 'Kona Electric'],
  Kia: ['EV6', 'Niro EV'],
  Nissan: ['Ariya', 'LEAF'],
  Polestar: ['Polestar 2'],
  Rivian: ['R1S', 'R1T'],
  Tesla: ['Model 3', 'Model S', 'Model X', 'Model Y'],
  Volkswagen: ['ID.4', 'ID. Buzz'],
  Volvo: ['C40', 'XC40 Recharge'],
};

/**
 * Each of these is also a key of `VEHICLES`, spelled the same way; keep it so when adding one. The
 * reverse doesn't hold: Kia and Rivian, for example, appear only there.
 */
export const SMARTCAR_MAKES = ['Audi', 'BMW', 'Chevrolet', 'Ford', 'Hyundai', 'Nissan', 'Tesla'];

export const APPLIANCE_BRANDS = ['Bosch', 'GE', 'LG', 'Maytag', 'Miele', 'Samsung', 'Whirlpool'];
