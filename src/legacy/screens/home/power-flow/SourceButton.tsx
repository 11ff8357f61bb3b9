/*
 * Draws one tile of the power diagram: an icon or battery gauge above a figure, and a press that
 * opens the matching tab of the statistics. The caller passes in the reading and the states; the
 * tile itself reads from the store just whether the first data has loaded. Those states decide
 * between a placeholder, the word for off, no figure and the power in kilowatts.
 */
import { memo, type ReactNode } from 'react';
import { Platform, Pressable, StyleSheet, View } from 'react-native';
import { addCommaAndRoundStatic } from '@/core/utilities';
import { CustomIcon, type CustomIconKey } from '@/legacy/components/CustomIcon';
import { BatteryIndicator } from '@/legacy/components/cards/BatteryIndicator';
import { ValueUnit } from '@/legacy/components/cards/ValueUnit';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import type { TabsQuantifiedHome } from '@/legacy/navigation/statisticsNavigation';
import { navigateToQuantifiedHome } from '@/legacy/navigation/statisticsNavigation';
import { useAppSelector } from '@/store/hooks';
import type { Measurement } from '@/store/measurements';
import { finishedFirstDataLoadSelector } from '@/store/selectors';
import { buildTranslate, i18n } from '@/texts/legacy';
import { Skeleton } from '@/ui-kit/skeleton/Skeleton';

/** In place of an icon: the gauge of the battery's charge. */
export enum SpecialIconKeys {
  BATTERY = 'Battery',
}

export interface SourceButtonProps {
  /** The tab of the statistics that the button opens. */
  tabsQuantifiedHome: TabsQuantifiedHome;
  /**
   * The battery's key selects the gauge instead of an icon and allows a percentage below the
   * power.
   */
  icon: CustomIconKey | SpecialIconKeys;
  measurement?: Measurement | null;
  batteryPercentage?: number;
  /** The battery's charge is not known at the moment. */
  noBatteryEstimation?: boolean;
  colors: { activeColor: string; inactiveColor?: string };
  /**
   * Governs the press, the colour and whether the power is shown.
   */
  active: boolean;
  /**
   * Shows the word for off in place of the power, even when the tile is inactive.
   */
  forceOff?: boolean;
}

const ICON_SIZE = 40;

const translate = buildTranslate('screens.SettingsTab.buttons');
/**
 * Looked up once, when the module loads. The keys have to match the values of TabsQuantifiedHome,
 * because the tab is used as the index.
 */
const names = {
  Solar: translate('solar'),
  Grid: translate('grid'),
  Battery: translate('battery'),
  Home: translate('home'),
  Drive: translate('drive'),
};

/** Power in kilowatts. Which way it flows is told by the line, never by a sign. */
const kilowatts = (measurement?: Measurement | null): string =>
  addCommaAndRoundStatic(Math.abs(measurement?.value ?? 0) / 1000, 1);

/** One of the home's sources, or the home itself, with its present power. */
export const SourceButton = memo(function SourceButton({
  tabsQuantifiedHome,
  icon,
  measurement,
  batteryPercentage = 0,
  noBatteryEstimation = false,
  colors: { activeColor, inactiveColor = PaletteTavelin.gray1900 },
  active,
  forceOff = false,
}: SourceButtonProps) {
  const finishedFirstDataLoad = useAppSelector(finishedFirstDataLoadSelector);
  const color = active ? activeColor : inactiveColor;
  const isBattery = icon === SpecialIconKeys.BATTERY;
  // Needed for both the percentage and a filled gauge. While the charge is unknown, the gauge gets
  // 0 and the inactive colour, but the power keeps the active one.
  const isCharged = isBattery && active && !noBatteryEstimation;

  // The order of these checks matters. Loading comes first, so that no state is shown before there
  // is data to base it on.
  const figure = (): ReactNode => {
    if (!finishedFirstDataLoad) return <SkeletonSourceButton />;
    // Has to come before the check of active: an islanded grid is inactive as well, and would
    // otherwise show nothing instead of the word for off.
    if (forceOff) {
      return (
        <Text allowFontScaling={false} style={[styles.off, { color }]}>
          {i18n.t('common.spaceStates.off')}
        </Text>
      );
    }
    if (!active) return null;
    // A reading of -1500 W gives 1.5 here, and a missing one counts as 0. The battery passes no
    // fixed number of decimals, while the other tiles ask for one.
    return (
      <>
        <ValueUnit
          animated
          value={kilowatts(measurement)}
          unit="kW"
          decimalPlaces={isBattery ? undefined : 1}
          valueStyles={{ ...styles.value, color }}
          unitStyles={{ ...styles.unit, color }}
        />
        {isCharged && (
          <Text allowFontScaling={false} style={[styles.percentage, { color }]}>
            {batteryPercentage}%
          </Text>
        )}
      </>
    );
  };

  return (
    <Pressable
      role="button"
      disabled={!active}
      onPress={() => navigateToQuantifiedHome(tabsQuantifiedHome)}
      style={styles.button}
      testID={`source-button-${tabsQuantifiedHome.toLowerCase()}`}
    >
      <View role="img" aria-label={names[tabsQuantifiedHome]} style={styles.icon}>
        {isBattery ? (
          <BatteryIndicator
            size={ICON_SIZE}
            value={isCharged ? batteryPercentage : 0}
            color={isCharged ? activeColor : inactiveColor}
          />
        ) : (
          <CustomIcon iconKey={icon} size={ICON_SIZE} color={color} />
        )}
      </View>
      <View style={styles.figure}>{figure()}</View>
    </Pressable>
  );
});

/**
 * Fills the width of the figure's box, which is 56, rather than that of the whole button.
 */
export const SkeletonSourceButton = () => (
  <Skeleton width="100%" height={8} borderRadius={4} containerStyle={styles.skeleton} />
);

/**
 * Icon and figure share the button's height of 100 as 65 and 35, so tiles line up whatever their
 * figure holds.
 */
const styles = StyleSheet.create({
  button: { width: 100, height: 100, alignItems: 'center' },
  icon: { height: '65%', justifyContent: 'center' },
  figure: {
    width: 56,
    height: '35%',
    alignItems: 'center',
    marginTop: Platform.OS === 'ios' ? 3 : 0,
  },
  value: TextStyles.labelLarge,
  unit: TextStyles.caption,
  off: TextStyles.labelLarge,
  percentage: { ...TextStyles.caption, lineHeight: 15, textAlign: 'center' },
  skeleton: { marginTop: 6 },
});
