/*
 * Draws one breaker as a bordered card with a row per circuit, and beside them live figures, a
 * spinner or an action icon, depending on the variant. `Card` derives height, colours and button
 * flags from its props, builds the body once, and then places it in a touchable or a plain box
 * between optional side buttons. The height comes from the data alone, so a list can reserve room
 * before drawing. The only state is whether the body is being pressed, and a deep comparison of
 * props skips needless redraws.
 */
import isEqual from 'fast-deep-equal';
import { memo, type PropsWithChildren, useState } from 'react';
import { StyleSheet } from 'react-native';
import { kebabCase } from '@/core/utilities/texts';
import { getApplianceIcon } from '@/gen3/state/applianceIcon';
import type { BreakerStatus, CircuitLabelData } from '@/gen3/state/breakerDisplay';
import { useTranslation } from '@/texts/gen3';
import {
  Box,
  type ColorToken,
  Icon,
  type IconName,
  LoadingIndicator,
  Text,
  Touchable,
  useTheme,
} from '@/ui-kit';
import { BreakerStatusSwitch } from './BreakerStatusSwitch';

export type BreakerCardVariant =
  'standard' | 'move-side' | 'move-down' | 'delete' | 'checkedDisabled' | 'disabled' | 'loading';

export type CircuitItemDetails = Pick<
  CircuitLabelData,
  'circuitName' | 'circuitType' | 'applianceTypes'
>;

/**
 * Kept apart so that the rest props of `Card` are just these three, which go whole to `heightOf`
 * and `LiveColumn`.
 */
type LiveData = { powerValue?: string; powerPercentage?: string; breakerStatus?: BreakerStatus };

export type BreakerCardProps = LiveData & {
  testId?: string;
  variant?: BreakerCardVariant;
  /**
   * Drawn in this order, one row each. Names may repeat, since rows are keyed by place.
   */
  circuitItemDetails: readonly CircuitItemDetails[];
  /** The colour of the border and the percentage: a theme token or a literal colour. */
  breakerCardColor?: string;
  /** The percentage's own colour, where `breakerCardColor` is too dark to read. */
  percentageColor?: ColorToken;
  /**
   * Whether the whole frame fades to 0.2 while the body is pressed. It does unless this is false.
   */
  showRippleOpacityOnTap?: boolean;
  /**
   * The deep comparison takes functions by identity, so a handler made anew at each render redraws
   * the card.
   */
  onPress?: () => void;
  /**
   * The left button of a `move-side` card is drawn even without this handler, whereas a right
   * button needs its own.
   */
  leftIconOnPress?: () => void;
  rightIconOnPress?: () => void;
};

/** A card's height by the number of its circuits, for lists that must know it before drawing. */
export const TransformToCardHeight: Record<1 | 2 | 3, number> & Partial<Record<number, number>> = {
  1: 54,
  2: 83,
  3: 112,
};

/**
 * Replaces the 54 of a single row when two live lines stand one above the other beside it.
 */
const LIVE_POWER_BREAKER_STATUS_CARD_HEIGHT = 85;
const ICON_SIZE = 24;
/** Where the name gets less width than this (small phone, large type), the figures stand below it. */
const LEAST_NAME_WIDTH = 140;

/**
 * A variant without an entry here gets neither a right icon nor a right button.
 */
const RIGHT_ICONS: Partial<Record<BreakerCardVariant, IconName>> = {
  'move-side': 'arrowForward',
  'move-down': 'move',
  delete: 'delete',
  checkedDisabled: 'check',
};

export const getIconNameFromVariant = (variant: BreakerCardVariant) => RIGHT_ICONS[variant];

/**
 * Used for the body's outer edges and for both sides of each side button, so `move-side` gets
 * narrower buttons as well.
 */
export const getPaddingHorizontal = (variant: BreakerCardVariant) =>
  variant === 'move-side' ? 10 : 20;

/**
 * Empty strings count as absent: one row with '0.93 kW' and '30%' gives 85, but with '0.93 kW' and
 * '' it gives 54. Two or three rows ignore the figures. For a count outside 1 to 3 the result is
 * undefined, so the frame has no least height and the name column gets 14 of padding above and
 * below instead. Four rows of 24 with gaps of 5 then take 111 + 28, plus 2 of border: 141, which
 * is 29 more than three rows on cards other than `standard`.
 */
