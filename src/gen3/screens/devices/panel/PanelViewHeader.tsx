import { PANEL_FRONT_SIZE, PanelFrontPicture } from '@/gen3/components/pictures/PanelFrontPicture';
import { useAppState } from '@/gen3/state/appState';
import { panelIdSelector } from '@/gen3/state/selectors';
import { useConnectionLoss } from '@/gen3/state/useConnectionLoss';
import { Box, Text } from '@/ui-kit';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { type HeaderEnds, PicturedHeader } from '../PicturedHeader';
import { usePanelTotals } from './usePanelTotals';

const PANEL_VIEW_HEADER_BOTTOM_MARGIN = 30;
/** The height of two lines of totals, so that the map doesn't move when they arrive. */
const TOTALS_HEIGHT = 48;

export const PanelViewHeader = ({ title, ...ends }: HeaderEnds & { title?: string }) => (
  <PicturedHeader {...ends}>
    <Box flexDirection="row" gap={8}>
      <Box flex={1} gap={8} paddingBottom={PANEL_VIEW_HEADER_BOTTOM_MARGIN}>
        <Text
          role={title ? 'heading' : undefined}
          variant="header4"
          color="primaryText"
          numberOfLines={2}
        >
          {title}
        </Text>
        <PanelTotals />
      </Box>
      <BreakerIllustration />
    </Box>
  </PicturedHeader>
);

function PanelTotals() {
  const lines = usePanelTotals();
  const isLive = !useConnectionLoss(useAppState(panelIdSelector));
  return (
    <Box testID="panel-totals" minHeight={TOTALS_HEIGHT}>
      {isLive &&
        lines.map((line, place) => (
          <Text
            // biome-ignore lint/suspicious/noArrayIndexKey: a line stays the same when its figure changes.
            key={place}
            variant={lines.length === 1 ? 'header4' : 'header6'}
            color={place === 0 ? 'mint.400' : 'secondaryText'}
            fontVariant={['tabular-nums']}
            // The header doesn't scroll, and the map needs most of the screen.
            maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
          >
            {line}
          </Text>
        ))}
    </Box>
  );
}

/** The panel's front, cut off at the height of the texts beside it. */
const BreakerIllustration = () => (
  <Box width={PANEL_FRONT_SIZE.width} overflow="hidden">
    <Box position="absolute">
      <PanelFrontPicture />
    </Box>
  </Box>
);
