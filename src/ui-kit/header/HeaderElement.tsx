/*
 * Makes the pressable icon or underlined text for either side of a header.
 */
import { Icon, type IconName } from '../icons';
import { Text, Touchable } from '../primitives';
import { ELEMENT_SIZE, hitSlop } from './constants';

export type HeaderElementProps = {
  type?: 'icon' | 'text';
  onPress?: () => void;
  icon?: IconName;
  text?: string;
  testID?: string;
};

/**
 * Spoken labels for icons, used only when no `text` is given. An icon not listed here needs `text`
 * to have a label.
 */
const spokenNames: Partial<Record<IconName, string>> = {
  arrowBack: 'Back',
  close: 'Close',
  more: 'More',
  settings: 'Settings',
};

/**
 * An icon is drawn only if `type` is 'icon' and `icon` is set; otherwise the text is.
 */
export const HeaderElement = ({ type, onPress, icon, text, testID }: HeaderElementProps) => (
  <Touchable
    dims
    testID={testID}
    onPress={onPress}
    hitSlop={hitSlop}
    accessibilityLabel={text ?? (icon && spokenNames[icon])}
  >
    {type === 'icon' && icon ? (
      <Icon name={icon} size={ELEMENT_SIZE} color="primaryText" testID={`header-${icon}-icon`} />
    ) : (
      <Text variant="button" textDecorationLine="underline" color="primaryText">
        {text}
      </Text>
    )}
  </Touchable>
);
