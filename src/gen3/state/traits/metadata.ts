/*
 * Builds the addresses by which commands and set requests name a trait. One helper stamps the same
 * vendor on each metadata constant, and a last function joins the metadata and id of a stored
 * trait instance to the resource that holds it. That function passes on the metadata of the
 * instance as it is, so the constants here play no part in it.
 */
import type { TraitInstanceMetadata } from '@/messages/io/wexo/services/common/common';
import {
  ProductRegistry_ProductId,
  type TraitMetadata,
  VendorRegistry_VendorId,
} from '@/messages/io/wexo/traits/common/common';
import type { TraitInstance } from '@/trait-client/gen3/dataStore';

const { GEN3_GATEWAY, GEN3_PANEL, UNSPECIFIED } = ProductRegistry_ProductId;

/**
 * Version falls back to 0: wexoTrait(GEN3_PANEL, 12) gives trait 12 at version 0, while
 * SITE_METADATA passes a third argument and gets version 1.
 */
const wexoTrait = (
  productId: ProductRegistry_ProductId,
  traitId: number,
  version = 0,
): TraitMetadata => ({ vendorId: VendorRegistry_VendorId.WEXO, productId, traitId, version });

// Some commands name these versions, even if the trait itself reports another.
export const PANEL_METADATA = wexoTrait(GEN3_PANEL, 12);
export const SITE_METADATA = wexoTrait(GEN3_GATEWAY, 14, 1);
export const CIRCUIT_BREAKER_METADATA = wexoTrait(UNSPECIFIED, 15);
export const CIRCUIT_METADATA = wexoTrait(UNSPECIFIED, 16);
export const BRANCH_CONTROLLER_METADATA = wexoTrait(UNSPECIFIED, 17);
export const BACKUP_SYSTEM_METADATA = wexoTrait(UNSPECIFIED, 18);
export const SOLAR_INVERTER_METADATA = wexoTrait(UNSPECIFIED, 19);
export const SWITCH_LOAD_MANAGEMENT_METADATA = wexoTrait(GEN3_PANEL, 31, 1);
export const APPLIANCE_LOAD_MANAGEMENT_METADATA = wexoTrait(GEN3_PANEL, 36, 1);

/** The address of a trait instance, as commands and set requests take it. */
export const transformTraitInstanceToMetadata = (
  resourceId: string,
  { traitInstanceId, traitMetadata }: Pick<TraitInstance, 'traitInstanceId' | 'traitMetadata'>,
): TraitInstanceMetadata => ({
  instanceMetadata: { resourceId: { id: resourceId }, traitInstanceId: { id: traitInstanceId } },
  traitMetadata,
});
