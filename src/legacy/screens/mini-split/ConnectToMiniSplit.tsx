/*
 * Shows the mini-split makers as cards and runs the chosen one's onPress. The route names the
 * circuit, the store supplies its panel and that panel's sign-in state, and getMiniSplitOptions
 * turns these into the two actions. Two flags replace the cards with a loading indicator: isBusy
 * while a chosen action runs, and isSigningIn from the opening of the browser.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useEmbeddedBrowser } from '@/legacy/components/EmbeddedBrowser';
import { ExitButton } from '@/legacy/components/ExitButton';
import { KumoCloudBrowser } from '@/legacy/components/mini-split/KumoCloudBrowser';
import { leaveConnectScreen } from '@/legacy/components/mini-split/miniSplitNavigation';
import { VelmarEventEmitter, VelmarEvents } from '@/legacy/components/mini-split/velmarEvents';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useBusyAction, useEventListener, useRouteParams } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  buildingIdSelector,
  panelIdThatOwnsSpaceSelector,
  velmarGroupStateTypeSelector,
} from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit';
import { LOADING_COLOR, LOADING_SIZE } from './constants';
import { MiniSplitOptionCard } from './MiniSplitOptionCard';
import { getMiniSplitOptions, type MiniSplitOption } from './miniSplitOptions';

const translate = buildTranslate('screens.ConnectToMiniSplit');

/**
 * Asks for the maker of a circuit's mini-split, and opens the maker's sign-in if one is needed. The
 * settings screen beneath sends the code of the sign-in to the service and then closes this screen.
 */
export function ConnectToMiniSplit() {
  const { applianceId, spaceId } = useRouteParams(Routes.CONNECT_TO_MINI_SPLIT);
  const dispatch = useAppDispatch();
  const panelId = useAppSelector(panelIdThatOwnsSpaceSelector(spaceId)) ?? '';
  const groupStateType = useAppSelector(velmarGroupStateTypeSelector(panelId));
  const home = useAppSelector(buildingIdSelector);
  const [browser, { openBrowser }] = useEmbeddedBrowser();
  // Kept apart from isBusy, which ends with the promise of onPress. This flag stays set until the
  // browser reports its exit or the code is refused, so after an accepted code the indicator
  // remains until the screen is closed.
  const [isSigningIn, setSigningIn] = useState(false);
  const showOptions = () => setSigningIn(false);
  // Presses go through one shared action, so a second press during a running search starts no
  // second search.
  const [choose, isBusy] = useBusyAction(({ onPress }: MiniSplitOption) => onPress());
  useEventListener(VelmarEventEmitter, VelmarEvents.AUTH_CODE_REFUSED, showOptions);

  // Built anew on each render, so that a press acts on the sign-in state and panel of the latest
  // render.
  const options = getMiniSplitOptions({
    dispatch,
    miniSplit: { applianceId, spaceId },
    home,
    panelId,
    groupStateType,
    openBrowser(address) {
      setSigningIn(true);
      openBrowser(address);
    },
  });

  // The browser component sits outside the condition on purpose: it has to stay mounted, with its
  // ref attached, while the indicator takes the place of the cards. Inside the options branch it
  // would be removed as soon as isSigningIn became true.
  return (
    <SafeAreaView style={styles.screen} testID="connect-to-mini-split">
      <View style={styles.exit}>
        <ExitButton onPress={leaveConnectScreen} />
      </View>
      {isSigningIn || isBusy ? (
        <LoadingIndicator
          size={LOADING_SIZE}
          color={[LOADING_COLOR]}
          testID="kindra-settings-loading-indicator"
        />
      ) : (
        <ScrollView contentContainerStyle={styles.content}>
          <Text role="heading" style={styles.title}>
            {translate('title')}
          </Text>
          <Text style={styles.subtitle}>{translate('subtitle')}</Text>
          {options.map((option) => (
            <MiniSplitOptionCard key={option.title} {...option} onPress={() => choose(option)} />
          ))}
        </ScrollView>
      )}
      <KumoCloudBrowser ref={browser} onExit={showOptions} />
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  exit: { alignItems: 'flex-end', padding: 20 },
  content: { rowGap: 12, paddingHorizontal: 20, paddingBottom: 32 },
  title: { ...TextStyles.pageTitle, color: PaletteTavelin.white100 },
  subtitle: { ...TextStyles.paragraphLarge, marginBottom: 20, color: PaletteTavelin.gray600 },
});
