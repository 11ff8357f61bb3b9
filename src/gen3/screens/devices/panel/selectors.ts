/*
 * Picks what the panel screens need from two sources: app state, which holds the current panel and
 * its resources, and trait data, which holds the meter readings. The app state selectors supply
 * the two panel ids that the power selectors take as arguments. Those power selectors share
 * fromBulkMeter, which follows the links from panel to meter to reading and leaves only the choice
 * of figures to each of them.
 */
import type { AppState } from '@/gen3/state/appState';
import {
  allSolarResourcesSelector,
  batteryResourcesSelector,
  currentSiteIdSelector,
  driveResourcesSelector,
  panelStateSelector,
} from '@/gen3/state/selectors';
import { powerMetricsSelector } from '@/gen3/state/traits/metricSelectors';
import { type TraitSelector, traitInstancesSelector } from '@/gen3/state/traits/selectors';
import type { TraitInstanceId } from '@/messages/io/wexo/traits/common/common';
import type { PanelInstant } from '@/messages/io/wexo/traits/metering/common/common';
import { TraitMetadataKey } from '@/trait-client/shared/keys';

export function panelViewSelector(state: AppState) {
  const { panelResourceId, panelTraitInstanceId } = panelStateSelector(state);
  return {
    panelResourceId,
    panelTraitInstanceId,
    driveResources: driveResourcesSelector(state),
    batteryResources: batteryResourcesSelector(state),
    solarResources: allSolarResourcesSelector(state),
  };
}

export function panelFTLResourcesSelector(state: AppState) {
  const { panelResourceId, panelTraitInstanceId } = panelStateSelector(state);
  return { currentSiteId: currentSiteIdSelector(state), panelResourceId, panelTraitInstanceId };
}

/** Makes a selector for some of the figures that the panel's bulk meter reports. */
const fromBulkMeter =
  <Result>(read: (reading: PanelInstant) => Result) =>
  (
    panelTraitInstanceId: TraitInstanceId | undefined,
    panelResourceId: string,
  ): TraitSelector<Result | undefined> =>
  (data) => {
    // Each step may find nothing, such as no panel id, no linked meter or no metrics yet, and the
    // result is then undefined.
    const panels = traitInstancesSelector(TraitMetadataKey.PANEL, panelResourceId)(data);
    const panel = panelTraitInstanceId && panels[panelTraitInstanceId.id];
    const meter = panel?.state.panelBulkMeter?.traitInstanceId;
    const reading =
      meter && powerMetricsSelector(panelResourceId)(data)?.[meter.id]?.metrics?.measurements;
    // Measurements come in several kinds, and only the panel kind has these fields. The callback
    // therefore always gets a reading, but single figures in it may still be missing, which gives
    // an object with undefined fields.
    return reading?.oneofKind === 'panel' ? read(reading.panel) : undefined;
  };

/** In milliwatts. */
export const panelLivePowerMetricsSelector = fromBulkMeter(({ panelIn, panelOut }) => ({
  totalPowerIntoPanel: panelIn?.power?.realPowerMilliwatts,
  totalPowerOutOfPanel: panelOut?.power?.realPowerMilliwatts,
}));

/** In milliwatts. */
export const panelFTLLivePowerMetricsSelector = fromBulkMeter(
  ({ feedthrough }) => feedthrough?.power?.combined?.power?.realPowerMilliwatts,
);
