/*
 * Shows whether the account is linked and offers the opposite action. The link state comes from
 * the store, filled by the query that `useAlexaQuery` sends on mount, while `useAlexaLinking` runs
 * both actions and receives the browser's operations and `load`. Until a state is known the footer
 * shows a loading indicator; a failure replaces the whole screen only if nothing usable is known.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getAlexaStatus } from '@/legacy/api/operations/getAlexaStatus';
import { ButtonFlat } from '@/legacy/components/ButtonFlat';
import { CustomIcon, SettingsIconKey } from '@/legacy/components/CustomIcon';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { EmbeddedBrowser, useEmbeddedBrowser } from '@/legacy/components/EmbeddedBrowser';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { alexaEnabledSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { AlexaBrowserHeader } from './AlexaBrowserHeader';
import { openAlexaLink } from './alexaLinks';
import { SpeechBubble } from './SpeechBubble';
import { useAlexaLinking } from './useAlexaLinking';

const alexaScreenTexts = buildTranslate('screens.AlexaIntegration');
/**
 * The footer has this height too, so the layout stays still when the 32 high indicator takes the
 * button's place.
 */
const BUTTON_HEIGHT = 56;
const largeButton = { customStyle: { height: BUTTON_HEIGHT }, textStyle: TextStyles.labelLarge };

/** Links the account with Alexa, and takes the link away again. */
export function AlexaIntegration() {
  // Added to the footer's margin of 32: an inset of 34 gives 66.
  const { bottom } = useSafeAreaInsets();
  const alexaEnabled = useAppSelector(alexaEnabledSelector);
  const { hasFailed, load } = useAlexaQuery();
  const [browser, browserOperations] = useEmbeddedBrowser();
  // `canLink` holds back the connect button alone; disconnecting stays possible without it.
  // `cancel` is run by the browser's close button.
  const { isBusy, canLink, link, unlink, cancel } = useAlexaLinking(browserOperations, load);

  // Linking needs the addresses that the service sends, unlinking doesn't.
  const isKnown = alexaEnabled || (alexaEnabled !== undefined && canLink);
  // A linked account counts as known by itself, an unlinked one only with `canLink`, and an
  // undefined state never does. So a failed reload leaves a linked account's screen as it is,
  // while "not linked" without addresses leads to the retry. The return comes after all hooks,
  // which keeps their order the same in every drawing.
  if (hasFailed && !isKnown) {
    return (
      <View style={styles.screen}>
        <NotLoaded message={alexaScreenTexts('notLoaded')} onTryAgain={load} />
      </View>
    );
  }
  // The order of the footer's cases matters: undefined must be caught before the test for a linked
  // account, or an unknown state would be offered as "not linked". The browser stands outside the
  // scroll view and is mounted in all of these cases, so its ref is there before a link is
  // started.
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={styles.column}>
        <Text style={styles.title}>
          {alexaScreenTexts('title')}{' '}
          <Text role="link" onPress={openAlexaLink} style={[styles.title, styles.link]}>
            {alexaScreenTexts('hyperlinkText')}
          </Text>
        </Text>
        <CustomIcon
          iconKey={alexaEnabled ? SettingsIconKey.ALEXA_UNPAIR : SettingsIconKey.ALEXA_PAIR}
          size={240}
          style={styles.picture}
        />
        <SpeechBubble text={alexaScreenTexts('speechBubble1')} />
        <SpeechBubble text={alexaScreenTexts('speechBubble2')} right />
        <SpeechBubble text={alexaScreenTexts('speechBubble3')} />
      </ScrollView>

      <View style={[styles.footer, { marginBottom: bottom + 32 }]}>
        {isBusy || alexaEnabled === undefined ? (
          <LoadingIndicator size={32} testID="alexa-loading-indicator" />
        ) : alexaEnabled ? (
          <ButtonFlat
            text={alexaScreenTexts('submitButton.connected')}
            color={PaletteTavelin.red100}
            onPress={unlink}
            {...largeButton}
          />
        ) : (
          <ButtonFlat
            text={alexaScreenTexts('submitButton.disconnected')}
            color={PaletteTavelin.green100}
            disabled={!canLink}
            onPress={link}
            {...largeButton}
          />
        )}
      </View>

      <EmbeddedBrowser
        ref={browser}
        name={alexaScreenTexts('submitButton.disconnected')}
        header={({ close }) => <AlexaBrowserHeader close={close} />}
        closeBrowserOnCaptureRedirection={false}
        closeButtonCallback={cancel}
        contentStyle={styles.browser}
        testID="alexa-browser"
      />
    </View>
  );
}

/**
 * Loads the link's state when the screen opens. No alert tells of a failure: the screen says so
 * itself, unless it knows an older state.
 */
function useAlexaQuery() {
  const dispatch = useAppDispatch();
  const [hasFailed, setFailed] = useState(false);
  const load = () => {
    // Clearing the failure first swaps the retry view for the loading indicator, and lets a second
    // failure show again.
    setFailed(false);
    dispatch(getAlexaStatus({ onError: () => setFailed(true), alerts: 'never' }));
  };
  // `load` is a new function in each drawing. As a dependency of the effect it would send the
  // query after every one of them; the effect event lets the list stay empty.
  const loadAtFirst = useEffectEvent(load);
  useEffect(() => loadAtFirst(), []);
  return { hasFailed, load };
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  column: { gap: 12, paddingVertical: 16, paddingHorizontal: 24 },
  title: { ...TextStyles.paragraphLarge, textAlign: 'center', color: PaletteTavelin.gray600 },
  link: { color: PaletteTavelin.white100, textDecorationLine: 'underline' },
  picture: { alignSelf: 'center', marginVertical: 12 },
  footer: {
    height: BUTTON_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: 24,
    marginTop: 12,
  },
  browser: {
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: PaletteTavelin.white100,
  },
});
