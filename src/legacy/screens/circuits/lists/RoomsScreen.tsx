/*
 * Shows the homeowner's Areas as blocks, each with its name, a link to edit it and the rows of its
 * circuits. Until the Areas are loaded there is just a loading indicator, so a home whose Areas
 * are still on their way isn't taken for one that has none. After that, the blocks are followed by
 * a button to add an Area, or the empty card takes their place with the same text and action.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { Row } from '@/legacy/components/Row';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { IconPosition, WideButton } from '@/legacy/components/WideButton';
import { navigateTo } from '@/shell/navigateTo';
import { Routes } from '@/shell/routes';
import type { Room } from '@/store/building';
import { useAppSelector } from '@/store/hooks';
import { areRoomsLoadedSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { TabScrollView } from '../TabScrollView';
import type { TabViewProps } from '../tabs';
import { CircuitRow } from './CircuitRow';
import { roomCircuitIdsSelector } from './circuitIds';
import { EmptyRooms } from './EmptyRooms';
import { nextRoomIndex, useShownRooms } from './shownRooms';

/**
 * Opens nothing by itself: it returns the function that does so, ready to be used as a press
 * handler.
 */
export const navigateToRoom = (roomId: string) => navigateTo(Routes.ROOMS_DASHBOARD, { roomId });

/**
 * Defined outside the screen, so it stays the same component between renders and isn't mounted
 * anew each time.
 */
const Plus = () => <CustomIcon iconKey={CustomIconKey.ADD} size={20} />;

/** The circuits under the Areas that the homeowner made. */
export function RoomsScreen({ style, scrollRef, localScrollValue }: TabViewProps) {
  // The hooks have to stay above the early return below, since React needs them called in the same
  // order on each render.
  const rooms = useShownRooms();
  const areLoaded = useAppSelector(areRoomsLoadedSelector);
  const addText = i18n.t('screens.Circuits.roomsSection.buttonAddRoom');
  // The new Area's index is worked out from the names of those shown now, so it is computed again
  // on each render. With no Areas the function gets an empty list.
  const addRoom = navigateTo(Routes.ROOMS_DASHBOARD, {
    roomIndex: nextRoomIndex(rooms.map(({ name }) => name)),
  });

  // The poll of the circuits brings the Areas too, and shows an alert if it fails.
  if (!areLoaded) {
    // The tab's style comes first, so the centring is added to it and wins where both set the same
    // property.
    return (
      <View style={[style, styles.loading]}>
        <LoadingIndicator size={48} testID="rooms-screen-loading-indicator" />
      </View>
    );
  }
  return (
    <TabScrollView {...{ style, scrollRef, localScrollValue }} testID="rooms-screen-scroll-view">
      {rooms.map((room) => (
        <RoomBlock key={room.roomId} room={room} />
      ))}
      {rooms.length ? (
        <WideButton
          text={addText}
          Icon={Plus}
          iconPosition={IconPosition.LEFT}
          onPress={addRoom}
          testID="add-new-room-button"
        />
      ) : (
        <EmptyRooms buttonText={addText} onPress={addRoom} />
      )}
    </TabScrollView>
  );
}

/**
 * A component of its own because it calls a hook for each Area, which can't be done inside the map
 * above. An Area without circuits still shows its title and link.
 */
function RoomBlock({ room }: { room: Room }) {
  const { roomId, name } = room;
  const spaceIds = useAppSelector(roomCircuitIdsSelector(room));
  // Serves as the visible link text and, together with the Area's name, as its spoken label, so
  // that a screen reader can tell the links of several Areas apart.
  const edit = i18n.t('screens.RoomsDashboard.editButton');
  return (
    <View style={styles.room} testID={`room-${roomId}`}>
      <Row alignItems="center" style={styles.title} testID="room-title-section">
        <Text role="heading" numberOfLines={1} style={styles.name} testID="room-name-info">
          {name}
        </Text>
        <TouchableOpacity
          accessibilityRole="link"
          aria-label={`${edit} ${name}`}
          hitSlop={12}
          onPress={navigateToRoom(roomId)}
          style={styles.link}
          testID="room-edit-name-button"
        >
          <Text style={styles.linkText}>{edit}</Text>
          <CustomIcon iconKey={CustomIconKey.ARROW_RIGHT_BOLD} size={16} />
        </TouchableOpacity>
      </Row>
      {spaceIds.map((spaceId) => (
        <CircuitRow key={spaceId} spaceId={spaceId} testID={`room-${roomId}-space-${spaceId}`} />
      ))}
    </View>
  );
}

/**
 * The name takes all the width that the edit link leaves, and a longer one is cut to a single
 * line, so the link is never pushed out of the row.
 */
const styles = StyleSheet.create({
  loading: { alignItems: 'center', justifyContent: 'center' },
  room: { marginBottom: 24 },
  title: { columnGap: 16, marginBottom: 12 },
  name: { ...TextStyles.titleSmall, flex: 1, color: PaletteTavelin.white100 },
  link: { flexDirection: 'row', alignItems: 'center', columnGap: 4 },
  linkText: { ...TextStyles.paragraph, color: PaletteTavelin.white100 },
});
