import { randomUUID } from 'node:crypto';
import { SMARTCAR_MAKES, VEHICLES } from '../catalogues';
import { ApiError, type Context, findCharger, type OfHardware } from '../context';

export const operations = {
  getVehiclePersonalizationOptions({
    filter,
  }: {
    filter?: { make?: string | null; model?: string | null } | null;
  }) {
    const supportSmartcar = (make: string) => SMARTCAR_MAKES.includes(make);
    const { make, model } = filter ?? {};
    if (!make) {
      return Object.keys(VEHICLES).map((one) => ({
        make: one,
        supportSmartcar: supportSmartcar(one),
      }));
    }
    return (VEHICLES[make] ?? [])
      .filter((one) => !model || one === model)
      .map((one) => ({ make, model: one, supportSmartcar: supportSmartcar(make) }));
  },

  createWexoDrivePersonalization: personalise,

  updateWexoDrivePersonalization: personalise,

  getSmartcarAuthUrlForDrive: ({ hardwareId }: { hardwareId: string }) =>
    `/vehicle-connection?charger=${encodeURIComponent(hardwareId)}`,

  smartcarConnect(args: OfHardware & { code: string }, context: Context) {
    const record = findCharger(context, args);
    record.smartcarId = randomUUID();
    return record.smartcarId;
  },

  smartcarDisconnect(args: OfHardware, context: Context) {
    findCharger(context, args).smartcarId = null;
    return true;
  },
};

function personalise(
  args: OfHardware & {
    make?: string;
    model?: string;
    year?: number;
    version?: string;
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
    year: args.year ?? known?.year ?? null,
    version: args.version ?? known?.version ?? null,
  };
  // A make or model that the owner typed, instead of picking it from the lists, goes unchecked.
  if (args.validate && !VEHICLES[personalization.make]?.includes(personalization.model)) {
    throw new ApiError('Unknown vehicle', 'INVALID_VEHICLE');
  }
  record.personalization = personalization;
  return personalization;
}
