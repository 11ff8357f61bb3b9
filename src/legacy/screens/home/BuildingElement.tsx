/*
 * Draws one home as a radio button in the home selector and switches the app to it when pressed.
 * The store says which home is current and which colour scheme applies; the home's own data gives
 * the name and, through its main panel, a line with the present consumption and the number of
 * active circuits. A press on another home starts the switch and then closes the selector.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { SentryService } from '@/core/crashReports';
import { addCommaAndRoundStatic, getMostUpstreamPanel } from '@/core/utilities';
import { switchHome } from '@/legacy/api/switchHome';
import { ProfilePic } from '@/legacy/components/ProfilePic';
import { SectionSeparator } from '@/legacy/components/SectionSeparator';
import { Text } from '@/legacy/components/Text';
import { HexToRgb, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import type { RoomSpace } from '@/store/building';
import { SpaceState } from '@/store/enums';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { brandingSelector, buildingIdSelector } from '@/store/selectors';
import type { UserBuildingData, UserBuildingPanel } from '@/store/userBuildings';
import { i18n } from '@/texts/legacy';

const isActive = ({ state }: RoomSpace) => state === SpaceState.ACTIVE;

/** The total power of the circuits that are on, in watts. */
export const calculateSpacesConsumption = (spaces?: readonly RoomSpace[] | null): number =>
  (spaces ?? [])
    .filter(isActive)
    .reduce((sum, { latestMeasurement }) => sum + (latestMeasurement?.value ?? 0), 0);

/** The home's main panel; undefined if the service doesn't say which of several panels it is. */
function findMainPanel(panels: readonly UserBuildingPanel[]): UserBuildingPanel | undefined {
  // getMostUpstreamPanel can throw. Caught here, that costs the home its details line instead of
  // breaking the rendering of the selector.
  try {
    return getMostUpstreamPanel(panels);
  } catch {
    return undefined;
  }
}

/**
 * Power is rounded after adding up, so circuits of 0.4 and 0.4 watts read as 1 and not 0. A panel
 * without a list of spaces reads as 0 watts and 0 circuits.
 */
const describe = ({ spaces }: UserBuildingPanel): string =>
  i18n.t('screens.PanelSelector.item', {
    consumption: addCommaAndRoundStatic(Math.round(calculateSpacesConsumption(spaces))),
    spaces: addCommaAndRoundStatic((spaces ?? []).filter(isActive).length),
  });

/**
 * Just the fields that are drawn or needed for the switch, so a caller can pass less than a full
 * building.
 */
interface BuildingElementProps {
  building: Pick<UserBuildingData, 'multiPanels' | 'name' | 'streetLine' | 'buildingId'>;
  setVisible: (visible: boolean) => void;
}

/** A home in the selector. A press switches the app to this home. */
export function BuildingElement({
  building: { multiPanels, name, streetLine, buildingId },
  setVisible,
}: BuildingElementProps) {
  const dispatch = useAppDispatch();
  // Compared with the id in the store and not kept as local state, so the mark follows the store
  // when the home changes by other means.
  const isSelected = useAppSelector(buildingIdSelector) === buildingId;
  const { iconLightMode } = useAppSelector(brandingSelector);
  const color = iconLightMode ? PaletteTavelin.white100 : PaletteTavelin.black500;
  // Without a main panel the home is still listed and can still be chosen; it merely lacks the
  // details line.
  const mainPanel = findMainPanel(multiPanels ?? []);

  // A press on the current home does nothing and leaves the selector open.
  const select = () => {
    if (isSelected) return;
    // Also true when no main panel was found; the report then carries an undefined panelId. The
    // missing serial number is just reported, and the switch goes ahead, since it needs the
    // building's id alone.
    if (!mainPanel?.serialNumber) {
      const error = new Error('Panel without serial number info selected');
      SentryService.captureExceptionWithScope(error, { panelId: mainPanel?.panelId });
    }
    switchHome(buildingId, dispatch);
    setVisible(false);
  };

  return (
    <Pressable role="radio" aria-checked={isSelected} onPress={select}>
      <View style={styles.row}>
        <ProfilePic />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={[styles.name, { color }]}>
            {name || streetLine || i18n.t('screens.Flow.defaultBuildingName')}
          </Text>
          {mainPanel && <Text style={[styles.details, { color }]}>{describe(mainPanel)}</Text>}
        </View>
        <View style={[styles.ring, { borderColor: color }]}>
          {isSelected && <View style={[styles.dot, { backgroundColor: color }]} />}
        </View>
      </View>
      <SectionSeparator
        width="90%"
        color={HexToRgb(PaletteTavelin.black500, 0.1)}
        style={styles.separator}
      />
    </Pressable>
  );
}

/**
 * A radius of half the side makes circles: 9 for the ring of 18, 4.5 for the dot of 9.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: 20 },
  texts: { flex: 1, gap: 4 },
  name: { ...TextStyles.titleSmall, lineHeight: 22 },
  details: { ...TextStyles.body, lineHeight: 18, opacity: 0.7 },
  ring: {
    width: 18,
    height: 18,
    borderRadius: 9,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 9, height: 9, borderRadius: 4.5 },
  separator: { alignSelf: 'center' },
});
