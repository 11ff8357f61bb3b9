/*
 * Lists the user's homes and makes the pressed one current. The site ids select the trait data,
 * buildHomeCardDataItems turns that into ordered items, and HomeDetailsCard draws them. Without a
 * current site the list stays empty and an error is logged.
 */
import { useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { useAppState } from '@/gen3/state/appState';
import { setSiteResourcesSelector, siteIdsSelector } from '@/gen3/state/selectors';
import { siteTraitInstancesSelectors } from '@/gen3/state/traits/siteSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { closeSheet, SheetSnapPoints, snapTo } from '@/shell/sheets';
import { useSheetScrolling } from '@/shell/sheets/useSheetScrolling';
import { Box } from '@/ui-kit';
import { SheetContainer } from '@/ui-kit/containers';
import { HomeDetailsCard } from './HomeDetailsCard';
import { buildHomeCardDataItems } from './homeCards';

/** How many homes fit into the sheet's smallest size. */
const HOME_CARDS_COUNT_LARGE = 3;

export function HomeSelector() {
  const { currentSiteId, setCurrentSiteId } = useAppState(setSiteResourcesSelector);
  const siteIds = useAppState(siteIdsSelector);
  const sites = useTraitData(siteTraitInstancesSelectors(siteIds));
  const homes = currentSiteId ? buildHomeCardDataItems(currentSiteId, sites) : [];
  const scrolling = useSheetScrolling();

  // The size is fixed at the first render, so homes that arrive or vanish later don't resize the
  // open sheet. Three homes give SMALL, four give MEDIUM.
  const [size] = useState(
    homes.length > HOME_CARDS_COUNT_LARGE ? SheetSnapPoints.MEDIUM : SheetSnapPoints.SMALL,
  );
  useEffect(() => snapTo(size), [size]);
  // Logging in an effect ties the message to a change of the id instead of repeating it on every
  // render.
  useEffect(() => {
    if (!currentSiteId) console.error('CurrentSiteId is not present');
  }, [currentSiteId]);

  return (
    <SheetContainer testID="home-selector-sheet">
      <ScrollView {...scrolling}>
        <Box padding={20} paddingTop={28} gap={12}>
          {homes.map(({ siteId, homeName, address, isActive }, place) => (
            <HomeDetailsCard
              key={siteId}
              testID={`home-details-card-${place}`}
              title={homeName}
              subtitle={address}
              isActive={isActive}
              onPress={() => {
                // Pressing the home that is already current takes the same path: the id is set
                // again and the sheet closes.
                setCurrentSiteId(siteId);
                closeSheet();
              }}
            />
          ))}
        </Box>
      </ScrollView>
    </SheetContainer>
  );
}
