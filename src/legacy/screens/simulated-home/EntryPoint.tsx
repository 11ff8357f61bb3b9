/*
 * Lists the simulated homes that the access level allows and opens the one that is pressed.
 * `EntryPoint` draws the cards and the bottom button, while `useOpenHome` runs the opening and
 * tells how far it has come. The two meet in the store: `openHome` writes `activeFlag`, and the
 * list reads it to decide which card spins and which ones are blocked. Leaving the screen
 * withdraws the visit, and coming back frees the cards again.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { emptyCallback } from '@/core/utilities';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { goToDemoMode, withdrawVisit } from '@/legacy/navigation/demoMode';
import {
  entryPointStrings,
  hasAccessToSWHOption,
  isSWHOptionRevoked,
  simulatedWexoHomeOptions,
} from '@/legacy/navigation/simulatedHomes';
import { loginHapticResponse } from '@/platform/haptics';
import { useStatusBarStyle } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { setSimulatedWexoHomeConfig, updateConfigData } from '@/store/app';
import { SimulatedHomeAccessLevels, type SimulatedHomeFlags } from '@/store/enums';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { demoModeTokenSelector, simulatedWexoHomeConfigSelector } from '@/store/selectors';
import { SimulatedHomeOptionButton } from './SimulatedHomeOptionButton';

const goToInputCodeScreen = () => NavigationService.navigate(Routes.SIMULATED_WEXO_HOME_INPUT_CODE);

/**
 * The id follows from the shown title, so a new title changes it: 'My Home' gives
 * `simulated-home-option-my-home-button`.
 */
const testIDOf = (title: string) =>
  `simulated-home-option-${title.toLowerCase().replaceAll(' ', '-')}-button`;

/** The simulated homes that the user may look around in. */
export function EntryPoint() {
  const { bottom } = useSafeAreaInsets();
  const dispatch = useAppDispatch();
  const { accessLevel, activeFlag } = useAppSelector(simulatedWexoHomeConfigSelector);
  const { openHome, isOpening, hasBegun } = useOpenHome();
  // Decides what the bottom button is: a way out for a user with a raised level, a way to the code
  // screen for the others.
  const isPrivileged = accessLevel !== SimulatedHomeAccessLevels.DEFAULT;
  useStatusBarStyle('dark-content');

  const exitSimulations = () => {
    NavigationService.goBack();
    // Without this the raised level would stay in the store and the next visit would list the same
    // homes again.
    dispatch(setSimulatedWexoHomeConfig({ accessLevel: SimulatedHomeAccessLevels.DEFAULT }));
  };

  return (
    <ScrollView
      style={styles.screen}
      contentContainerStyle={[styles.column, { paddingBottom: bottom }]}
    >
      {simulatedWexoHomeOptions
        .filter(
          ({ accessLvl, flag }) =>
            hasAccessToSWHOption(accessLevel, accessLvl) && !isSWHOptionRevoked(flag),
        )
        .map(({ flag, title, description, avatarImage }) => (
          <SimulatedHomeOptionButton
            key={flag}
            title={title}
            description={description}
            avatarImage={avatarImage}
            onPress={() => openHome(flag)}
            loading={isOpening && flag === activeFlag}
            disabled={isOpening && flag !== activeFlag}
            testID={testIDOf(title)}
          />
        ))}
      <TextOnlyButton
        text={entryPointStrings(isPrivileged ? 'exitSimulations' : 'haveACode')}
        textColor={isPrivileged ? PaletteTavelin.red100 : PaletteTavelin.black500}
        textStyle={styles.bottomText}
        disabled={hasBegun}
        onPress={isPrivileged ? exitSimulations : goToInputCodeScreen}
        style={[styles.bottomControl, hasBegun && styles.disabled]}
        testID="simulated-home-bottom-button"
      />
    </ScrollView>
  );
}

/**
 * Keeps two flags because they end at different times. `isOpening` goes down when a home fails to
 * open, so that the cards can be pressed again, but `hasBegun` stays up until the screen next
 * gains focus, which keeps the bottom button disabled.
 */
function useOpenHome() {
  const dispatch = useAppDispatch();
  const storedToken = useAppSelector(demoModeTokenSelector);
  const { activeFlag } = useAppSelector(simulatedWexoHomeConfigSelector);
  const [isOpening, setOpening] = useState(false);
  const [hasBegun, setBegun] = useState(false);
  // The card of a home that opens stays busy until the user leaves this screen. A user who leaves
  // before the home is open may want to sign in, so the visit is withdrawn.
  useFocusEffect(
    useCallback(() => {
      // Runs each time the screen gains focus, not just on mount, since the screen can stay
      // mounted below another one.
      setOpening(false);
      setBegun(false);
      // The cleanup runs on losing focus and on unmounting. `void` drops the result, as a cleanup
      // must not return one.
      return () => void withdrawVisit(dispatch);
    }, [dispatch]),
  );

  const openHome = async (flag: SimulatedHomeFlags) => {
    // Set before anything is awaited, so the cards are blocked from the next render on.
    setOpening(true);
    setBegun(true);
    dispatch(updateConfigData({ fromLoginAppLoadingGuard: true, isSlideAnimationAllowed: true }));
    // Has to go along with `isOpening`: the list compares each card with `activeFlag`, and with
    // the old value the spinner would sit on the home opened before.
    dispatch(setSimulatedWexoHomeConfig({ activeFlag: flag }));
    // The last argument still compares with the `activeFlag` of the render in which the card was
    // pressed, not with the one just dispatched. It is therefore true when another home than last
    // time is chosen; read anew from the store, it would always be false.
    const isOpen = await goToDemoMode(
      dispatch,
      flag,
      storedToken,
      (isUpdateInstalled) => {
        // After an installed update this screen doesn't navigate by itself.
        if (!isUpdateInstalled) NavigationService.navigateToApp();
      },
      emptyCallback,
      flag !== activeFlag,
    );
    // There are three results. `undefined` ends here without haptics and leaves the card as it is,
    // `false` frees the cards, and `true` keeps the card busy until the user leaves.
    if (isOpen === undefined) return;
    loginHapticResponse();
    if (!isOpen) setOpening(false);
  };
  return { openHome, isOpening, hasBegun };
}

/**
 * `flexGrow` with the automatic top margin puts the bottom button at the lower edge when there are
 * few cards; with many it follows them and scrolls along.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.white400 },
  column: { flexGrow: 1, paddingTop: 24, paddingHorizontal: 24 },
  bottomControl: {
    height: 56,
    marginTop: 'auto',
    alignItems: 'center',
    justifyContent: 'center',
    padding: 0,
  },
  disabled: { opacity: 0.4 },
  bottomText: TextStyles.label,
});
