/*
 * Shows what is connected to the feed-through lugs: one tile for all the solar together and one
 * for each named battery, above a caption. The ids come from the app state, the names from the
 * traits. Every tile reads the power of the same meter, so the tiles show equal figures that must
 * not be added up.
 */
import { LivePowerText } from '@/gen3/components/LivePowerText';
import { useAppState } from '@/gen3/state/appState';
import { getSolarSystemsTitle, translateBatteryTitle } from '@/gen3/state/deviceTitles';
import { formatMilliWattsToKW } from '@/gen3/state/formatters';
import {
  allFTLBatteryResourcesSelector,
  allFTLSolarResourcesSelector,
  currentSiteIdSelector,
} from '@/gen3/state/selectors';
import {
  backupSystemNameSelector,
  solarInverterTraitInstancesSelector,
} from '@/gen3/state/traits/deviceSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { useConnectionLoss } from '@/gen3/state/useConnectionLoss';
import { useTranslation } from '@/texts/gen3';
import { Box, Text } from '@/ui-kit';
import { CircuitName } from './CircuitLabel';
import { panelFTLLivePowerMetricsSelector, panelFTLResourcesSelector } from './selectors';
import { BREAKER_MARGIN_BOTTOM, TAB_NUMBER_WIDTH, TileCard } from './Tile';

const FEED_THRU_LUGS_HEIGHT = 80;

/** The solar and the batteries that hang on the lugs beneath the breakers. */
export function FeedThruLugsSection() {
  // All hooks run before the early return, since React needs the same hooks in the same order on
  // each render.
  const { t } = useTranslation();
  const inverterIds = useAppState(allFTLSolarResourcesSelector);
  const batteryIds = useAppState(allFTLBatteryResourcesSelector);
  const inverters = useTraitData(
    solarInverterTraitInstancesSelector(useAppState(currentSiteIdSelector)),
  );
  const batteryNames = useTraitData(backupSystemNameSelector(batteryIds));
  // Either kind is enough to show the section; with batteries alone, the solar tile is left out.
  if (!inverterIds.length && !batteryIds.length) return null;

  return (
    <Box testID="feed-thru-lugs" paddingHorizontal={TAB_NUMBER_WIDTH} gap={BREAKER_MARGIN_BOTTOM}>
      {inverterIds.length > 0 && (
        <FeedThruLugs circuitName={getSolarSystemsTitle(inverters, '', inverterIds)} />
      )}
      {Object.entries(batteryNames).map(([id, title]) => (
        <FeedThruLugs key={id} circuitName={translateBatteryTitle(title, '')} />
      ))}
      <Text variant="secondaryContentHighlight" color="secondaryText" textAlign="center">
        {t('panelView.feedThroughLugs')}
      </Text>
    </Box>
  );
}

/**
 * The minimum height lets a long name or enlarged text stretch the card.
 */
const FeedThruLugs = ({ circuitName }: { circuitName: string }) => (
  <TileCard minHeight={FEED_THRU_LUGS_HEIGHT} alignItems="center" justifyContent="center" gap={8}>
    <CircuitName circuitName={circuitName} numberOfLines={2} textAlign="center" />
    <LugPower />
  </TileCard>
);

/** The lugs have one meter for everything that is connected to them. */
function LugPower() {
  // The lugs' meter is found by a panel and a trait instance together, and the same panel id then
  // decides whether the reading is current.
  const { panelTraitInstanceId, panelResourceId } = useAppState(panelFTLResourcesSelector);
  // Formatting inside the selector makes it yield the text, so readings that round to the same
  // kilowatts give equal results.
  const livePower = useTraitData((data) =>
    formatMilliWattsToKW(
      panelFTLLivePowerMetricsSelector(panelTraitInstanceId, panelResourceId)(data),
    ),
  );
  const isLive = !useConnectionLoss(panelResourceId);
  // A lost connection and a missing reading both end as an empty text, so no stale figure stays on
  // the tile.
  return <LivePowerText variant="small" livePower={(isLive && livePower) || ''} />;
}
