import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ButtonFlat } from '@/legacy/components/ButtonFlat';
import { PaletteTavelin } from '@/legacy/components/theme';
import { i18n } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { SIDE_MARGIN } from './constants';

interface SaveButtonProps {
  isSaving: boolean;
  saveCallback: () => void;
}

/** Floats over the list. */
export function KindraSettingsSaveButton({ isSaving, saveCallback }: SaveButtonProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.place, { bottom: Math.max(bottom, 24) }]}>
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
  );
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: SIDE_MARGIN,
    right: SIDE_MARGIN,
    height: 48,
    borderRadius: 12,
    backgroundColor: PaletteTavelin.black200,
    boxShadow: `0 0 24px 12px ${PaletteTavelin.black1000}`,
  },
});
