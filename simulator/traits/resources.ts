/*
 * Turns the homes of an account into the list of resources that have traits. Homes of the third
 * generation give a gateway, their panels, their chargers and, where present, a battery and an
 * external inverter; other homes give just their panels. Every resource comes from `device`, which
 * holds a builder instead of finished traits, so each call of `traits()` reads the home as it is
 * at that moment.
 */
import {
  ProductRegistry_ProductId as Product,
  VendorRegistry_VendorId as Vendor,
} from '../../src/messages/io/wexo/traits/common/common';
import { DeviceDescriptionTrait } from '../../src/messages/io/wexo/traits/devicedescription/devicedescription';
import { SoftwareUpdateTrait } from '../../src/messages/io/wexo/traits/software_update/software_update';
import type { Home, Panel } from '../homes/build';
import type { Account } from '../world';
import { batteryId, batteryTraits, inverterId, inverterOf } from './backup';
import { chargerTraits } from './charger';
import { controlPointsOf, kindraOf } from './kindra';
import { siteMeter } from './meters';
import { networkTraits } from './network';
import { panelTraits } from './panel';
import { siteOf } from './site';
import { topologyOf } from './topology';
import { type Trait, trait } from './trait';
import { velmarTraits } from './velmar';

/** Whatever has traits of its own: a site, a panel, a charger, a battery. */
export interface Resource {
  id: string;
  home: Home;
  /** All its traits as they are now, its description first. */
  traits: () => Trait[];
}

/** Homes with panels of the third generation are sites, with traits of their own. */
export const sitesOf = (account: Account): Home[] =>
  account.homes().filter(({ definition }) => definition.generation === 3);

/**
 * The list is made anew on each call. A third-generation home with two panels, one charger and a
 * battery gives 1 + 2 + 1 + 1 = 5 resources, and a second-generation home with two panels gives 2.
 */
export const resourcesOf = (account: Account): Resource[] =>
  account
    .homes()
    .flatMap((home) =>
      home.definition.generation === 3
        ? siteResources(home)
        : home.panels.map(secondGenerationPanel),
    );

const secondGenerationPanel = (panel: Panel): Resource =>
  device(panel.home, panel.id, Product.GEN2_PANEL, panel.serialNumber, () => [
    kindraOf(panel),
    ...velmarTraits(panel),
  ]);

function siteResources(home: Home): Resource[] {
  // The gateway resource carries the id of the home but the serial number and firmware of the
  // first panel. The cast relies on the home having at least one panel; with none, reading the
  // serial number throws.
  const [gateway] = home.panels as [Panel];
  // The inverter appears in one place only: among the gateway's traits when there is solar without
  // an external inverter, or as a resource of its own when it is external.
  const { solar, hasExternalInverter } = home.definition;
  return [
    device(home, home.id, Product.GEN3_GATEWAY, gateway.serialNumber, () => [
      siteOf(home),
      topologyOf(home),
      siteMeter(home),
      ...controlPointsOf(home),
      ...(solar && !hasExternalInverter ? [inverterOf(home)] : []),
      trait(SoftwareUpdateTrait, 1, {
        currentVersion: {
          version: {
            oneofKind: 'releaseName',
            releaseName: { releaseName: gateway.firmwareVersion },
          },
        },
      }),
      ...networkTraits(home),
    ]),
    ...home.panels.map((panel) =>
      device(home, panel.id, Product.GEN3_PANEL, panel.serialNumber, () => panelTraits(panel)),
    ),
    ...home.chargers.map((record) =>
      device(home, record.charger.id, Product.GEN1_DRIVE, record.serialNumber, () =>
        chargerTraits(record),
      ),
    ),
    ...(home.definition.battery
      ? [device(home, batteryId(home), Product.GEN3_BACKUP, 'st-40817', () => batteryTraits(home))]
      : []),
    ...(hasExternalInverter
      ? [device(home, inverterId(home), Product.UNSPECIFIED, 'pv-73105', () => [inverterOf(home)])]
      : []),
  ];
}

const device = (
  home: Home,
  id: string,
  productId: Product,
  serialNumber: string,
  build: () => Trait[],
): Resource => ({
  id,
  home,
  traits() {
    // The traits must be built before the description, because `supportedTraits` lists their
    // infos. The description is put in front afterwards and does not list itself.
    const traits = build();
    const description = trait(DeviceDescriptionTrait, 1, {
      vendorId: Vendor.WEXO,
      productId,
      serialNumber,
      productFirmwareVersion: home.panels[0]?.firmwareVersion,
      supportedTraits: traits.map(({ info }) => info),
      siteId: home.id,
    });
    return [description, ...traits];
  },
});
