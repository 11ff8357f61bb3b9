/*
 * Draws a device's picture and, if the asset has an icon, a badge over its centre, both sized by
 * the same `scale`.
 */
import { Box, Icon } from '@/ui-kit';
import type { CarouselImageAsset } from './imageAssets';

/** A device's picture, with its state on a round badge. */
export function CarouselImage({ asset, scale }: { asset: CarouselImageAsset; scale: number }) {
  const { src: Picture, name, imageIcon, imageIconBackgroundColor = 'neutral.400' } = asset;
  // At full scale the badge measures 48 + 2 × 6 = 60, so a radius of 30 makes it a circle; smaller
  // badges stay round too.
  return (
    <Box alignItems="center" justifyContent="center" pointerEvents="none">
      <Picture scale={scale} testID={`picture-${name}`} />
      {imageIcon && (
        <Box
          position="absolute"
          padding={6 * scale}
          borderRadius={30}
          backgroundColor={imageIconBackgroundColor}
        >
          <Icon
            name={imageIcon}
            size={48 * scale}
            color="neutral.000"
            testID={`badge-${imageIcon}`}
          />
        </Box>
      )}
    </Box>
  );
}
