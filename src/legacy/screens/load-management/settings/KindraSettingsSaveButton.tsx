/*
 * Shows the save button in a footer, or a loading indicator in its place while a save runs.
 * Whether it appears at all is up to the caller.
 */
import { StyleSheet, View } from 'react-native';
import { ButtonFlat } from '@/legacy/components/ButtonFlat';
import { Footer } from '@/legacy/components/Footer';
import { PaletteTavelin } from '@/legacy/components/theme';
import { i18n } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { SIDE_MARGIN } from './constants';

interface SaveButtonProps {
  isSaving: boolean;
  /**
   * Called without arguments. The press event is held back because the settings screen passes its
   * `save`, which can take a completion callback as its first argument.
   */
  saveCallback: () => void;
}

/** Floats over the list. */
export const KindraSettingsSaveButton = ({ isSaving, saveCallback }: SaveButtonProps) => (
  <Footer margin={SIDE_MARGIN}>
    <View style={styles.button}>
      {isSaving ? (
        <LoadingIndicator size={24} thickness={2} testID="kindra-settings-saving-indicator" />
      ) : (
        <ButtonFlat
          text={i18n.t('screens.RoomsDashboard.saveChangesButton')}
          color={PaletteTavelin.green100}
          onPress={() => saveCallback()}
        />
      )}
    </View>
  </Footer>
);

/**
 * The fixed height keeps the footer steady when the indicator replaces the button.
 */
const styles = StyleSheet.create({
  button: { height: 48, borderRadius: 12, backgroundColor: PaletteTavelin.black200 },
});
