/*
 * Draws one row of a settings list: an optional icon and a text at the left, and an icon at the
 * right that tells what a press leads to. The colours come from the theme and the action from
 * `onPress`; the row itself navigates nowhere.
 */
import { ICONS, Icon, type IconName } from '../icons';
import { Box, Text, Touchable } from '../primitives';
import { useTheme } from '../theme';
import {
  DEFAULT_SETTINGS_SECTION_ITEM_ICON_SIZE as ICON_SIZE,
  SETTINGS_SECTION_ITEM_GAP,
  SETTINGS_SECTION_ITEM_TEXT_NUMBER_OF_LINES,
} from './constants';

export type SettingsSectionItemProps = {
  /**
   * Also the stem for the parts: "about" gives "about-text", "about-right-icon" and, if there is a
   * left icon, "about-left-icon".
   */
  testID?: string;
  text?: string;
  onPress?: () => void;
  /**
   * Without a name no space is kept for the icon, and the text starts at the left edge.
   */
  leftIconName?: IconName;
  /**
   * Changes the right icon and the role told to screen readers, not what a press does.
   */
  variant?: 'navigation' | 'link';
};

/**
 * The left icon and the text share an inner box that can shrink, as can the text in it, so a long
 * text gives way instead of pushing the right icon out of the row.
 */
export const SettingsSectionItem = ({
  testID,
  text,
  onPress,
  leftIconName,
  variant = 'navigation',
}: SettingsSectionItemProps) => {
  const { leftIconColor, textColor, rightIconColor } =
    useTheme().components.settingsSectionItemProperties;
  // One flag sets both the role and the icon, so that what is seen and what is read aloud agree.
  const isLink = variant === 'link';
  return (
    <Touchable
      testID={testID}
      onPress={onPress}
      dims
      hitSlop={10}
      accessibilityRole={isLink ? 'link' : 'button'}
    >
      <Box
        width="100%"
        flexDirection="row"
        alignItems="center"
        justifyContent="space-between"
        gap={SETTINGS_SECTION_ITEM_GAP}
      >
        <Box flexDirection="row" alignItems="center" flexShrink={1} gap={SETTINGS_SECTION_ITEM_GAP}>
          {leftIconName && (
            <Icon
              name={leftIconName}
              size={ICON_SIZE}
              color={leftIconColor}
              testID={`${testID}-left-icon`}
            />
          )}
          <Text
            flexShrink={1}
            variant="primaryContentText"
            color={textColor}
            numberOfLines={SETTINGS_SECTION_ITEM_TEXT_NUMBER_OF_LINES}
            testID={`${testID}-text`}
          >
            {text}
          </Text>
        </Box>
        <Icon
          name={isLink ? ICONS.LINK_OUT : ICONS.ARROW_FORWARD}
          size={ICON_SIZE}
          color={rightIconColor}
          testID={`${testID}-right-icon`}
        />
      </Box>
    </Touchable>
  );
};
