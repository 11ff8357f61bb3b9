/*
 * Draws an icon and its translated caption side by side, both in the same green.
 */
import { StyleSheet, View } from 'react-native';
import { i18n } from '@/texts/legacy';
import { ApplianceMonitoringIconKey, CustomIcon } from '../CustomIcon';
import { Text } from '../Text';
import { PaletteTavelin } from '../theme';

/** The sign of the appliance-monitoring programme, which stands above a title. */
export const ShieldLine = () => (
  <View style={styles.line}>
    <CustomIcon
      iconKey={ApplianceMonitoringIconKey.FLOW_SHIELD_ICON}
      size={24}
      color={PaletteTavelin.green100}
    />
    <Text color={PaletteTavelin.green100}>
      {i18n.t('screens.Flow.applianceMonitoringCard.shieldTitle')}
    </Text>
  </View>
);

/**
 * The gap of 8 parts the icon from the caption; the margin of 16 keeps what follows off the sign.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 16 },
});
