/*
 * Lays out a circuit's name beside its amperage, in a direction that depends on the tile's side.
 * The two parts are exported for tiles that arrange them differently.
 */
import { Box, Text, type TextProps } from '@/ui-kit';
import { INWARDS, type Side, TEXT_LINE_HEIGHT } from './Tile';

interface Props {
  circuitName: string;
  amperage: number;
  position: Side;
  numberOfLines: number;
}

export const CircuitLabel = ({ circuitName, amperage, position, numberOfLines }: Props) => (
  <Box flexDirection={INWARDS[position]} alignItems="flex-start" gap={6}>
    <CircuitName circuitName={circuitName} numberOfLines={numberOfLines} flex={1} />
    <AmpText amperage={amperage} />
  </Box>
);

/**
 * The spread comes last, so a caller's text props override the defaults.
 */
export const CircuitName = ({ circuitName, ...text }: { circuitName: string } & TextProps) => (
  <Text variant="finePrint" lineHeight={TEXT_LINE_HEIGHT} color="primaryText" {...text}>
    {circuitName}
  </Text>
);

/**
 * Keeps its minimum size when the amperage is missing.
 */
export const AmpText = ({ amperage }: { amperage?: number }) => (
  <Box
    minWidth={24}
    minHeight={TEXT_LINE_HEIGHT}
    paddingHorizontal={4}
    alignItems="center"
    borderRadius={4}
    backgroundColor="neutral.850"
  >
    <Text variant="finePrint" lineHeight={TEXT_LINE_HEIGHT} color="secondaryText">
      {amperage}
    </Text>
  </Box>
);
