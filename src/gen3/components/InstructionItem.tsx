/*
 * Lays out one step as a row: the number's icon on the left, and on the right the title with an
 * optional drawing and button below it. The drawing needs both `imageSrc` and `imageSize`, and the
 * button both a label that isn't empty and a handler; otherwise they are left out. The drawing
 * measures its column and scales itself down to fit.
 */
import { type ComponentType, useState } from 'react';
import { Box, Button, Icon, type IconName, Text } from '@/ui-kit';

type Size = { width: number; height: number };

type Props = {
  testID: string;
  title: string;
  numberIconName: IconName;
  /** A drawing, which is given its size. */
  imageSrc?: ComponentType<Size>;
  imageSize?: Size;
  buttonLabel?: string;
  onButtonPress?: () => void;
};

/** One numbered step of a guide. */
export const InstructionItem = ({
  testID,
  title,
  numberIconName,
  imageSrc: Picture,
  imageSize,
  buttonLabel,
  onButtonPress,
}: Props) => (
  <Box testID={testID} flexDirection="row" paddingHorizontal={22} gap={10}>
    <Icon testID="number-icon" name={numberIconName} color="neutral.150" size={24} />
    <Box flex={1} gap={20}>
      <Text testID={`${testID}-description-label`} variant="primaryContentText" color="neutral.350">
        {title}
      </Text>
      {Picture && imageSize && (
        <FittedPicture testID={`${testID}-action-image`} of={Picture} {...imageSize} />
      )}
      {!!buttonLabel && onButtonPress && (
        <Button
          testID={`${testID}-action-button`}
          variant="primary"
          size="small"
          paddingHorizontal={12}
          label={buttonLabel}
          onPress={onButtonPress}
        />
      )}
    </Box>
  </Box>
);

type PictureProps = Size & { testID: string; of: ComponentType<Size> };

/** On a narrow screen the drawing shrinks with its column. */
function FittedPicture({ testID, of: Picture, width, height }: PictureProps) {
  // Starts at the full width, so the scale is 1 until the first layout tells the real one.
  const [room, setRoom] = useState(width);
  // Capped at 1, so a wide column doesn't enlarge the drawing. A drawing of 297 by 180 in a column
  // of 240 gets a scale of about 0.81 and a height of about 145.
  const scale = Math.min(1, room / width);
  return (
    <Box testID={testID} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}>
      <Picture width={width * scale} height={height * scale} />
    </Box>
  );
}
