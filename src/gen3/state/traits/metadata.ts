import type { TraitInstanceMetadata } from '@/messages/io/wexo/services/common/common';
import {
  ProductRegistry_ProductId,
  type TraitMetadata,
  VendorRegistry_VendorId,
} from '@/messages/io/wexo/traits/common/common';
import type { TraitInstance } from '@/trait-client/dataStore';

const { GEN3_GATEWAY, GEN3_PANEL, UNSPECIFIED } = ProductRegistry_ProductId;

const wexoTrait = (trait: Omit<TraitMetadata, 'vendorId'>): TraitMetadata => ({
  vendorId: VendorRegistry_VendorId.WEXO,
  ...trait,
});

// Requests name these versions, also where a trait's own is another.
export const PANEL_METADATA = wexoTrait({ productId: GEN3_PANEL, traitId: 12, version: 0 });
export const SITE_METADATA = wexoTrait({ productId: GEN3_GATEWAY, traitId: 14, version: 1 });
export const CIRCUIT_BREAKER_METADATA = wexoTrait({
  productId: UNSPECIFIED,
  traitId: 15,
  version: 0,
});
export const CIRCUIT_METADATA = wexoTrait({ productId: UNSPECIFIED, traitId: 16, version: 0 });
export const BRANCH_CONTROLLER_METADATA = wexoTrait({
  productId: UNSPECIFIED,
  traitId: 17,
  version: 0,
});
export const BACKUP_SYSTEM_METADATA = wexoTrait({
  productId: UNSPECIFIED,
  traitId: 18,
  version: 0,
});
export const SOLAR_INVERTER_METADATA = wexoTrait({
  productId: UNSPECIFIED,
  traitId: 19,
  version: 0,
});
export const SWITCH_LOAD_MANAGEMENT_METADATA = wexoTrait({
  productId: GEN3_PANEL,
  traitId: 31,
  version: 1,
});
export const APPLIANCE_LOAD_MANAGEMENT_METADATA = wexoTrait({
  productId: GEN3_PANEL,
  traitId: 36,
  version: 1,
});

/** The address of a trait instance, as commands and set requests take it. */
export const transformTraitInstanceToMetadata = (
  resourceId: string,
  { traitInstanceId, traitMetadata }: Pick<TraitInstance, 'traitInstanceId' | 'traitMetadata'>,
): TraitInstanceMetadata => ({
  instanceMetadata: { resourceId: { id: resourceId }, traitInstanceId: { id: traitInstanceId } },
  traitMetadata,
});
