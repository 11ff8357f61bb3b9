/*
 * Shows the heading of one carousel page and picks the source of its text by item type. The solar
 * title is built from the site's inverters, a panel's or battery's from trait data, and a
 * charger's is the title passed in. Whatever text comes out goes through `Title`, which chooses
 * the type size.
 */
import { useWindowDimensions } from 'react-native';
import { useAppState } from '@/gen3/state/appState';
import { getSolarSystemsTitle, translateBatteryTitle } from '@/gen3/state/deviceTitles';
import { currentSiteIdSelector } from '@/gen3/state/selectors';
import {
  backupSystemNameSelector,
  panelInstanceSelector,
  solarInverterTraitInstancesSelector,
} from '@/gen3/state/traits/deviceSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { Text } from '@/ui-kit';
import type { CarouselItemData } from './carouselItems';

/** The titles that fit on one line in large type. A browser doesn't shrink a longer title to fit. */
const LARGE_TYPE = { leastWidth: 375, mostLetters: 17 };

type Props = Pick<CarouselItemData, 'itemType' | 'title' | 'resourceId'>;

export function CarouselTitle({ itemType, title, resourceId }: Props) {
  // Solar goes ahead of the check for an id, so a page that advertises solar takes this path too.
  if (itemType === 'solar') return <SolarSystemTitle fallbackTitle={title} />;
  // Past this line `resourceId` is a string, as both components below require.
  if (resourceId === undefined || itemType === 'drive') return <Title>{title}</Title>;
  if (itemType === 'panel') return <PanelTitle resourceId={resourceId} />;
  return <BackupSystemTitle resourceId={resourceId} fallbackTitle={title} />;
}

function PanelTitle({ resourceId }: { resourceId: string }) {
  const name = useTraitData((data) => panelInstanceSelector(resourceId)(data)?.state.name);
  // A panel without a name gets no heading, since no fallback title is handed down to it.
  return name ? <Title>{name}</Title> : null;
}

function BackupSystemTitle({
  resourceId,
  fallbackTitle,
}: {
  resourceId: string;
  fallbackTitle: string;
}) {
  const names = useTraitData(backupSystemNameSelector([resourceId]));
  return <Title>{translateBatteryTitle(names[resourceId], fallbackTitle)}</Title>;
}

function SolarSystemTitle({ fallbackTitle }: { fallbackTitle: string }) {
  const inverters = useTraitData(
    solarInverterTraitInstancesSelector(useAppState(currentSiteIdSelector)),
  );
  return <Title>{getSolarSystemsTitle(inverters, fallbackTitle)}</Title>;
}

/** On one line, so that the pages beneath it keep their height from one to the next. */
function Title({ children }: { children: string }) {
  const { width } = useWindowDimensions();
  // Both limits count: 17 letters at a width of 375 get the larger type, while 18 letters or a
  // width of 374 get the smaller.
  const fits = width >= LARGE_TYPE.leastWidth && children.length <= LARGE_TYPE.mostLetters;
  return (
    <Text
      variant={fits ? 'header3' : 'header4'}
      color="primaryText"
      accessibilityRole="header"
      numberOfLines={1}
      adjustsFontSizeToFit
      testID="carousel-title"
    >
      {children}
    </Text>
  );
}
