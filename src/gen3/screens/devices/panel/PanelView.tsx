/*
 * Puts the panel's screen together: a header with back and edit buttons, the notice about a lost
 * connection, and the map of breakers or a placeholder. The current panel in the app state decides
 * what is shown.
 */
import { PanelOffline } from '@/gen3/components/PanelOffline';
import { useAppState } from '@/gen3/state/appState';
import { panelIdSelector, panelNameSelector } from '@/gen3/state/selectors';
import { useLossToTell } from '@/gen3/state/useConnectionLoss';
import { NavigationService } from '@/shell/services/navigation';
import { openSheet } from '@/shell/sheets';
import { HeaderElement } from '@/ui-kit';
import { ScreenContainer } from '@/ui-kit/containers';
import { PanelBreakerList } from './PanelBreakerList';
import { PanelViewHeader } from './PanelViewHeader';
import { PanelViewSkeleton } from './PanelViewSkeleton';

/** The current panel, with every breaker in the place that it has behind the door. */
export function PanelView() {
  const { panelName } = useAppState(panelNameSelector);
  const panelResourceId = useAppState(panelIdSelector);
  const isLost = useLossToTell(panelResourceId) !== undefined;
  // Both name and id are needed; an empty name counts as not known yet.
  const isKnown = panelName && panelResourceId;
  // A known panel keeps its map even when the connection is lost. An unknown one shows the
  // placeholder while it may still load, but not once a loss is reported, when the notice stands
  // alone.
  return (
    <ScreenContainer testID="panel-view">
      <PanelViewHeader
        title={panelName}
        leftElement={
          <HeaderElement
            testID="panel-view-header-back-button"
            type="icon"
            icon="arrowBack"
            onPress={() => NavigationService.goBack()}
          />
        }
        rightElement={
          <HeaderElement
            testID="panel-view-header-more-button"
            type="icon"
            icon="more"
            onPress={() => openSheet('EditPanel')}
          />
        }
      />
      <PanelOffline panelId={panelResourceId} />
      {isKnown ? <PanelBreakerList /> : !isLost && <PanelViewSkeleton />}
    </ScreenContainer>
  );
}
