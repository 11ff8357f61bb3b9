/*
 * Draws the bottom sheet of the more menu: the home with its picture and name, a button that
 * starts or ends an outage in demo mode, the list of settings entries and the brand's logo. Store
 * values and the app version go into getSettingsList, and the entries it marks for display become
 * SettingItem rows. Row heights are shares of the window's height, taken from one of two size
 * tables. HomeRow and OutageButton read the store themselves and get just their height from the
 * modal.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ButtonFlat } from '@/legacy/components/ButtonFlat';
import {
  BrandsIconKey,
  CustomIcon,
  CustomIconKey,
  type IconKey,
} from '@/legacy/components/CustomIcon';
import { ProfilePic } from '@/legacy/components/ProfilePic';
import { Row } from '@/legacy/components/Row';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { ModalDefaultOptions } from '@/shell/modals';
import { type AvailableBrands, SimulatedHomeFlags } from '@/store/enums';
import { useAppSelector } from '@/store/hooks';
import {
  acceptedBuildingsSelector,
  brandingSelector,
  buildingHasStorageSelector,
  buildingHasWexoDriveSelector,
  buildingNameSelector,
  capturedErrorOnFirstDataLoadSelector,
  firstWexoDriveHardwareIdSelector,
  isDemoModeSelector,
  simulatedHomeActiveFlagSelector,
} from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { useAppVersion } from './appVersion';
import { getSettingsList } from './getSettingsList';
import { sizesDemo, sizesTavelin } from './moreMenuSizes';
import { SettingItem } from './SettingItem';
import { useOutageToggle } from './useOutageToggle';

/**
 * Replaces SettingItem's default height of 50 and, unlike the other parts of the sheet, doesn't
 * scale with the window.
 */
const ITEM_HEIGHT = 45;

/**
 * As a Record over AvailableBrands, this fails to compile when a brand is added without an icon.
 */
const brandsIcons: Record<AvailableBrands, IconKey> = {
  WEXO: CustomIconKey.WEXO,
  DEMO: BrandsIconKey.DEMO,
  TOLVANE: BrandsIconKey.TOLVANE,
};

/** The home, the ways to its settings and, in some simulated homes, an outage to try. */
export function MoreMenuModal() {
  // The hook renders the menu again when the window changes size, for instance on rotation, so the
  // heights below follow it.
  const { height } = useWindowDimensions();
  // The inset is added to 24 in the sheet's bottom padding: an inset of 34 leaves 58 below the
  // logo.
  const { bottom } = useSafeAreaInsets();
  const { iconLightMode, logoKey, primaryColorHex } = useAppSelector(brandingSelector);
  const isDemoMode = useAppSelector(isDemoModeSelector);
  const acceptedBuildings = useAppSelector(acceptedBuildingsSelector);
  const appVersion = useAppVersion();
  const hasWexoDrive = useAppSelector(buildingHasWexoDriveSelector);
  const firstWexoDriveHardwareId = useAppSelector(firstWexoDriveHardwareIdSelector);
  const hasStorage = useAppSelector(buildingHasStorageSelector);
  // The same error flag also removes the outage button further down.
  const disableOptions = useAppSelector(capturedErrorOnFirstDataLoadSelector);
  const entries = getSettingsList({
    isDemoMode,
    acceptedBuildings,
    appVersion,
    iconLightMode,
    hasWexoDrive,
    firstWexoDriveHardwareId,
    hasStorage,
    disableOptions,
  });

  // The table's values are factors for the window's height: 0.1 in a window 800 high would give
  // 80.
  const sizes = isDemoMode ? sizesDemo : sizesTavelin;
  // The branding may load while the menu is open, and must change text and background together.
  const ground = {
    backgroundColor: primaryColorHex,
    // Covers the rim of the drawer, which keeps the colour that it was opened with.
    boxShadow: `0 0 0 1px ${primaryColorHex}`,
    paddingBottom: bottom + 24,
  };

  // Entries with a false display are dropped first, and display is then taken out so that it
  // doesn't reach SettingItem. The testID is the React key, so it must differ between the entries
  // shown.
  return (
    <View style={[styles.sheet, ground]} testID="more-menu">
      <View
        style={[
          styles.grabBar,
          { backgroundColor: iconLightMode ? PaletteTavelin.white100 : PaletteTavelin.black100 },
        ]}
      />
      <HomeRow height={height * sizes.AvatarRow} />
      <OutageButton height={height * sizes.DemoOutageButton} />
      <View style={{ minHeight: height * sizes.SettingsView }}>
        {entries
          .filter(({ display }) => display)
          .map(({ display, ...entry }) => (
            <SettingItem key={entry.testID} {...entry} height={ITEM_HEIGHT} />
          ))}
      </View>
      <CustomIcon
        iconKey={brandsIcons[logoKey]}
        width={92}
        height={height * sizes.BrandRow}
        color={iconLightMode ? PaletteTavelin.white100 : PaletteTavelin.black200}
        style={styles.brand}
      />
    </View>
  );
}

/**
 * The height is a minimum, so larger text can stretch the row. A long name is cut at its end after
 * one line, and an empty or missing one gives way to a fallback text.
 */
function HomeRow({ height }: { height: number }) {
  const { iconLightMode } = useAppSelector(brandingSelector);
  const name = useAppSelector(buildingNameSelector);
  const color = iconLightMode ? PaletteTavelin.white100 : PaletteTavelin.black500;
  return (
    <Row alignItems="center" style={[styles.home, { minHeight: height }]}>
      <ProfilePic />
      <Text numberOfLines={1} ellipsizeMode="tail" style={[styles.name, { color }]}>
        {name || i18n.t('errors.noHomeInfo')}
      </Text>
    </Row>
  );
}

function OutageButton({ height }: { height: number }) {
  const isDemoMode = useAppSelector(isDemoModeSelector);
  const hasLoadError = useAppSelector(capturedErrorOnFirstDataLoadSelector);
  const simulatedHome = useAppSelector(simulatedHomeActiveFlagSelector);
  const { isOffGrid, isToggling, toggle } = useOutageToggle();
  // True for each simulated home but this one, and also when none is set; the demo check below
  // covers that case.
  const hasOutages = simulatedHome !== SimulatedHomeFlags.THE_MILES_RESIDENCE;
  // This return has to stay below the hooks, because React needs the same hooks in the same order
  // in each render.
  if (!isDemoMode || hasLoadError || !hasOutages) return null;
  return (
    <View style={[styles.outage, { minHeight: height }]}>
      <ButtonFlat
        text={i18n.t(isOffGrid ? 'common.demoMode.endOutage' : 'common.demoMode.initiateOutage')}
        color={isOffGrid ? PaletteTavelin.green100 : PaletteTavelin.red100}
        disabled={isToggling}
        transparentBackView
        onPress={toggle}
        customStyle={styles.button}
        testID="outage-button"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: {
    rowGap: 8,
    paddingTop: 12,
    paddingHorizontal: 24,
    borderTopLeftRadius: ModalDefaultOptions.borderRadius,
    borderTopRightRadius: ModalDefaultOptions.borderRadius,
  },
  grabBar: { alignSelf: 'center', width: 36, height: 4, borderRadius: 2, opacity: 0.4 },
  home: { columnGap: 12 },
  name: { ...TextStyles.titleSmall, flexShrink: 1, lineHeight: 24 },
  outage: { justifyContent: 'center' },
  button: { height: 56 },
  brand: { alignSelf: 'center', justifyContent: 'center' },
});
