/*
 * Lists the circuits of an event as cards that can't be pressed, under a heading and a link to the
 * circuits screen. While loading, a skeleton takes the place of the whole section. The recap flag
 * chooses between two sets of texts and has no effect on the cards. Entries arrive ready and
 * sorted from the parent; a card then looks up whether its circuit is heard, which can override
 * the state it was given.
 */
import { StyleSheet, View } from 'react-native';
import { ApplianceCard } from '@/legacy/components/appliances/ApplianceCard';
import { APPLIANCE_CARD_BORDER_RADIUS } from '@/legacy/components/appliances/constants';
import { CustomIcon } from '@/legacy/components/CustomIcon';
import { ArrowLink } from '@/legacy/components/cards/ArrowLink';
import { CircuitStateAndConsumptionDetails } from '@/legacy/components/cards/CircuitStateAndConsumptionDetails';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin } from '@/legacy/components/theme';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { SpaceState } from '@/store/enums';
import { useAppSelector } from '@/store/hooks';
import {
  isCircuitHeardSelector,
  isMultiPanelBuildingSelector,
  specificPanelSelector,
} from '@/store/selectors';
import { Skeleton } from '@/ui-kit/skeleton/Skeleton';
import { page } from '../page';
import { Bar } from './Bar';
import type { ManagedCircuit } from './circuits';
import { getTextByKey, managedAppliancesTexts } from './texts';

/**
 * Shared by the real card and its skeleton, so that a card keeps its height when loading ends.
 */
const MANAGED_APPLIANCE_CARD_ITEM_HEIGHT = 70;

/**
 * The route gets no params; undefined holds their place before the options.
 */
const navigateToCircuitsScreen = (): void =>
  NavigationService.navigate(Routes.CIRCUITS_STACK, undefined, { inverseAnimation: true });

interface ManagedAppliancesProps {
  isLoading: boolean;
  isRecapScreen: boolean;
  /**
   * When this is empty, a sentence stands in for the cards. A circuit has an entry for each of its
   * appliances, so spaceId can repeat and key is what tells the entries apart.
   */
  managedAppliancesList: ManagedCircuit[];
  panelId: string;
}

/** The circuits that the event limits or has limited, each with its state. */
export function ManagedAppliances({
  isLoading,
  isRecapScreen,
  managedAppliancesList,
  panelId,
}: ManagedAppliancesProps) {
  const isMultiPanel = useAppSelector(isMultiPanelBuildingSelector);
  // If the selector finds no panel, the name is undefined and the title goes without it. In a home
  // with several panels, one named Garage gives the title followed by "on Garage".
  const panelName = useAppSelector((state) => specificPanelSelector(panelId)(state)?.name);
  // The selectors above are hooks, so they have to run before this return.
  if (isLoading) return <ManagedApplianceSkeleton />;

  const title = getTextByKey(isRecapScreen, 'title');
  return (
    <View style={page.section}>
      <Text role="heading" style={page.heading}>
        {isMultiPanel && panelName ? `${title} on ${panelName}` : title}
      </Text>
      <ArrowLink
        isLinkTouchable
        text={getTextByKey(isRecapScreen, 'link')}
        arrowSize={24}
        justifyContent="flex-start"
        navigateTo={navigateToCircuitsScreen}
      />
      <View style={styles.cards}>
        {managedAppliancesList.map((circuit) => (
          <ManagedApplianceItem key={circuit.key} circuit={circuit} />
        ))}
        {managedAppliancesList.length === 0 && (
          <Text style={page.paragraph}>{managedAppliancesTexts('noAppliances')}</Text>
        )}
      </View>
    </View>
  );
}

function ManagedApplianceItem({
  circuit: { spaceId, text, icon, state },
}: {
  circuit: ManagedCircuit;
}) {
  // A THROTTLED circuit that isn't heard shows as UNHEARD, yet keeps its early place, because the
  // list was sorted by the state in the entry.
  const isHeard = useAppSelector(isCircuitHeardSelector(spaceId));
  return (
    <ApplianceCard
      text={text}
      height={MANAGED_APPLIANCE_CARD_ITEM_HEIGHT}
      Icon={<CustomIcon iconKey={icon} size={30} />}
      isTouchable={false}
      containerStyle={styles.card}
      startGradientColor={PaletteTavelin.black200}
      endGradientColor={PaletteTavelin.black200}
      testID="managed-appliance-item-card"
    >
      <CircuitStateAndConsumptionDetails
        state={isHeard ? state : SpaceState.UNHEARD}
        displayPower={false}
        justifyContent="center"
        customStyle={styles.state}
      />
    </ApplianceCard>
  );
}

const CardSkeleton = () => (
  <Skeleton
    width="100%"
    height={MANAGED_APPLIANCE_CARD_ITEM_HEIGHT}
    borderRadius={APPLIANCE_CARD_BORDER_RADIUS}
  />
);

/**
 * Two cards are drawn however many circuits turn out to be managed, so the section may still grow
 * or shrink after loading.
 */
const ManagedApplianceSkeleton = () => (
  <View style={page.section}>
    <View style={styles.headingRoom}>
      <Bar width={51} />
    </View>
    <View style={styles.cards}>
      <CardSkeleton />
      <CardSkeleton />
    </View>
  </View>
);

const styles = StyleSheet.create({
  headingRoom: { height: 57, paddingTop: 6 },
  cards: { marginTop: 4, gap: 10 },
  // A card can't be pressed, but isn't dimmed: the homeowner has come to read the circuit's state.
  card: { opacity: 1 },
  state: { marginRight: 14 },
});
