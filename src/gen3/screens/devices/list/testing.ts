/*
 * Puts a site's battery and solar power into the trait store for tests, together with the link
 * from the site to its meter.
 */
import { linkTo, putMetric, putTrait } from '@/gen3/state/traits/testing';
import { MeterTrait_PowerMetric } from '@/messages/io/wexo/traits/metering/metering';
import { SiteTrait } from '@/messages/io/wexo/traits/site/site';

/**
 * Tells 0 from nothing: 0 becomes a reading of 0, undefined leaves the part out.
 */
const part = (realPowerMilliwatts?: number) =>
  realPowerMilliwatts === undefined ? undefined : { power: { realPowerMilliwatts } };

/** For tests: a reading of the meter of the site "site", in milliwatts. */
export function putSitePower({ battery, solar }: { battery?: number; solar?: number }): void {
  putTrait('site', SiteTrait, { siteBulkMeter: linkTo(1) });
  putMetric('site', MeterTrait_PowerMetric, {
    measurements: { oneofKind: 'site', site: { battery: part(battery), solar: part(solar) } },
  });
}
