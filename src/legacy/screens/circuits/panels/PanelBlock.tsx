/*
 * Reads a panel's circuits and hardware from the store and merges them into one record for each
 * position. Two columns pick the odd and even positions out of that same list, and each looks
 * across at the other side to size its free places. Loads wired before or after the panel have no
 * place in the columns, so they are found by their branch location and drawn as buttons of their
 * own.
 */
import { StyleSheet, View } from 'react-native';
import { SpaceStatusButton } from '@/legacy/components/cards/SpaceStatusButton';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { BreakerLocation, SpaceState } from '@/store/enums';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { heardPanelSpacesSelector, specificPanelHardwareListSelector } from '@/store/selectors';
import type { SpaceData } from '@/store/spaces';
import { buildTranslate } from '@/texts/legacy';
import { ROW_HEIGHT } from '../lists/CircuitRow';
import {
  type BreakerInformation,
  isOdd,
  navigate,
  POSITIONS,
  parseBreakersInformation,
  processSpaceInfo,
} from './breakers';
import { EmptyPanelBreaker, PanelBreakerSpace } from './Cells';

const translate = buildTranslate('screens.PanelsScreen');

/** A panel's breakers. The load upstream of the panel is shown above them, the downstream load below. */
export function PanelBlock({ panelId }: { panelId: string }) {
  const spaces = useAppSelector(heardPanelSpacesSelector(panelId));
  const hardware = useAppSelector(specificPanelHardwareListSelector(panelId));
  // The record for position p is at index p - 1. The list is empty if the panel has neither
  // circuits nor hardware, and then both columns draw free places of half height.
  const records = parseBreakersInformation(spaces, hardware);
  const firstAt = (location: BreakerLocation) =>
    spaces.find(({ branch }) => branch?.location === location);

  return (
    <>
      <OutsideLoad title={translate('upstreamTitle')} space={firstAt(BreakerLocation.UPSTREAM)} />
      <SectionTitle>{translate('inPanel')}</SectionTitle>
      <View style={styles.columns}>
        <Column records={records} isLeft />
        <Column records={records} isLeft={false} />
      </View>
      <OutsideLoad
        title={translate('downstreamTitle')}
        space={firstAt(BreakerLocation.DOWNSTREAM)}
      />
    </>
  );
}

/**
 * Both columns get the full list, because a free place needs the record on the other side.
 */
function Column({ records, isLeft }: { records: BreakerInformation[]; isLeft: boolean }) {
  const cellAt = (position: number) => {
    const record = records[position - 1];
    // This check must come first, as such a record also has exist set. The cell above is already
    // two rows high, so another one here would push the rest of the column down.
    if (record?.isSecondPartOfDipoleOrHardware) return null;
    if (record?.exist) return <PanelBreakerSpace key={position} record={record} />;
    // The neighbour shares the row: for position 3 on the left it is index 3, which is position 4,
    // and for position 4 on the right it is index 2, which is position 3.
    const beside = records[isLeft ? position : position - 2];
    return <EmptyPanelBreaker key={position} position={position} isFullRow={!!beside?.exist} />;
  };
  return (
    <View style={styles.column}>
      {POSITIONS.filter((position) => isOdd(position) === isLeft).map(cellAt)}
    </View>
  );
}

/**
 * The tab number only fills in the record's position. Navigation goes by the space id, so the
 * fallback of 0 doesn't change what opens.
 */
function OutsideLoad({ title, space }: { title: string; space?: SpaceData }) {
  const dispatch = useAppDispatch();
  // Has to stay below the hook, which must run on every render whether there is a load or not.
  if (!space) return null;
  return (
    <>
      <SectionTitle>{title}</SectionTitle>
      <SpaceStatusButton
        name={space.name ?? ''}
        power={space.latestMeasurement?.value ?? 0}
        state={space.state ?? SpaceState.DISABLED}
        onPress={() => navigate(dispatch, processSpaceInfo(space, space.branch?.tabNumber ?? 0))}
        style={styles.load}
        testID={`outside-load-${space.spaceId}`}
      />
    </>
  );
}

const SectionTitle = ({ children }: { children: string }) => (
  <Text role="heading" style={styles.title}>
    {children}
  </Text>
);

const styles = StyleSheet.create({
  title: { ...TextStyles.label, marginVertical: 15, color: PaletteTavelin.white100 },
  columns: { flexDirection: 'row' },
  column: { width: '50%' },
  load: { height: ROW_HEIGHT },
});
