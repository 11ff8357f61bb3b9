/*
 * Advertises a kind of device with a title and subtitle looked up by item type.
 */
import { useTranslation } from '@/texts/gen3';
import { Text } from '@/ui-kit';
import type { CarouselItemType } from '../carouselItems';
import { Lines } from './Lines';

export function DeviceUpgradeDescription({ itemType }: { itemType: CarouselItemType }) {
  const { t } = useTranslation();
  // This also narrows the type, so the text keys below are built only for drives, batteries and
  // solar.
  if (itemType === 'panel') return null;
  return (
    <Lines>
      <Text variant="header5" fontWeight="500" color="neutral.000">
        {t(`deviceList.carouselItem.upgradeDescription.${itemType}.title`)}
      </Text>
      <Text variant="primaryContentText" color="neutral.600">
        {t(`deviceList.carouselItem.upgradeDescription.${itemType}.subtitle`)}
      </Text>
    </Lines>
  );
}
