/*
 * Draws the top of a breaker's page: status and live power, then the space text and the circuits
 * beside the breaker's picture. The breaker's data arrives as props and the header's two ends pass
 * straight through to `PicturedHeader`, so the one hook used here is the text lookup in a
 * circuit's row. `CircuitList` turns the circuits into rows, and `CircuitItem` draws one of them.
 */
import { BreakerStatusSwitch } from '@/gen3/components/BreakerStatusSwitch';
import { LivePowerText } from '@/gen3/components/LivePowerText';
import { BreakerIllustration } from '@/gen3/components/pictures/BreakerIllustration';
import { getApplianceIcon } from '@/gen3/state/applianceIcon';
import type { BreakerStatus } from '@/gen3/state/breakerDisplay';
import { type BreakerType, isTwoPole } from '@/gen3/state/breakerType';
import { getSpaceText } from '@/gen3/state/spaceText';
import { useTranslation } from '@/texts/gen3';
import { Box, Icon, Text } from '@/ui-kit';
import { carriesPower } from '../breakerLoad';
import { type HeaderEnds, PicturedHeader } from '../PicturedHeader';
import type { CircuitData } from './breakerTabDetails';

/**
 * A longer name is cut off after this many lines, so that one circuit can't stretch the header
 * without limit.
 */
const CIRCUIT_NAME_MAX_LINES = 2;
/** The height of the live power's text, so that nothing moves when the text comes and goes. */
const STATUS_HEIGHT = 34;

interface Props extends HeaderEnds {
  tabNumber: number;
  /**
   * Shown only beside a status of 'On' or 'Throttled'. With another status, or none, a text passed
   * here stays hidden, as does an empty one.
   */
  livePower?: string;
  /** Missing while it isn't known. */
  breakerStatus?: BreakerStatus;
  /**
   * Chooses the picture and, through `isTwoPole`, the form of the space text.
   */
  breakerType: BreakerType;
  circuitDataList: CircuitData[];
}

export const BreakerDetailsHeader = ({
  tabNumber,
  livePower,
  breakerStatus,
  breakerType,
  circuitDataList,
  leftElement,
  rightElement,
}: Props) => (
  <PicturedHeader leftElement={leftElement} rightElement={rightElement}>
    <Box
      testID="breaker-status"
      flexDirection="row"
      flexWrap="wrap"
      alignItems="center"
      alignContent="center"
      minHeight={STATUS_HEIGHT}
      gap={12}
    >
      {livePower && breakerStatus && carriesPower(breakerStatus) && (
        <LivePowerText variant="big" livePower={livePower} />
      )}
      {breakerStatus && <BreakerStatusSwitch status={breakerStatus} size="large" />}
    </Box>
    <Box flexDirection="row" gap={12}>
      <Box flex={1} gap={28} paddingTop={8} paddingBottom={30}>
        <Text role="heading" variant="header6" color="secondaryText">
          {getSpaceText(tabNumber, { isTwoPole: isTwoPole(breakerType) })}
        </Text>
        <CircuitList circuits={circuitDataList} />
      </Box>
      <Box alignSelf="flex-end">
        <BreakerIllustration breakerType={breakerType} />
      </Box>
    </Box>
  </PicturedHeader>
);

/**
 * Rows are keyed by position, which is harmless while `CircuitItem` keeps no state: with state, a
 * circuit inserted at the front would take over that of the row it displaces.
 */
const CircuitList = ({ circuits }: { circuits: CircuitData[] }) => (
  <Box gap={16}>
    {circuits.map((circuit, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: two circuits of a breaker may have one name.
      <CircuitItem key={place} {...circuit} />
    ))}
  </Box>
);

/**
 * The icon column has a minimum width, so that names start at the same distance from the edge even
 * if one amp rating is "5" and the next "20".
 */
function CircuitItem({ name, circuitType, applianceType, ampRating }: CircuitData) {
  const { t } = useTranslation();
  return (
    <Box testID="breaker-circuit" flexDirection="row" alignItems="center" gap={12}>
      <Box minWidth={28} alignItems="center" gap={2}>
        <Icon name={getApplianceIcon(circuitType, applianceType)} size={24} color="primaryText" />
        <Text variant="amps" color="secondaryText">
          {t('devices:ampRating', { amps: ampRating })}
        </Text>
      </Box>
      <Text flex={1} variant="header6" color="primaryText" numberOfLines={CIRCUIT_NAME_MAX_LINES}>
        {name}
      </Text>
    </Box>
  );
}