function heightOf(rows: number, { powerValue, powerPercentage, breakerStatus }: LiveData) {
  const hasTwoLiveLines = powerValue && (powerPercentage || breakerStatus);
  return rows === 1 && hasTwoLiveLines
    ? LIVE_POWER_BREAKER_STATUS_CARD_HEIGHT
    : TransformToCardHeight[rows];
}

function Card({
  testId,
  variant = 'standard',
  circuitItemDetails: circuits,
  breakerCardColor,
  percentageColor,
  showRippleOpacityOnTap = true,
  onPress,
  leftIconOnPress,
  rightIconOnPress,
  ...liveData
}: BreakerCardProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  // Set by the body's touchable but applied to the frame, so the side buttons fade along with it.
  const [isPressed, setIsPressed] = useState(false);
  // A token is found in the theme; anything else is kept as a literal colour. Undefined stays
  // undefined, and the border then falls back to `neutral.800`.
  const accent = colors[breakerCardColor as ColorToken] ?? breakerCardColor;
  const height = heightOf(circuits.length, liveData);
  const padding = getPaddingHorizontal(variant);
  const isStandard = variant === 'standard';
  // A disabled card is drawn as a disabled touchable even without `onPress`. Other cards without
  // it become a plain box.
  const isDisabled = variant === 'disabled' || variant === 'checkedDisabled';
  const hasLeftButton = variant === 'move-side';
  // `checkedDisabled` has an icon but must not take a press, hence the last condition. When this
  // is false, `RightIcon` is drawn inside the body instead, so the icon never appears twice.
  const hasRightButton = !!getIconNameFromVariant(variant) && !!rightIconOnPress && !isDisabled;
  // Goes into the side buttons' labels, for example 'Kitchen, Hall', to tell apart the same
  // buttons on different cards.
  const names = circuits.map(({ circuitName }) => circuitName).join(', ');
  const rightAction = variant === 'delete' ? 'remove' : hasLeftButton ? 'moveRight' : 'move';

  // Only a standard body may wrap, which lets the figures drop below a name column that would get
  // under 140 wide. Next to a side button the body's own padding is 0, because the button brings
  // that space itself.
  const body = (
    <Box
      flexGrow={1}
      flexDirection="row"
      flexWrap={isStandard ? 'wrap' : 'nowrap'}
      alignItems="center"
      alignContent="center"
      rowGap={5}
      paddingVertical={isStandard ? 8 : 0}
      paddingStart={hasLeftButton ? 0 : padding}
      paddingEnd={hasRightButton ? 0 : padding}
    >
      <Box
        flex={1}
        minWidth={isStandard ? LEAST_NAME_WIDTH : 0}
        gap={5}
        marginEnd={5}
        paddingVertical={height ? 0 : 14}
      >
        {circuits.map(({ circuitName, circuitType, applianceTypes }, place) => (
          <CircuitItem
            // biome-ignore lint/suspicious/noArrayIndexKey: two circuits of a breaker may have one name.
            key={place}
            testId={`breaker-card-circuit-item-${kebabCase(circuitName)}`}
            circuitName={circuitName}
            circuitIcon={getApplianceIcon(circuitType, applianceTypes)}
            isBreakerCardDisabled={variant === 'disabled'}
          />
        ))}
      </Box>
      {isStandard && (
        <LiveColumn {...liveData} accent={percentageColor ? colors[percentageColor] : accent} />
      )}
      {variant === 'loading' && (
        <LoadingIndicator
          testID="breaker-card-loading-indicator"
          accessibilityLabel={t('components:loading')}
          size={ICON_SIZE}
          flex={undefined}
        />
      )}
      {!hasRightButton && <RightIcon variant={variant} />}
    </Box>
  );

  // The buttons stand beside the card's touchable area, not in it: a screen reader finds no button
  // inside another one.
  return (
    <Box
      testID="breaker-card-frame"
      minHeight={height}
      flexDirection="row"
      backgroundColor="neutral.900"
      borderRadius={10}
      borderWidth={1}
      opacity={isPressed && showRippleOpacityOnTap ? 0.2 : 1}
      style={{ borderColor: accent || colors['neutral.800'] }}
    >
      {hasLeftButton && (
        <SideButton
          testID="breaker-card-left-icon-touchable"
          label={t('components:breakerCard.moveLeft', { names })}
          padding={padding}
          onPress={leftIconOnPress}
        >
          <Icon
            testID="breaker-card-left-icon"
            name="arrowBack"
            color="neutral.000"
            size={ICON_SIZE}
          />
        </SideButton>
      )}
      {onPress || isDisabled ? (
        <Touchable
          testID={testId}
          disabled={isDisabled}
          onPress={onPress}
          onPressIn={() => setIsPressed(true)}
          onPressOut={() => setIsPressed(false)}
          style={styles.body}
        >
          {body}
        </Touchable>
      ) : (
        <Box testID={testId} style={styles.body}>
          {body}
        </Box>
      )}
      {hasRightButton && (
        <SideButton
          testID={`${testId}-right-icon-touchable`}
          label={t(`components:breakerCard.${rightAction}`, { names })}
          padding={padding}
          onPress={rightIconOnPress}
        >
          <RightIcon variant={variant} />
        </SideButton>
      )}
    </Box>
  );
}

