/*
 * Shows one load-management event of a panel, either while it runs or as a recap. The outer
 * component settles the panel and the start time and mounts the inner one with a key made of both.
 * The inner one takes the event from its subscription, derives the managed branches from it and
 * reads their circuits from the store, from which the sections get their names and cards. Loading,
 * recap and failure come from that same event object, so that header and body agree.
 */
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { SectionSeparator } from '@/legacy/components/SectionSeparator';
import { useRouteParams } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { useAppSelector } from '@/store/hooks';
import {
  mostUpstreamPanelIdSelector,
  panelSpacesManagedByKindraEventSelector,
  specificPanelNumberOfDipolesSelector,
} from '@/store/selectors';
import { page } from '../page';
import { AffectedCircuits } from './AffectedCircuits';
import { getLimitedCircuits, getManagedCircuitsList, getPoweredUpCircuits } from './circuits';
import { EventDetails } from './EventDetails';
import { obtainKizEventDuration } from './figures';
import { ManagedAppliances } from './ManagedAppliances';
import { RecapLinkToSettings } from './RecapLinkToSettings';
import { kindraEventTexts } from './texts';
import { useBreakerFeeding } from './useBreakerFeeding';
import { useEventHeader } from './useEventHeader';
import { useEventLoading } from './useEventLoading';
import { useGetSpacesPolling } from './useGetSpacesPolling';
import { useSubscribeToKindraEventUpdates } from './useSubscribeToKindraEventUpdates';

/** Follows a panel's load-management event while it runs, and then tells how it went. */
export function KindraEventInfo() {
  const params = useRouteParams(Routes.KINDRA_EVENT_INFO);
  const mainPanelId = useAppSelector(mostUpstreamPanelIdSelector);
  // A panel named in the route wins; otherwise the most upstream panel of the store is taken.
  const panelId = params.panelId ?? mainPanelId ?? '';
  // Start times are handled as strings further on, so 900 becomes '900'. A start of 0 counts as
  // missing.
  const linkedStart = params.eventStartMs ? String(params.eventStartMs) : undefined;
  // A notification can bring another event to the open screen.
  return <Event key={`${panelId} ${linkedStart}`} panelId={panelId} linkedStart={linkedStart} />;
}

/**
 * A new key remounts this component, so the state in its hooks, such as the loading flag, starts
 * afresh for another event.
 */
function Event({ panelId, linkedStart }: { panelId: string; linkedStart?: string }) {
  const { bottom } = useSafeAreaInsets();
  const event = useSubscribeToKindraEventUpdates(panelId, linkedStart);
  // The subscription can already report a recap before the first history has come, so the event
  // must be known as well.
  const isRecap = event.isKnown && event.isRecapEventInfo;
  const isLoading = useEventLoading(event);
  // With tryAgain set, the body shows the failure instead of placeholders, so the header must not
  // wait for loading to end.
  useEventHeader(panelId, { isRecap, isLoading: isLoading && !event.tryAgain });

  const statistics = event.targetEventRecap?.statistics;
  // Repeated ids are removed because the length is shown as the count of managed breakers: ['a',
  // 'b', 'a'] counts as 2. Without statistics the Set, and so the list, is empty.
  const managedIds = [...new Set(statistics?.branchesManaged)];
  // Once the event has ended it limits no circuit, so each of them shows its own state.
  const lastManaged = isRecap
    ? event.managedBranches?.map(({ branchId }) => branchId)
    : event.managedBranches;
  // The recap's ids win once there are some; until then the branches last known from the event
  // keep the cards filled.
  const branches = managedIds.length ? managedIds : lastManaged;
  const circuits = useAppSelector(panelSpacesManagedByKindraEventSelector(panelId, branches));
  // A throttled charger may still draw the most power, but it doesn't make room for itself.
  const othersByPower = useGetSpacesPolling().filter(
    (circuit) => !circuits.some(({ spaceId }) => spaceId === circuit?.spaceId),
  );
  const breakerFeeding = useBreakerFeeding(panelId);
  const numberOfDipoles = useAppSelector(specificPanelNumberOfDipolesSelector(panelId));

  // This return has to stay below the hooks, since React needs them to run in the same order on
  // each render.
  if (event.tryAgain) {
    return (
      <View style={[page.screen, page.column]}>
        <NotLoaded message={kindraEventTexts('notLoaded')} onTryAgain={event.tryAgain} />
      </View>
    );
  }
  return (
    <ScrollView
      style={page.screen}
      contentContainerStyle={[page.column, { paddingBottom: bottom }]}
      showsVerticalScrollIndicator={false}
      testID="kindra-event-info"
    >
      <AffectedCircuits
        isLoading={isLoading}
        isRecapScreen={isRecap}
        limitedCircuits={getLimitedCircuits(circuits)}
        poweredUpCircuits={getPoweredUpCircuits(othersByPower)}
      />
      <SectionSeparator />
      <EventDetails
        isLoading={isLoading}
        ongoingEventDetails={{ breakerFeeding, numberOfDipoles }}
        recapEventDetails={
          statistics && {
            managedBreakersCount: managedIds.length,
            eventDuration: obtainKizEventDuration(statistics.durationMsec),
          }
        }
      />
      <SectionSeparator />
      {isRecap && !isLoading && <RecapLinkToSettings />}
      <ManagedAppliances
        isLoading={isLoading}
        isRecapScreen={isRecap}
        managedAppliancesList={getManagedCircuitsList(circuits)}
        panelId={panelId}
      />
    </ScrollView>
  );
}
