import { Icon, type IconName } from '../icons';
import { Touchable } from '../primitives';
import { ICON_SIZE } from './constants';

type Props = {
  icon: IconName;
  label: string;
  testID: string;
  onPress: () => void;
  /** -1 for a button that goes when the field loses the focus. */
  tabIndex?: -1;
};

// In a browser, a press would take the focus from the field before it counts as a press.
const keepFocusInField = {
  onMouseDown: (event: { preventDefault: () => void }) => event.preventDefault(),
};

export const FieldButton = ({ icon, label, testID, onPress, tabIndex }: Props) => (
  <Touchable
    dims
    tabIndex={tabIndex}
    onPress={onPress}
    accessibilityLabel={label}
    hitSlop={8}
    {...keepFocusInField}
  >
    <Icon name={icon} size={ICON_SIZE} color="neutral.900" testID={testID} />
  </Touchable>
);
