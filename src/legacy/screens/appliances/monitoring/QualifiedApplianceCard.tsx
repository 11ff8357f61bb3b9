/*
 * Shows one appliance as a pressable row: a picture for its type, its name, and a badge that tells
 * whether it is enrolled. The card keeps no state. Everything shown is derived from `appliance` at
 * each render, and the press is left to the parent.
 */
import { StyleSheet, View } from 'react-native';
import { isExpectedApplianceState } from '@/legacy/components/appliance-monitoring/enrollment';
import { ButtonWithShadow } from '@/legacy/components/ButtonWithShadow';
import {
  ApplianceMonitoringIconKey,
  CustomIcon,
  CustomIconKey,
} from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { ApplianceMonitoringState } from '@/store/enums';
import type { ApplianceType } from '@/store/schemaEnums';
import type { Appliance } from '@/store/spaces';
import { i18n } from '@/texts/legacy';
import { typeOf } from './state/reducer';

/**
 * Partial on purpose of its type: an appliance type without an entry gives `undefined`, and the
 * card then shows no icon.
 */
const applianceIcons: { [Type in `${ApplianceType}`]?: ApplianceMonitoringIconKey } = {
  FRIDGE: ApplianceMonitoringIconKey.TWO_DOOR_FRIDGE_SMALL_ICON,
  FREEZER: ApplianceMonitoringIconKey.CHEST_FREEZER_SMALL_ICON,
  WASHER: ApplianceMonitoringIconKey.TOP_LOAD_WASHER_SMALL_ICON,
  DISHWASHER: ApplianceMonitoringIconKey.FRONT_DOOR_DISHWASHER_SMALL_ICON,
  WATER_HEATER: ApplianceMonitoringIconKey.TANK_WATER_HEATER_SMALL_ICON,
  DRYER: ApplianceMonitoringIconKey.STACKED_DRYER_SMALL_ICON,
};

export function QualifiedApplianceCard({
  appliance,
  onPress,
}: {
  appliance: Appliance;
  onPress: () => void;
}) {
  // A missing name becomes an empty string, so that the label and the text both get a string.
  const name = appliance.name ?? '';
  const type = typeOf(appliance);
  // Stays undefined both when the appliance has no type and when the type has no icon.
  const icon = type && applianceIcons[type];
  const isEnrolled = isExpectedApplianceState(
    appliance,
    ApplianceMonitoringState.ENROLLMENT_COMPLETE,
  );

  // The label puts the enrolment into words, which the row itself shows only as a check mark in
  // place of the arrow.
  return (
    <ButtonWithShadow
      onPress={onPress}
      label={
        isEnrolled
          ? i18n.t('screens.ApplianceMonitoring.qualifiedApplianceList.enrolled', { name })
          : name
      }
      innerContainerStyle={styles.row}
      testID="qualified-appliance-card"
    >
      <View style={styles.picture}>{icon && <CustomIcon iconKey={icon} size={45} />}</View>
      <Text numberOfLines={2} style={styles.name}>
        {name}
      </Text>
      <View style={styles.badge}>
        {isEnrolled ? (
          <CustomIcon
            iconKey={CustomIconKey.ROUND_CHECK}
            size={30}
            color={PaletteTavelin.green100}
          />
        ) : (
          <CustomIcon iconKey={CustomIconKey.RIGHT} size={16} />
        )}
      </View>
    </ButtonWithShadow>
  );
}

/**
 * The picture and the badge have fixed sizes, so names line up from row to row even if an icon is
 * absent, and the 30-point check and the 16-point arrow take the same room. The name takes the
 * width that is left.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  picture: { width: 45, height: 45 },
  name: { ...TextStyles.labelLarge, flex: 1, color: PaletteTavelin.white100 },
  badge: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: PaletteTavelin.black200,
  },
});
