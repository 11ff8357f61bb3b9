import { useState } from 'react';
import { interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { WEXO_SUPPORT_WEBSITE_URL } from '@/gen3/navigation/webAddresses';
import { openOutside } from '@/platform/openOutside';
import { useTranslation } from '@/texts/gen3';
import { AnimatedBox, Box, Button } from '@/ui-kit';
import { CarouselImage } from './CarouselImage';
import type { CarouselItemData } from './carouselItems';
import { DeviceDescription } from './overviews/DeviceDescription';
import { DeviceUpgradeDescription } from './overviews/DeviceUpgradeDescription';
import { PulseButton } from './PulseButton';

const OVERVIEW_HEIGHT = 243;
/** The picture overlaps the description, so that the device seems to stand on it. */
const IMAGE_BOTTOM_OVERLAP_MARGIN = -60;
/** How far the pulsing button, or the upgrade button in its place, lies above the picture's bottom. */
const PULSE_BOTTOM = 80;
/** The height that the pictures need at full size. On a shorter screen they all shrink alike. */
const FULL_ROOM = 450;

interface Props {
  item: CarouselItemData;
  index: number;
  width: number;
  scrollX: SharedValue<number>;
  scrolling: boolean;
  isActiveItem: boolean;
}

export function CarouselItem({ item, index, width, scrollX, scrolling, isActiveItem }: Props) {
  const { t } = useTranslation();
  const { itemType, asset, resourceId, onPress } = item;
  const [room, setRoom] = useState(FULL_ROOM);
  const scale = Math.min(room / FULL_ROOM, 1);

  // A neighbour's picture looks in from the edge, at half its size.
  const leaving = useAnimatedStyle(() => {
    const away = interpolate(scrollX.get() / width - index, [-1, 1], [-1, 1], 'clamp');
    return { transform: [{ translateX: (away * width) / 2 }, { scale: 1 - Math.abs(away) / 2 }] };
  });

  return (
    <Box flex={1} testID={`${itemType}-page`}>
      <Box
        flex={1}
        marginBottom={IMAGE_BOTTOM_OVERLAP_MARGIN}
        zIndex={1}
        pointerEvents="box-none"
        onLayout={({ nativeEvent: { layout } }) => layout.height && setRoom(layout.height)}
      >
        <AnimatedBox
          position="absolute"
          left={0}
          right={0}
          bottom={0}
          pointerEvents="box-none"
          style={leaving}
        >
          <CarouselImage asset={asset} scale={scale} />
          <Box position="absolute" bottom={PULSE_BOTTOM * scale} alignSelf="center">
            {isActiveItem &&
              !scrolling &&
              (resourceId === undefined ? (
                <UpgradeButton />
              ) : (
                // Until the home has reported its panels there is nothing to open.
                onPress && (
                  <PulseButton
                    name={t(`devices:carousel.open.${itemType}`)}
                    scale={scale}
                    onPress={onPress}
                  />
                )
              ))}
          </Box>
        </AnimatedBox>
      </Box>
      <Box
        minHeight={OVERVIEW_HEIGHT}
        paddingTop={12 - IMAGE_BOTTOM_OVERLAP_MARGIN}
        backgroundColor="neutral.950"
      >
        {resourceId === undefined ? (
          <DeviceUpgradeDescription itemType={itemType} />
        ) : (
          <DeviceDescription itemType={itemType} resourceId={resourceId} />
        )}
      </Box>
    </Box>
  );
}

function UpgradeButton() {
  const { t } = useTranslation();
  return (
    <Button
      variant="primary"
      flavor="emphasized"
      size="small"
      paddingHorizontal={24}
      label={t('deviceList.carouselItem.upgradeTagText')}
      onPress={() => openOutside(WEXO_SUPPORT_WEBSITE_URL)}
    />
  );
}
