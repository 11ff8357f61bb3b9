import { Icon, type IconName } from '../icons';
import { Touchable } from '../primitives';
import { ICON_SIZE } from './constants';

type Props = {
  icon: IconName;
  label: string;
  testID: string;
  onPress: () => void;
  /** False for a button that goes when the field loses the focus. */
  focusable?: boolean;
};

// In a browser, a press would take the focus from the field before it counts as a press.
const keepFocusInField = {
  onMouseDown: (event: { preventDefault: () => void }) => event.preventDefault(),
};

export const FieldButton = ({ icon, label, testID, onPress, focusable }: Props) => (
  <Touchable
    dims
    focusable={focusable}
    onPress={onPress}
    accessibilityLabel={label}
    hitSlop={8}
    {...keepFocusInField}
  >
    <Icon name={icon} size={ICON_SIZE} color="neutral.900" testID={testID} />
  </Touchable>
);
