/*
 * Lays out one numbered step: a row with the badge and the title, then the subtitle below. If
 * `NumberedIcon` renders nothing, as for 10, the title moves to the start of the row.
 */
import { Box, Text } from '../primitives';
import { useTheme } from '../theme';
import { GAP, HEADER_GAP } from './constants';
import { NumberedIcon } from './NumberedIcon';

export type NumberedListItemProps = {
  testID?: string;
  number: number;
  itemTitle: string;
  /**
   * An empty string counts as none: no element is rendered, so no gap is left under the title.
   */
  itemSubtitle?: string;
};

export const NumberedListItem = ({
  testID,
  number,
  itemTitle,
  itemSubtitle,
}: NumberedListItemProps) => {
  const { textColor } = useTheme().components.numberedListItemProperties;
  return (
    <Box testID={testID} gap={GAP}>
      <Box flexDirection="row" maxWidth="100%" gap={HEADER_GAP}>
        <NumberedIcon number={number} testID={`${testID}-numbered-icon`} />
        <Text flexShrink={1} variant="header6" color={textColor} testID={`${testID}-header`}>
          {itemTitle}
        </Text>
      </Box>
      {itemSubtitle ? (
        <Text variant="primaryContentText" color={textColor} testID={`${testID}-content`}>
          {itemSubtitle}
        </Text>
      ) : null}
    </Box>
  );
};
