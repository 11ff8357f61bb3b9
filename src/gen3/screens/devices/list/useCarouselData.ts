/*
 * Joins the current site's devices with their live pictures into the list of carousel pages. The
 * app state supplies the site, the trait store the pictures.
 */
import { useAppState } from '@/gen3/state/appState';
import { currentSiteResourceSelector } from '@/gen3/state/selectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { mergeSelectors } from '@/trait-client/gen3';
import { type CarouselItemData, getCarouselItems } from './carouselItems';
import {
  backupSystemImageAssetsSelector,
  driveImageAssetsSelector,
  solarSystemImageAssetSelector,
} from './pictureSelectors';

export function useCarouselData(): CarouselItemData[] {
  const { currentSiteId, currentSiteResource: site } = useAppState(currentSiteResourceSelector);
  const siteId = currentSiteId ?? '';
  // Merged into one selector for a single subscription; readings that leave the three results
  // unchanged don't give a new list.
  const pictures = useTraitData(
    mergeSelectors({
      drives: driveImageAssetsSelector(site),
      batteries: backupSystemImageAssetsSelector(site, siteId),
      solar: solarSystemImageAssetSelector(siteId),
    }),
  );
  return getCarouselItems(siteId, site, pictures);
}
