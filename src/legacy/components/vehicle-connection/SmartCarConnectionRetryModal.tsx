/*
 * Opens a modal with a title, an optional subtitle and two buttons, one to try again and one to
 * dismiss. The opener passes texts and callbacks through to the component, which fills in default
 * button texts where the caller gives none. Both buttons close the modal before they run their
 * callback, and both are disabled while a vehicle is being disconnected.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/legacy/components/Text';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { ModalHandler } from '@/shell/modals';
import { useAppSelector } from '@/store/hooks';
import { loadingSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';

export const connectionRetryModalStrings = buildTranslate(
  'screens.WexoDrive2_3_X.DriveScreen.SmartCar.connectionRetryModal',
);

/**
 * Only the title and the retry callback are required. Without `onPressDismissButton` the second
 * button just closes the modal, and an empty subtitle leaves no gap because its text isn't
 * rendered.
 */
interface RetryModalProps {
  title: string;
  subtitle?: string;
  onPressRetryButton: () => void;
  onPressRetryText?: string;
  onPressDismissButton?: () => void;
  onPressDismissText?: string;
}

export const openSmartCarConnectionRetryModal = (props: RetryModalProps): void =>
  ModalHandler.open(() => <SmartCarConnectionRetryModal {...props} />, { name: props.title });

/** Asks whether to try again to connect or disconnect the vehicle. */
function SmartCarConnectionRetryModal({
  title,
  subtitle,
  onPressRetryButton,
  onPressRetryText = connectionRetryModalStrings('mainButton'),
  onPressDismissButton,
  onPressDismissText = connectionRetryModalStrings('secondaryButton'),
}: RetryModalProps) {
  const { bottom } = useSafeAreaInsets();
  // Read from the store and not passed as a prop, so the buttons follow the request even when it
  // starts or ends while the modal is open.
  const isDisconnecting = useAppSelector(loadingSelector('disconnectingSmartCar'));
  // The order matters: a callback may itself lead to a new modal, as a repeated disconnection does
  // when it fails again, and closing afterwards could take away that one instead of this.
  const closeAnd = (act?: () => void) => () => {
    ModalHandler.close();
    act?.();
  };
  return (
    <View style={[styles.modal, { paddingBottom: bottom + 16 }]}>
      <View style={styles.texts}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {!!subtitle && <Text style={styles.subtitle}>{subtitle}</Text>}
      </View>
      <WideButton
        text={onPressRetryText}
        disabled={isDisconnecting}
        onPress={closeAnd(onPressRetryButton)}
        containerStyle={styles.mainButton}
        textStyle={TextStyles.labelLarge}
      />
      <TextOnlyButton
        text={onPressDismissText}
        textColor={PaletteTavelin.gray600}
        disabled={isDisconnecting}
        onPress={closeAnd(onPressDismissButton)}
        textStyle={styles.secondText}
        style={styles.secondButton}
      />
    </View>
  );
}

/**
 * Each text style is spread first, so the keys after it win. `titleStrong` has no line height of
 * its own, so the title sets 26 for its font size of 20.
 */
const styles = StyleSheet.create({
  modal: { paddingTop: 48, paddingHorizontal: 20 },
  texts: { rowGap: 12, marginBottom: 40, paddingHorizontal: 20 },
  title: {
    ...TextStyles.titleStrong,
    lineHeight: 26,
    color: PaletteTavelin.white100,
    textAlign: 'center',
  },
  subtitle: { ...TextStyles.paragraph, color: PaletteTavelin.gray600, textAlign: 'center' },
  mainButton: { height: 56 },
  secondText: { textAlign: 'center' },
  secondButton: { alignItems: 'center', marginTop: 8 },
});
