/*
 * Shows the networks that the panel sees and, once one needs a password, the field and button for
 * it. State and requests live in `useWifiConnections`: a press on a row goes to `press`, and as
 * long as the hook returns an `entry`, its `field`, `canSubmit` and `submit` drive the form. If
 * loading has failed, a message with a retry takes the place of the whole list.
 */
import { ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';
import Animated, { Easing, SlideInDown, SlideOutDown } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ButtonFlat } from '@/legacy/components/ButtonFlat';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { FormTextInput } from '@/legacy/components/FormTextInput';
import { Header } from '@/legacy/components/Header';
import { markCurrent } from '@/legacy/components/markCurrent';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useKeyboardAnimation } from '@/shell/hooks';
import { buildTranslate, i18n } from '@/texts/legacy';
import { PanelConnectionEvents, panelConnectionEventEmitter } from './panelConnectionEvents';
import { useWifiConnections } from './useWifiConnections';
import { WifiEntry } from './WifiEntry';

const translate = buildTranslate('screens.PanelConnection');

/**
 * Built once and shared, so the password field and the button slide in at the same pace.
 */
const slideIn = SlideInDown.duration(500).easing(Easing.ease);
const slideOut = SlideOutDown.duration(500).easing(Easing.ease);

interface WifiConnectionsListProps {
  panelId: string;
  /** Whether the screen is a step of the onboarding, and goes on once the panel has joined a network. */
  fromOnboarding?: boolean;
}

/** Moves the panel to another of the Wi-Fi networks that it sees. */
export function WifiConnectionsList({ panelId, fromOnboarding = false }: WifiConnectionsListProps) {
  // The bottom inset places both the button and the end of the list. With an inset of 34 the
  // button's lower edge is at 58 and its upper edge at 114, while the list keeps 138 free, so the
  // last row can scroll clear of it.
  const { top, bottom } = useSafeAreaInsets();
  const { networks, hasFailed, press, isSubmitting, entry } = useWifiConnections(
    panelId,
    fromOnboarding,
  );
  // This style goes on the outer view of the footer and the slide on the inner one, so that
  // following the keyboard and sliding in don't compete for the same view.
  const aboveKeyboard = useKeyboardAnimation();

  // The retry doesn't call the hook. `UPDATE` makes the surrounding screen check the panel again;
  // during that check it shows its loading view instead of this list, so the list mounts afresh if
  // the panel turns out to be connected, and gives way to the steps if it is offline.
  if (hasFailed) {
    return (
      <View style={styles.screen}>
        <NotLoaded
          message={i18n.t('screens.PanelConnections.notLoaded')}
          onTryAgain={() => panelConnectionEventEmitter.emit(PanelConnectionEvents.UPDATE)}
        />
      </View>
    );
  }
  // `networks` has three states: undefined shows one loading row, an empty list shows the text
  // that there are none, and otherwise there is a row for each network. The network in use is
  // disabled, so it can't be chosen again. Taps are handled while the keyboard is open; without
  // that setting the first tap on another network would merely close the keyboard.
  return (
    <View style={[styles.screen, fromOnboarding && { paddingTop: top }]}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.column, { paddingBottom: bottom + 104 }]}
      >
        {fromOnboarding ? (
          <Header title={translate('noConnection.headerTitle')} />
        ) : (
          <Text style={styles.instructions}>{translate('instructions')}</Text>
        )}
        <Text style={styles.caption}>{translate('wifiNetworks')}</Text>
        <View style={styles.card}>
          {networks?.map((network, index) => (
            <TouchableOpacity
              // Two networks may share a name.
              // biome-ignore lint/suspicious/noArrayIndexKey: the list is sorted by name.
              key={`${network.networkName} ${index}`}
              accessibilityRole="button"
              aria-label={network.networkName}
              {...markCurrent(network.connected)}
              disabled={network.connected}
              onPress={() => press(network)}
              testID={`wifi-network-${network.networkName}`}
            >
              <WifiEntry item={network} submitting={isSubmitting} />
            </TouchableOpacity>
          ))}
          {!networks && <WifiEntry />}
          {networks?.length === 0 && (
            <Text style={styles.none}>{translate('noAvailableNetworks')}</Text>
          )}
        </View>
        {entry && (
          <Animated.View entering={slideIn} exiting={slideOut} style={styles.entry}>
            <FormTextInput
              {...entry.field}
              isPassword
              labelAboveContent={translate('networkPassword')}
              autoComplete="off"
              textContentType="oneTimeCode"
              returnKeyType="send"
              submitBehavior="blurAndSubmit"
              testID="wifi-password-input"
            />
          </Animated.View>
        )}
      </ScrollView>
      {entry && (
        <Animated.View style={[styles.footer, { bottom: bottom + 24 }, aboveKeyboard]}>
          <Animated.View entering={fromOnboarding ? undefined : slideIn}>
            <ButtonFlat
              text={translate('submitButton')}
              color={PaletteTavelin.green100}
              disabled={!entry.canSubmit}
              onPress={entry.submit}
              customStyle={styles.button}
              textStyle={styles.buttonText}
              testID="wifi-connect-button"
            />
          </Animated.View>
        </Animated.View>
      )}
    </View>
  );
}

/**
 * The footer is positioned absolutely and takes no room in the layout, so a change to the button's
 * height or to the footer's offset also needs a change to the bottom padding of the scroll
 * content. `zIndex` on the card matters for the exit animation, when the field passes the list.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  column: { paddingHorizontal: 24 },
  instructions: { ...TextStyles.paragraph, marginTop: 16, color: PaletteTavelin.gray600 },
  caption: { ...TextStyles.label, marginTop: 24, marginBottom: 8, color: PaletteTavelin.white100 },
  card: {
    // The password's field slides away behind the list.
    zIndex: 1,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: PaletteTavelin.black500,
  },
  none: {
    ...TextStyles.bodyLarge,
    paddingVertical: 10,
    color: PaletteTavelin.gray600,
    lineHeight: 20,
  },
  entry: { minHeight: 140, marginTop: 24 },
  footer: { position: 'absolute', left: 24, right: 24 },
  button: { height: 56 },
  buttonText: TextStyles.labelLarge,
});
