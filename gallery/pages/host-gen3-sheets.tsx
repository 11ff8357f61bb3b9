/*
 * Offers a row of buttons that open sheets inside a SheetHost. Where a sheet depends on shared
 * state, a helper writes the panel, breaker or homes into appState, and traits where needed,
 * before it calls openSheet. The others take what they need as arguments. The user's email is set
 * up once, as a query default, when the module loads.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { appState } from '@/gen3/state/appState';
import { BreakerType } from '@/gen3/state/breakerType';
import { getUserEmailQueryOptions } from '@/gen3/state/graphql/user';
import { putTrait } from '@/gen3/state/traits/testing';
import {
  CircuitTrait_CircuitType as CircuitType,
  CircuitTrait_HomeLocation as HomeLocation,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { PanelTrait } from '@/messages/io/wexo/traits/panel/panel';
import { SiteTrait } from '@/messages/io/wexo/traits/site/site';
import { SheetHost } from '@/root/hosts/SheetHost';
import { queryClient } from '@/shell/queryClient';
import { openSheet } from '@/shell/sheets';
import { Box, Button } from '@/ui-kit';

/**
 * Serves both as the current user's address and as the one named in the member sheets.
 */
const email = 'robin@example.com';
const ignore = () => {};

// Runs before the page renders, so a query for the user's email starts with this data instead of
// an empty loading state.
queryClient.setQueryDefaults(getUserEmailQueryOptions.queryKey, {
  initialData: { currentUser: { email } },
});

/**
 * The trait goes in first because its metadata is part of the panel's entry. The id 'panel' has to
 * be the same in putTrait, panelResourceId, the panels map and the EditPanelName arguments.
 */
function withPanel(open: () => void) {
  const { traitMetadata } = putTrait('panel', PanelTrait, { name: 'Main panel' });
  const panelTraitInfo = { traitMetadata, traitInstanceId: { id: 1 } };
  appState.getState().panelState.setPanelState({
    panelResourceId: 'panel',
    panels: { panel: { panelName: 'Main panel', serialNumber: 'WX-2214', panelTraitInfo } },
  });
  open();
}

/**
 * The caller pairs the type with a fitting number of names, such as two for OnePTandem and three
 * for TwoPTandemQuad; apart from its name, each circuit gets the same details.
 */
function renameCircuits(breakerType: BreakerType, names: string[]) {
  const { setBreakerTabNumber, setBreakerDetailsData } = appState.getState().breakerDetailsState;
  setBreakerTabNumber(7);
  setBreakerDetailsData({
    breakerType,
    circuitBreakerTraitInfo: {},
    circuitsData: names.map((name) => ({
      name,
      circuitType: CircuitType.LIGHTS,
      homeLocations: [HomeLocation.KITCHEN, HomeLocation.GARAGE],
      applianceTypes: [],
    })),
  });
  openSheet('EditCircuitName');
}

function chooseHome() {
  const homes = ['Maple Street', 'Lake house', 'Studio'];
  // A home's name is also its resource id, so the names must be unique. The traits are in place
  // before the ids are made known, so a reader of the ids can find each home's details.
  for (const name of homes) {
    const addressLines = ['14 Maple Street', 'Unit 2'];
    putTrait(name, SiteTrait, { name, postalAddress: { addressLines } });
  }
  appState.getState().siteState.setKnownSitesIds(homes);
  openSheet('HomeSelector');
}

const openings = {
  'Panel menu': () => withPanel(() => openSheet('EditPanel')),
  'Breaker map': () => withPanel(() => openSheet('SendBreakerMap')),
  'Breaker map sent': () => openSheet('BreakerMapSent'),
  'Panel name': () => withPanel(() => openSheet('EditPanelName', { panelResourceId: 'panel' })),
  'One circuit': () => renameCircuits(BreakerType.OnePStandard, ['Kitchen']),
  'Two circuits': () => renameCircuits(BreakerType.OnePTandem, ['Kitchen', 'Pantry']),
  'Three circuits': () => renameCircuits(BreakerType.TwoPTandemQuad, ['Hall', 'Oven', 'Porch']),
  Safety: () => openSheet('BreakerSafetyWall', { onSheetClosed: ignore }),
  'Paused breaker': () => openSheet('TurnOnKindraBreakerWarning', { onTurnOnAnyway: ignore }),
  'Invalid order': () => openSheet('KindraPrioritiesWarnings', { warningType: 'airHandler' }),
  'Unsaved order': () =>
    openSheet('ContinueWithoutSaveWarning', { continueWithoutSaveAction: ignore }),
  'Five critical': () => openSheet('CriticalBreakerMaxWarning'),
  // Answers that the member is new whatever is asked, so the duplicate check finds nothing; the
  // sheet for an existing member has its own button.
  Invite: () => openSheet('AddHomeMember', { checkIfHomeMemberAlreadyExists: () => false }),
  'Invite sent': () => openSheet('HomeMemberInviteSent', { email }),
  'Member already': () => openSheet('HomeMemberAlreadyExist', { email }),
  Homes: chooseHome,
};

/** No service answers here, so every request ends in its error sheet. */
export default function Gen3SheetsPage() {
  return (
    <QueryClientProvider client={queryClient}>
      <Box height={844}>
        <SheetHost>
          <Box padding={22} gap={12} flexDirection="row" flexWrap="wrap">
            {Object.entries(openings).map(([label, open]) => (
              <Button
                key={label}
                variant="secondary"
                size="small"
                paddingHorizontal={16}
                label={label}
                onPress={open}
              />
            ))}
          </Box>
        </SheetHost>
      </Box>
    </QueryClientProvider>
  );
}
