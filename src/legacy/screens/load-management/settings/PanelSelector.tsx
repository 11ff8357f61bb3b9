/*
 * Shows the current panel's name and lets the homeowner pick another. The choice goes to
 * `onSwitch` directly when nothing is unsaved, and through a confirmation otherwise. The component
 * keeps no selection itself, so the name changes only when the parent passes a new `panelId`.
 */
import { StyleSheet, View } from 'react-native';
import {
  ModalSelector,
  type ModalSelectorItem,
} from '@/legacy/components/modal-selector/ModalSelector';
import { ModalHandler } from '@/shell/modals';
import { useAppSelector } from '@/store/hooks';
import { multiPanelsSelector, panelNameSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import {
  PANEL_SELECTOR_HEIGHT,
  SIDE_MARGIN,
  UNSAVED_CHANGES_ON_SWITCH_PANEL_TIMEOUT_MS,
} from './constants';
import { showUnsavedChangesModalOnSwitchPanel } from './modals';
import { getPanelsDataForModalSelector } from './priorities';

interface PanelSelectorProps {
  panelId: string;
  hasChanges: boolean;
  onSwitch: (panelId: string) => void;
}

export function PanelSelector({ panelId, hasChanges, onSwitch }: PanelSelectorProps) {
  const name = useAppSelector(panelNameSelector(panelId));
  const panels = useAppSelector(multiPanelsSelector);

  function choose({ value }: ModalSelectorItem) {
    // Picking the current panel again must not raise the unsaved changes alert or load the panel
    // anew.
    if (value === panelId) return;
    ModalHandler.close();
    if (!hasChanges) return onSwitch(value);
    // The selector is closed above, but the alert has to wait for it. `value` is captured here, so
    // the confirmation switches to the panel that was tapped.
    setTimeout(
      () => showUnsavedChangesModalOnSwitchPanel(() => onSwitch(value)),
      UNSAVED_CHANGES_ON_SWITCH_PANEL_TIMEOUT_MS,
    );
  }

  return (
    <View style={styles.block}>
      <ModalSelector
        title={i18n.t('screens.PanelsScreen.dropdown.title')}
        value={name ?? ''}
        data={getPanelsDataForModalSelector(panels)}
        onPressItem={choose}
        testID="kindra-settings-panel-name"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { height: PANEL_SELECTOR_HEIGHT, justifyContent: 'center', marginHorizontal: SIDE_MARGIN },
});
