/*
 * Draws the energy flow in layers: the animated flows and the home's ring lie in an absolutely
 * placed square, the source icons come over it, and the words of HomeState follow below. One size,
 * taken from the window, is handed to the flows, the ring and the icons so that they line up.
 * SourceFlow and BatteryPercentage read their own live data.
 */
import { useIsFocused } from '@react-navigation/native';
import { useWindowDimensions } from 'react-native';
import { useIsCovered } from '@/platform/Covered';
import { Box, Text } from '@/ui-kit';
import { FlowAnimation } from './flow/FlowAnimation';
import { HomeFlow } from './flow/HomeFlow';
import { ringRadiusOf } from './flow/RingAnimation';
import { ENERGY_FLOW_SOURCE_SIZE, Source } from './flow/Source';
import { SourceIcons, UPPER_ROW_RISE } from './flow/SourceIcons';
import { SourcesAnimationFlow } from './flow/SourcesAnimationFlow';
import { SOURCE_TYPES, SOURCES_CONFIG, type SourceType } from './flow/sources';
import { useFlowState } from './flow/useFlowState';
import { HomeState } from './HomeState';
import { ShrinkToFit } from './ShrinkToFit';
import { getDriveFlowStatus, getFlowStatus } from './state/flowRules';
import { useHomeStateData } from './state/homeStateData';

const LARGEST_SIZE = 400;

/** The home in its ring, its sources around it, and the power that flows between them. */
export function EnergyFlowDiagram({ isHidden }: { isHidden?: boolean }) {
  // Leaves the width of one source icon free beside the square, and on wide windows stops at the
  // largest size.
  const size = Math.min(useWindowDimensions().width - ENERGY_FLOW_SOURCE_SIZE, LARGEST_SIZE);
  // The animation rests when the slider shows the other page, when this screen has lost focus or
  // when something covers it.
  const isFocused = useIsFocused();
  const isCovered = useIsCovered();
  // Tests for undefined, so a home that draws 0 still counts as having a reading and is not
  // dimmed.
  const hasReading = useHomeStateData(({ homePower }) => homePower !== undefined);

  return (
    <ShrinkToFit>
      <Box alignItems="center">
        <Box
          position="absolute"
          top={UPPER_ROW_RISE}
          width={size}
          height={size}
          alignItems="center"
          justifyContent="center"
        >
          <SourcesAnimationFlow
            size={size}
            isResting={isHidden || !isFocused || isCovered}
            isDimmed={!hasReading}
          >
            {SOURCE_TYPES.map((sourceType) => (
              <SourceFlow key={sourceType} sourceType={sourceType} size={size} />
            ))}
          </SourcesAnimationFlow>
          <HomeFlow ringRadius={ringRadiusOf(size)} />
        </Box>
        <SourceIcons size={size}>
          <Source sourceType="solar" />
          <Source sourceType="grid" />
          <Source sourceType="battery">
            <BatteryPercentage />
          </Source>
          <Source sourceType="drive" />
        </SourceIcons>
      </Box>
      <HomeState />
    </ShrinkToFit>
  );
}

/**
 * A component of its own because hooks may not be called inside the map callback above. Each
 * source thus has its own flow state.
 */
function SourceFlow({ sourceType, size }: { sourceType: SourceType; size: number }) {
  const flowState = useFlowState(sourceType);
  // The drive has its own rules for turning a flow state into a status.
  const status = sourceType === 'drive' ? getDriveFlowStatus(flowState) : getFlowStatus(flowState);
  return <FlowAnimation sourceType={sourceType} energyFlow={status} size={size} />;
}

function BatteryPercentage() {
  const percentage = useHomeStateData(({ batteryPercentage }) => batteryPercentage);
  // Without a percentage the battery icon stands alone, with no empty line of text.
  if (!percentage) return null;
  return (
    <Text
      testID={`${SOURCES_CONFIG.battery.testID}-percentage-text`}
      variant="finePrint"
      color="neutral.150"
      textAlign="center"
    >
      {percentage}
    </Text>
  );
}
