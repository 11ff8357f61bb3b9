/*
 * Shows a right-aligned line with the time of the vehicle's latest reading, or a skeleton in place
 * of the time until there is one. It renders nothing unless the feature is enabled and the charger
 * has a vehicle connection.
 */
import { DateTime } from 'luxon';
import { StyleSheet } from 'react-native';
import { Row } from '@/legacy/components/Row';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useAppSelector } from '@/store/hooks';
import { smartcarEnabledSelector, wexoDriveByIdSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { Skeleton } from '@/ui-kit/skeleton/Skeleton';

/** When the charger's vehicle last reported its charge. */
export function LastUpdated({ hardwareId }: { hardwareId: string }) {
  const chargerOf = wexoDriveByIdSelector({ hardwareId });
  const isEnabled = useAppSelector(smartcarEnabledSelector);
  const isConnected = useAppSelector((state) => !!chargerOf(state)?.hasSmartcarConnection);
  const readAt = useAppSelector((state) => chargerOf(state)?.latestMeasurementPercent?.startTime);
  if (!isEnabled || !isConnected) return null;

  // The reading is taken as UTC and shown in the phone's zone: 18:05 becomes 11:05 AM where the
  // offset is seven hours behind. An empty string means no reading and selects the other text
  // colour and the skeleton.
  const time = readAt
    ? DateTime.fromISO(readAt, { zone: 'utc' }).toLocal().toFormat('h:mm a', { locale: 'en-US' })
    : '';
  return (
    <Row alignItems="center" justifyContent="flex-end" style={styles.row}>
      <Text
        color={time ? PaletteTavelin.gray600 : PaletteTavelin.gray1900}
        style={TextStyles.paragraphSmall}
      >
        {i18n.t('screens.WexoDrive2_3_X.DriveScreen.SmartCar.timestampMessage', { time })}
      </Text>
      {!time && <Skeleton width={51} height={8} borderRadius={4} />}
    </Row>
  );
}

const styles = StyleSheet.create({ row: { columnGap: 4 } });
