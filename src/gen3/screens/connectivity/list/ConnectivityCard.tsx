/*
 * Draws one connection as a bordered row, with its icon and name above a status tag and an
 * optional button at the side. Everything comes from the props, so the card holds no state and
 * reads no store. A missing tag is drawn as a skeleton pill.
 */
import { SkeletonContainer } from '@/gen3/components/SkeletonContainer';
import { SkeletonItem } from '@/gen3/components/SkeletonItem';
import type { SignalStrength } from '@/gen3/state/signalStrength';
import type { DeviceState } from '@/messages/io/wexo/traits/network/common/common';
import { Box, Button, Icon, type IconName, TagText, Text } from '@/ui-kit';
import type { TagTextVariant } from '@/ui-kit/tag-text/useTagTextColors';

/**
 * Shared by the tag's box and the skeleton pill, so the card doesn't change height when the tag
 * arrives.
 */
const TAG_HEIGHT = 26;

export interface ConnectivityCardProps {
  connectionName: string;
  /** Missing until a connected interface has reported its signal. */
  tag?: { color: TagTextVariant; text: string };
  connectionStatusIcon: IconName;
  buttonProps?: { label: string; variant: 'primary' | 'secondary'; onPress: () => void };
  /**
   * This and the signal strength aren't drawn. They travel with the card's props so that
   * `getConnectionWarningType` can judge the same data on leaving.
   */
  deviceState?: DeviceState;
  signalStrength?: SignalStrength;
}

export function ConnectivityCard({
  testID,
  connectionName,
  tag,
  connectionStatusIcon,
  buttonProps,
}: ConnectivityCardProps & { testID: string }) {
  // The ending of the icon's name decides the colour: `wifiOff` greys both icon and name,
  // `wifiFull` doesn't. An icon for a connection that is down must keep that ending.
  const color = connectionStatusIcon.endsWith('Off') ? 'neutral.500' : 'primaryText';
  return (
    <Box
      testID={testID}
      flexDirection="row"
      alignItems="center"
      gap={12}
      padding={16}
      borderWidth={1}
      borderColor="dividerColor"
      borderRadius={16}
    >
      <Box flex={1} gap={12}>
        <Box flexDirection="row" alignItems="center" gap={12}>
          <Icon name={connectionStatusIcon} size={24} color={color} />
          <Text variant="header6" color={color} numberOfLines={2} flexShrink={1}>
            {connectionName}
          </Text>
        </Box>
        <Box alignSelf="flex-start" minHeight={TAG_HEIGHT}>
          {tag ? (
            <TagText testID={`${testID}-tag`} variant={tag.color} text={tag.text} />
          ) : (
            <Box width={connectionStatusIcon.startsWith('cell') ? 56 : 72}>
              <SkeletonContainer>
                <SkeletonItem flex={0} height={TAG_HEIGHT} borderRadius={TAG_HEIGHT / 2} />
              </SkeletonContainer>
            </Box>
          )}
        </Box>
      </Box>
      {buttonProps && (
        <Button {...buttonProps} testID={`${testID}-button`} size="small" paddingHorizontal={16} />
      )}
    </Box>
  );
}
