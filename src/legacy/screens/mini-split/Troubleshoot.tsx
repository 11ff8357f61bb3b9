/*
 * Shows advice for a mini-split together with a button that checks the connection again. The route
 * params say which unit is meant and where the user came from; useReconnected runs the check and
 * leaves the screen, while useVariant picks the advice. The two are independent: the check's
 * progress changes only the button, and the advice follows the store.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { ButtonWithShadow } from '@/legacy/components/ButtonWithShadow';
import { ExitButton } from '@/legacy/components/ExitButton';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useRouteParams } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { useAppSelector } from '@/store/hooks';
import {
  atLeastOneVelmarUnitConfiguredNeedsReconnectionSelector,
  panelIdThatOwnsSpaceSelector,
} from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit';
import { CLOSE_ICON_SIZE, LOADING_COLOR, LOADING_SIZE } from './constants';
import { InitialPairingSteps } from './InitialPairingSteps';
import { RestoreConnectionSteps } from './RestoreConnectionSteps';
import { useReconnected } from './useReconnected';

const translate = buildTranslate('screens.MiniSplitTroubleShoot');

/** Helps with a mini-split that the panel can't find, or has lost. */
export function Troubleshoot() {
  const params = useRouteParams(Routes.MINI_SPLIT_TROUBLESHOOT);
  // Without the flag the visit counts as one from a card, where finding the unit isn't enough and
  // its own connection state has to be successful as well.
  const { miniSplitInfo, fromDiscoveryProcess = false } = params;
  const owner = useAppSelector(panelIdThatOwnsSpaceSelector(miniSplitInfo.spaceId));
  // A panel given in the route takes precedence over the owner of the space. The owner is selected
  // in either case, since hooks can't be called conditionally.
  const panelId = params.panelId ?? owner;
  const { checkConnection, onGoBack, isLoading } = useReconnected(fromDiscoveryProcess, {
    panelId,
    ...miniSplitInfo,
  });
  const variant = useVariant(panelId);

  return (
    <SafeAreaView style={styles.screen}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.headerLine}>
          <Text style={styles.header}>{translate(`${variant}.header`)}</Text>
          <ExitButton onPress={onGoBack} testID="mini-split-troubleshoot-close-button" />
        </View>
        <Text role="heading" style={styles.title}>
          {translate(`${variant}.title`)}
        </Text>
        {variant === 'reconnect' ? <RestoreConnectionSteps /> : <InitialPairingSteps />}
        <ButtonWithShadow
          label={translate('buttons.checkConnection')}
          onPress={checkConnection}
          containerStyle={styles.button}
          testID="mini-split-troubleshoot-check-connection-button"
        >
          {isLoading ? (
            <LoadingIndicator
              size={LOADING_SIZE}
              color={[LOADING_COLOR]}
              testID="troubleshoot-loading-indicator"
            />
          ) : (
            <Text style={styles.buttonText}>{translate('buttons.checkConnection')}</Text>
          )}
        </ButtonWithShadow>
      </ScrollView>
    </SafeAreaView>
  );
}

/** Keeps the advice for a lost mini-split on the screen while the unit tries to reconnect. */
function useVariant(panelId?: string) {
  const isLost = useAppSelector(atLeastOneVelmarUnitConfiguredNeedsReconnectionSelector(panelId));
  const [wasLost, setWasLost] = useState(isLost);
  // Setting state during render makes React render again before it shows anything, so the wrong
  // advice doesn't flash up. The check of wasLost ends that loop. If isLost goes false, true,
  // false, the variant goes initialPairing, reconnect, reconnect; only a new mount starts over.
  if (isLost && !wasLost) setWasLost(true);
  // These names are also the prefixes of the translation keys, as in reconnect.header, so renaming
  // one means renaming its texts.
  return wasLost ? 'reconnect' : 'initialPairing';
}

/**
 * The left padding of the header line offsets the exit button on the right. The automatic top
 * margin pushes the check button to the bottom when the content is shorter than the screen.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  content: { flexGrow: 1, rowGap: 28, padding: 20 },
  headerLine: { flexDirection: 'row', alignItems: 'center', paddingLeft: CLOSE_ICON_SIZE },
  header: {
    ...TextStyles.labelLarge,
    flex: 1,
    textAlign: 'center',
    color: PaletteTavelin.white100,
  },
  title: { ...TextStyles.pageTitle, color: PaletteTavelin.white100 },
  button: { height: 64, marginTop: 'auto' },
  buttonText: { ...TextStyles.labelLarge, textAlign: 'center', color: PaletteTavelin.white100 },
});
