/*
 * Draws one row of a Wi-Fi list: the name on the left, and on the right an icon for the network's
 * state and one for its signal. A row without a network shows a loading indicator instead.
 */
import { StyleSheet, View } from 'react-native';
import { CustomIcon, CustomIconKey, SettingsIconKey } from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { LoadingIndicator } from '@/ui-kit';
import { WifiIcon } from './WifiIcon';

/**
 * `signalStrength` is any string; for one that `WifiIcon` doesn't know, the row simply has no
 * signal icon.
 */
export interface Network {
  networkName: string;
  secured: boolean;
  signalStrength: string;
  connected: boolean;
}

interface InfoIconProps {
  connected: boolean;
  secured: boolean;
  submitting: boolean;
}

/**
 * The order of the checks decides: progress hides the other states, and a connected network shows
 * the check mark even if it is secured. An open network that isn't connected gives `false`, which
 * React draws as nothing.
 */
export function InfoIcon({ connected, secured, submitting }: InfoIconProps) {
  if (submitting) {
    return (
      <View style={styles.progress}>
        <LoadingIndicator size={22} thickness={2} testID="wifi-list-info-icon-loading-indicator" />
      </View>
    );
  }
  if (connected) {
    return (
      <CustomIcon iconKey={CustomIconKey.WIFI_CHECK} size={20} color={PaletteTavelin.green100} />
    );
  }
  return secured && <CustomIcon iconKey={SettingsIconKey.PASSWORD} size={20} />;
}

interface WifiEntryProps {
  /** Without a network the row shows that the list is still loading. */
  item?: Network;
  submitting?: boolean;
}

export function WifiEntry({ item, submitting = false }: WifiEntryProps) {
  if (!item) {
    return (
      <View style={[styles.row, styles.centred]}>
        <LoadingIndicator size={22} thickness={2} testID="wifi-entry-loading-indicator" />
      </View>
    );
  }
  // `status` keeps `connected` and `secured`, the two props that `InfoIcon` needs from the
  // network.
  const { networkName, signalStrength, ...status } = item;
  // Fading an open network is only a look; whether the row can be pressed is up to the parent.
  return (
    <View style={[styles.row, !item.secured && styles.unsecured]}>
      <Text numberOfLines={1} style={styles.name}>
        {networkName}
      </Text>
      <View style={styles.icons}>
        <InfoIcon {...status} submitting={submitting} />
        <WifiIcon strength={signalStrength} size={25} />
      </View>
    </View>
  );
}

/**
 * The fixed height keeps a loading row as tall as a loaded one.
 */
const styles = StyleSheet.create({
  row: { height: 40, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  centred: { justifyContent: 'center' },
  unsecured: { opacity: 0.5 },
  name: { ...TextStyles.bodyLarge, maxWidth: '75%', color: PaletteTavelin.white100 },
  icons: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  progress: { width: 22, height: 22 },
});
