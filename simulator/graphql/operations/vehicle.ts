/*
 * Lists known vehicles, stores which vehicle belongs to a charger, and connects or disconnects it
 * through the vehicle cloud. Connecting takes two calls: the app opens the sign-in address, then
 * returns with a code that is redeemed here.
 */
import { randomUUID } from 'node:crypto';
import { service as vehicleCloud } from '../../services/vehicleCloud';
import { SMARTCAR_MAKES, VEHICLES } from '../catalogues';
import { ApiError, type Context, findCharger, type OfHardware } from '../context';
import { connectVehicle, disconnectVehicle, signInAddress, VERSIONS } from '../vehicleConnection';

export const operations = {
  getVehiclePersonalizationOptions({
    filter,
  }: {
    filter?: { make?: string | null; model?: string | null } | null;
  }) {
    const supportSmartcar = (make: string) => SMARTCAR_MAKES.includes(make);
    const { make, model } = filter ?? {};
    // Without a make the answer lists makes only. The app asks again with a make to get models.
    if (!make) {
      return Object.keys(VEHICLES).map((one) => ({
        make: one,
        supportSmartcar: supportSmartcar(one),
      }));
    }
    // Gives one entry for each version, and one with a null version for a model that has none. Two
    // models, one with three versions, make four entries.
    return (VEHICLES[make] ?? [])
      .filter((one) => !model || one === model)
      .flatMap((one) => (VERSIONS[one] ?? [null]).map((version) => ({ make, model: one, version })))
      .map((vehicle) => ({ ...vehicle, supportSmartcar: supportSmartcar(make) }));
  },

  createWexoDrivePersonalization: personalise,

  updateWexoDrivePersonalization: personalise,

  getSmartcarAuthUrlForDrive: (args: OfHardware & { brand?: string }, context: Context) =>
    signInAddress(context.origin, findCharger(context, args), args.brand),

  smartcarConnect(args: OfHardware & { code: string }, context: Context) {
    const record = findCharger(context, args);
    const grant = vehicleCloud.redeem(args.code);
    // The grant must name the charger of this request, so a code obtained for one charger can't
    // connect another. A code without a grant fails the same comparison.
    if (grant?.get('charger') !== record.charger.id) throw new ApiError('Wrong code', 'FORBIDDEN');
    return connectVehicle(record, grant.get('brand'));
  },

  smartcarDisconnect(args: OfHardware & { smartcarId: string }, context: Context) {
    const record = findCharger(context, args);
    // The caller must name the current connection, so a stale id doesn't end a newer one.
    if (record.smartcarId !== args.smartcarId)
      throw new ApiError('No such connection', 'NOT_FOUND');
    disconnectVehicle(record);
    return true;
  },
};

/**
 * Serves both create and update: stored values fill in what the arguments leave out, and the id
 * stays the same once given. With a stored year of 2020, sending only a new version keeps 2020,
 * while sending a null year clears it.
 */
function personalise(
  args: OfHardware & {
    make?: string;
    model?: string;
    year?: number | null;
    version?: string | null;
    validate: boolean;
  },
  context: Context,
) {
  const record = findCharger(context, args);
  const known = record.personalization;
  const personalization = {
    drivePersonalizationId: known?.drivePersonalizationId ?? randomUUID(),
    make: args.make ?? known?.make ?? '',
    model: args.model ?? known?.model ?? '',
    // An absent argument keeps the stored value, null removes it.
    year: args.year === undefined ? (known?.year ?? null) : args.year,
    version: args.version === undefined ? (known?.version ?? null) : args.version,
  };
  // `validate` is false if the owner typed make and model instead of picking them from the lists.
  if (args.validate && !VEHICLES[personalization.make]?.includes(personalization.model)) {
    // Make and model are checked after the merge, so a new make must also fit a stored model. The
    // throw comes before the store, which leaves the old record in place.
    throw new ApiError('Unknown vehicle', 'INVALID_VEHICLE');
  }
  record.personalization = personalization;
  return personalization;
}
