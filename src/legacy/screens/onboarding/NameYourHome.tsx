/*
 * Asks for a home's name, suggests one, and sends it before moving on to the next step. The hook
 * useHomeName owns the text, its error and the submit function, and hands the field its properties
 * as one object that the screen spreads. An invited home brings its street in the route
 * parameters, while for the user's own home it is fetched after mounting. Whether a submission is
 * running is read from the store, and it replaces the button with a spinner.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'react-redux';
import { setHomeName } from '@/legacy/api/operations/setHomeName';
import { FormTextInput } from '@/legacy/components/FormTextInput';
import { Header } from '@/legacy/components/Header';
import { NavigationBackButton } from '@/legacy/components/NavigationBackButton';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { navigateNextScreen } from '@/legacy/navigation/navigateNextScreen';
import { useBackHandler, useRouteParams, useStatusBarStyle } from '@/shell/hooks';
import type { ReceivedParams } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { Spinner } from '@/shell/Spinner';
import { getUserInfo } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { clearErrorAndSave, isStringPopulated, Validator } from '@/shell/validation';
import type { RootState } from '@/store';
import { useAppSelector } from '@/store/hooks';
import { buildingIdSelector, loadingSelector } from '@/store/selectors';
import { buildTranslate, i18n } from '@/texts/legacy';

const translate = buildTranslate('screens.NameYourHome');
const DEFAULT_NAME = 'Home';

/** The user names a home, and thereby accepts the invitation to it. */
export function NameYourHome() {
  const params = useRouteParams(Routes.NAME_YOUR_HOME);
  const { top, bottom } = useSafeAreaInsets();
  const form = useHomeName(params);
  // An invitation can wait; the user's own home needs its name.
  const canLeave = Boolean(params.nextBuilding) && !form.isSubmitting;
  // The system's back action follows the same condition as the back button, so neither leaves
  // while a name is being sent.
  useBackHandler(true, () => canLeave && leave());
  useStatusBarStyle('light-content');

  // Taps are passed on while the keyboard is open, so the first tap on the button submits instead
  // of only closing the keyboard.
  return (
    <KeyboardAwareScrollView
      bottomOffset={120}
      keyboardShouldPersistTaps="handled"
      style={styles.screen}
      contentContainerStyle={[styles.column, { paddingTop: top, paddingBottom: bottom + 40 }]}
    >
      {params.nextBuilding && (
        <NavigationBackButton disabled={!canLeave} onPress={leave} style={styles.back} />
      )}
      <Header title={translate('title')} />
      {params.hiddenAccess && (
        <Text align="center" color={PaletteTavelin.gray600}>
          {i18n.t('screens.TestingScreen.title')}
        </Text>
      )}
      <FormTextInput
        {...form.name}
        labelAboveContent={translate('nameLabel')}
        placeholder={translate('placeholder')}
        returnKeyType="done"
        autoComplete="name"
        textContentType="name"
        testID="name-your-home-input"
      />
      <View style={styles.footer}>
        {form.isSubmitting ? (
          <Spinner size={30} color={PaletteTavelin.white100} style={styles.button} />
        ) : (
          <WideButton
            text={i18n.t('common.buttons.next')}
            containerStyle={styles.button}
            disabled={!form.isComplete}
            onPress={form.submit}
            testID="name-your-home-button"
          />
        )}
      </View>
    </KeyboardAwareScrollView>
  );
}

const leave = () => NavigationService.navigateToApp();

function useHomeName({ nextBuilding, hiddenAccess }: ReceivedParams<typeof Routes.NAME_YOUR_HOME>) {
  // The store itself is used so that the building's id can be read at the moment it is needed,
  // without rendering again when it changes.
  const store = useStore<RootState>();
  const isSubmitting = !!useAppSelector(loadingSelector('submittingHomeName'));
  // An invitation to '14 Maple Street' starts with that text, and one without a street starts with
  // 'Home'. Without an invitation the field starts empty until the fetched suggestion arrives.
  const [name, setName] = useState(nextBuilding ? nextBuilding.streetLine || DEFAULT_NAME : '');
  const [error, setError] = useState('');
  // A ref, because suggestName checks it after waiting and has to see a focus that happened
  // meanwhile. State captured before the wait would be out of date.
  const isInHand = useRef(false);

  // As an effect event it can use the current parameters without being a dependency, so the effect
  // below asks once after mounting.
  const suggestName = useEffectEvent(async () => {
    if (nextBuilding) return;
    const { streetLine } = await getUserInfo(buildingIdSelector(store.getState()));
    if (!isInHand.current) setName(streetLine || DEFAULT_NAME);
  });
  // An effect may return only a cleanup function, so void drops the promise.
  useEffect(() => void suggestName(), []);

  // Built again on every render, so it judges the name now in the field. It serves both the
  // button's disabled state and the check in submit.
  const check = new Validator(isStringPopulated(name), () => setError(i18n.t('errors.emptyName')));

  function submit() {
    Keyboard.dismiss();
    setError('');
    // This branch comes before the check and the dispatch, so here no name is required and none is
    // sent.
    if (hiddenAccess) {
      NavigationService.navigate(Routes.ALWAYS_ON_CIRCUITS, { hiddenAccess: true });
      return;
    }
    // The button is disabled without a valid name, but the keyboard's done key also calls submit,
    // so the check is needed here too.
    if (!check.validateAndSetErrors()) return;
    store.dispatch(
      setHomeName({
        buildingId: buildingIdSelector(store.getState()),
        building: nextBuilding,
        nameBuilding: name,
        // The steps handed over on completion decide which screen follows.
        onComplete: (steps) => navigateNextScreen(steps, store.dispatch),
      }),
    );
  }

  return {
    isSubmitting,
    isComplete: check.isValid(),
    submit,
    name: {
      value: name,
      // Stops the suggested name, which could otherwise arrive just before the first letter.
      onFocus: () => {
        // It is never set back: once the user has entered the field, leaving it again doesn't let
        // a late suggestion in.
        isInHand.current = true;
      },
      onChangeText: clearErrorAndSave(setName, setError),
      onSubmitEditing: submit,
      error: !!error,
      errorMessage: error,
    },
  };
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  column: { flexGrow: 1, gap: 12, paddingHorizontal: 24 },
  back: { alignSelf: 'flex-start', marginTop: 16, marginLeft: 0 },
  footer: { flexGrow: 1, justifyContent: 'flex-end' },
  button: { height: 56 },
});