/** One breaker in a list. Its circuits are compared by content: lists build them anew with each reading. */
export const BreakerCard = memo(Card, isEqual);

type CircuitItemProps = {
  testId: string;
  circuitName: string;
  circuitIcon: IconName;
  isBreakerCardDisabled: boolean;
};

/**
 * The name takes the width left by the icon and is cut to one line, so a long name can't make the
 * row taller. The least height of 24 is what the fixed card heights build on: 2 × 24 + 5 + 30 =
 * 83.
 */
const CircuitItem = ({
  testId,
  circuitName,
  circuitIcon,
  isBreakerCardDisabled,
}: CircuitItemProps) => (
  <Box testID={testId} minHeight={24} flexDirection="row" alignItems="center" gap={6}>
    <Icon
      testID="breaker-card-circuit-item-icon"
      name={circuitIcon}
      color={isBreakerCardDisabled ? 'neutral.750' : 'neutral.250'}
      size={ICON_SIZE}
    />
    <Text
      testID="circuit-item-text"
      variant="primaryContentText"
      color={isBreakerCardDisabled ? 'neutral.750' : 'neutral.350'}
      numberOfLines={1}
      flex={1}
    >
      {circuitName}
    </Text>
  </Box>
);

/**
 * Leaves out each figure that is empty, so the column may hold nothing at all. The automatic start
 * margin keeps it at the right edge, even after it has wrapped below the names.
 */
function LiveColumn({
  powerValue,
  powerPercentage,
  breakerStatus,
  accent,
}: LiveData & { accent?: string }) {
  const { colors } = useTheme();
  return (
    <Box alignItems="flex-end" gap={5} style={styles.live}>
      {!!powerValue && (
        <Text
          testID="breaker-card-power-value"
          variant="header6"
          color="neutral.000"
          style={styles.figure}
        >
          {powerValue}
        </Text>
      )}
      {!!powerPercentage && (
        <Text
          testID="breaker-card-power-percentage"
          variant="button"
          style={[styles.figure, { color: accent || colors['neutral.500'] }]}
        >
          {powerPercentage}
        </Text>
      )}
      {!!breakerStatus && (
        <BreakerStatusSwitch
          testID="breaker-card-status-switch"
          status={breakerStatus}
          size="small"
        />
      )}
    </Box>
  );
}

/**
 * Serves both places, inside the body and inside a side button. The faded check mark marks a card
 * that can't be chosen.
 */
function RightIcon({ variant }: { variant: BreakerCardVariant }) {
  const name = getIconNameFromVariant(variant);
  if (!name) return null;
  const isChecked = variant === 'checkedDisabled';
  return (
    <Box opacity={isChecked ? 0.3 : 1}>
      <Icon
        testID="breaker-card-right-icon"
        name={name}
        color={isChecked ? 'mint.400' : 'neutral.000'}
        size={ICON_SIZE}
      />
    </Box>
  );
}

type SideButtonProps = PropsWithChildren<{
  testID: string;
  label: string;
  padding: number;
  onPress?: () => void;
}>;

/**
 * The child is only an icon, so the label supplies the name a screen reader reads. The test ID,
 * the handler and the child pass through to the touchable.
 */
const SideButton = ({ label, padding, ...touchable }: SideButtonProps) => (
  <Touchable
    {...touchable}
    accessibilityLabel={label}
    dims
    style={[styles.side, { paddingHorizontal: padding }]}
  />
);

/**
 * Digits of equal width keep the figures from shifting sideways as the readings change.
 */
const styles = StyleSheet.create({
  body: { flex: 1, borderRadius: 10 },
  side: { justifyContent: 'center', borderRadius: 10 },
  live: { marginStart: 'auto' },
  figure: { fontVariant: ['tabular-nums'] },
});
