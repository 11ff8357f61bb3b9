/*
 * Stacks the network rows in a padded, full-width container, passing each network's fields
 * straight through as row props.
 */
import { Box } from '../primitives';
import { LIST_HORIZONTAL_PADDING } from './constants';
import { type WifiNetwork, WifiNetworkItem } from './WifiNetworkItem';

export type WifiNetworkListProps = { testID?: string; wifiNetworks: WifiNetwork[] };

/**
 * An empty array gives `false`, which React renders as nothing, so no padded container is left
 * behind.
 */
export const WifiNetworkList = ({ testID, wifiNetworks }: WifiNetworkListProps) =>
  wifiNetworks.length > 0 && (
    <Box testID={testID} width="100%" paddingHorizontal={LIST_HORIZONTAL_PADDING}>
      {wifiNetworks.map((network, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two networks can have one name.
        <WifiNetworkItem key={position} {...network} />
      ))}
    </Box>
  );
