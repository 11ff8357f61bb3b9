/*
 * Draws a card with a coloured icon and a time on top, a title below and then a list of content
 * items. Colours and text variants come from the theme, sizes from the constants. The whole card
 * is one touchable, and whether it acts as a button depends on `onPress` alone. Each content item
 * is passed on to its own component, which picks the rendering by variant.
 */
import { Icon, type IconName } from '../icons';
import { Box, Text, Touchable } from '../primitives';
import { type ComponentStyles, useTheme } from '../theme';
import { AlertCardContentItem, type AlertCardContentItemProps } from './AlertCardContentItem';
import {
  ALERT_CARD_BORDER_RADIUS,
  ALERT_CARD_GAP,
  ALERT_CARD_ICON_SIZE,
  ALERT_CARD_PADDING,
} from './constants';

export type AlertCardProps = {
  testID?: string;
  /**
   * The severities are the keys of the theme's icon colours, so a new one starts with a colour
   * there.
   */
  severity: keyof ComponentStyles['alertCard']['iconColor'];
  iconName: IconName;
  timeLabel: string;
  title: string;
  /**
   * Shown in the given order. The position serves as the key, so items should not be reordered
   * while the card is shown.
   */
  content: AlertCardContentItemProps[];
  /**
   * Adds the label and an arrow, but doesn't make the card pressable. The arrow has the same test
   * ID as the severity icon, so a query for `alert-icon` then finds two.
   */
  actionLabel?: string;
  /**
   * Without it the card is disabled, loses its button role and is no longer a single accessible
   * element.
   */
  onPress?: () => void;
};

export const AlertCard = ({
  testID,
  severity,
  iconName,
  timeLabel,
  title,
  content,
  actionLabel,
  onPress,
}: AlertCardProps) => {
  const styles = useTheme().components.alertCard;
  return (
    <Touchable
      testID={testID}
      onPress={onPress}
      disabled={!onPress}
      accessible={Boolean(onPress)}
      accessibilityRole={onPress ? 'button' : 'none'}
      style={{ borderRadius: ALERT_CARD_BORDER_RADIUS }}
    >
      <Box
        width="100%"
        alignItems="flex-start"
        backgroundColor={styles.backgroundColor}
        borderRadius={ALERT_CARD_BORDER_RADIUS}
        padding={ALERT_CARD_PADDING}
        gap={ALERT_CARD_GAP}
      >
        <Box width="100%" flexDirection="row" flexWrap="wrap" justifyContent="space-between">
          <Box flexDirection="row" alignItems="center" gap={ALERT_CARD_GAP}>
            <Icon
              name={iconName}
              size={ALERT_CARD_ICON_SIZE}
              color={styles.iconColor[severity]}
              testID="alert-icon"
            />
            <Text variant={styles.timeLabelTextVariant} color={styles.timeLabelTextColor}>
              {timeLabel}
            </Text>
          </Box>
          {actionLabel ? (
            <Box flexDirection="row" alignItems="center">
              <Text variant={styles.actionTextVariant} color={styles.timeLabelTextColor}>
                {actionLabel}
              </Text>
              <Icon
                name="arrowForward"
                size={ALERT_CARD_ICON_SIZE}
                color={styles.actionTextColor}
                testID="alert-icon"
              />
            </Box>
          ) : null}
        </Box>
        <Text variant={styles.titleVariant} color={styles.titleColor}>
          {title}
        </Text>
        <Box width="100%" alignItems="flex-start" gap={ALERT_CARD_GAP}>
          {content.map((item, position) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the items keep their places.
            <AlertCardContentItem key={position} {...item} />
          ))}
        </Box>
      </Box>
    </Touchable>
  );
};
