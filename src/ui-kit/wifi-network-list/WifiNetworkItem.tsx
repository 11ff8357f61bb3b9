/*
 * Draws one Wi-Fi network as a pressable row, with the name on the left and status icons on the
 * right. The connection flag changes the text style, the spoken label and whether a confirm icon
 * appears.
 */
import { Icon, type IconName } from '../icons';
import { Box, Text, Touchable } from '../primitives';
import { useTheme } from '../theme';
import { GAP, ICON_SIZE, VERTICAL_PADDING } from './constants';

export type WifiNetwork = {
  name: string;
  isConnected: boolean;
  /**
   * Names the icon drawn over the full Wi-Fi icon, so it is a glyph and not a numeric level.
   */
  strength: IconName;
  onPress: () => void;
};

/**
 * The strength icon sits in an absolute Box, which takes no layout space, so it overlays
 * `wifiFull`; both need the same size to line up. A long name shrinks and is cut to one line,
 * leaving room for the icons. Capitalizing affects display only: "home" shows as "Home", while its
 * test ID stays "home-wifi-network".
 */
export const WifiNetworkItem = ({ name, isConnected, strength, onPress }: WifiNetwork) => {
  const colors = useTheme().components.wifiNetworkProperties;
  return (
    <Touchable onPress={onPress} accessibilityLabel={isConnected ? `${name}, connected` : name}>
      <Box
        testID={`${name}-wifi-network`}
        flexDirection="row"
        alignItems="center"
        justifyContent="space-between"
        gap={GAP}
        paddingVertical={VERTICAL_PADDING}
      >
        <Text
          flexShrink={1}
          variant={isConnected ? 'primaryContentHighlight' : 'formFieldRegular'}
          color={isConnected ? colors.connectedTextColor : colors.defaultTextColor}
          textTransform="capitalize"
          numberOfLines={1}
          ellipsizeMode="tail"
        >
          {name}
        </Text>
        <Box flexDirection="row" gap={GAP}>
          {isConnected && (
            <Icon
              name="circleConfirm"
              size={ICON_SIZE}
              color={colors.connectedIconColor}
              testID={`${name}-connected-icon`}
            />
          )}
          <Icon
            name="lock"
            size={ICON_SIZE}
            color={colors.lockIconColor}
            testID={`${name}-lock-icon`}
          />
          <Box>
            <Icon
              name="wifiFull"
              size={ICON_SIZE}
              color={colors.wifiStrengthOverlayColor}
              testID="wifiFull-overlay-icon"
            />
            <Box position="absolute">
              <Icon
                name={strength}
                size={ICON_SIZE}
                color={colors.wifiStrengthIconColor}
                testID={`${name}-${strength}-icon`}
              />
            </Box>
          </Box>
        </Box>
      </Box>
    </Touchable>
  );
};
