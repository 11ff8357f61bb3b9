/*
 * Shows a connected vehicle's battery level and range side by side, both read from the charger's
 * latest measurements in the store. An error from the vehicle's connection doesn't hide the
 * figures, it only turns them grey. A missing range is replaced by a skeleton.
 */
import { StyleSheet } from 'react-native';
import { CustomIcon, WexoDriveIconKey } from '@/legacy/components/CustomIcon';
import { BatteryIndicator } from '@/legacy/components/cards/BatteryIndicator';
import { Row } from '@/legacy/components/Row';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useAppSelector } from '@/store/hooks';
import { smartcarErrorSelector, wexoDriveByIdSelector } from '@/store/selectors';
import { Skeleton } from '@/ui-kit/skeleton/Skeleton';

const ICON_SIZE = 22;

/**
 * An error outranks the range: the icon is then gray600 even if there is no figure beside it.
 */
const rangeIconColor = (hasError: boolean, range: number): string => {
  if (hasError) return PaletteTavelin.gray600;
  return range ? PaletteTavelin.blue900 : PaletteTavelin.gray1900;
};

/** The vehicle's charge and range. They are grey if they may be out of date. */
export function SmartcarData({ hardwareId }: { hardwareId: string }) {
  const hasError = !!useAppSelector(smartcarErrorSelector({ hardwareId }));
  const percent = useAppSelector(
    (state) => wexoDriveByIdSelector({ hardwareId })(state)?.latestMeasurementPercent?.value,
  );
  // A missing range becomes 0, and 0 stands for unknown below. A range under half a mile rounds to
  // 0 too, and so shows the skeleton.
  const range = useAppSelector((state) =>
    Math.round(wexoDriveByIdSelector({ hardwareId })(state)?.latestMeasurementRange?.value ?? 0),
  );
  const color = hasError ? PaletteTavelin.gray600 : PaletteTavelin.white100;
  // The percentage is stored as a fraction, so 0.756 shows as 76. Unlike the range, a charge of 0
  // is passed on as a figure, and only a value that isn't a number becomes undefined.
  return (
    <Row alignItems="center" justifyContent="center" style={styles.row}>
      <BatteryIndicator
        size={ICON_SIZE}
        horizontalBatteryIcon
        displayPercentage
        percentageInRight
        value={typeof percent === 'number' ? Math.round(percent * 100) : undefined}
        color={hasError ? PaletteTavelin.gray600 : PaletteTavelin.blue900}
        textStyle={{ color }}
        unitStyle={{ color }}
      />
      <Row alignItems="center" style={styles.range}>
        <CustomIcon
          iconKey={WexoDriveIconKey.SMARTCAR_RANGE}
          size={ICON_SIZE}
          color={rangeIconColor(hasError, range)}
        />
        {range ? (
          <Text style={[styles.figure, { color }]}>
            {range}
            <Text style={[styles.unit, { color }]}> mi.</Text>
          </Text>
        ) : (
          <Skeleton width={40} height={8} borderRadius={4} />
        )}
      </Row>
    </Row>
  );
}

/**
 * Digits of equal width keep the unit from shifting when the range changes.
 */
const styles = StyleSheet.create({
  row: { columnGap: 21 },
  range: { columnGap: 5 },
  figure: { ...TextStyles.label, fontVariant: ['tabular-nums'] },
  unit: TextStyles.unit,
});
