/*
 * Lets the user type an access code and, if it is accepted, goes on to the list of simulated
 * homes. The text and the error live here, and `CodeTextInput` only shows them. The keyboard's
 * submit key and the button share `onSubmitCode`. An error can come from a refused code or from
 * the route, when the screen is opened with one.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { GradientButtonFlat } from '@/legacy/components/GradientButtonFlat';
import { PaletteTavelin } from '@/legacy/components/theme';
import {
  navigateToSimulatedWexoHomeEntryPoint,
  verifyPrivateSimulatedHomeCode,
} from '@/legacy/navigation/accessCodes';
import { useStatusBarStyle } from '@/shell/hooks';
import type { RouteProps } from '@/shell/routeParams';
import type { Routes } from '@/shell/routes';
import { PrivateSimulatedHomeAccessCodes, SimulatedHomeAccessLevels } from '@/store/enums';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { simulatedWexoHomeConfigSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { CodeTextInput } from './CodeTextInput';

const { DEFAULT } = SimulatedHomeAccessLevels;

/** Takes the code that opens further simulated homes. */
export function InputCode({ route }: RouteProps<typeof Routes.SIMULATED_WEXO_HOME_INPUT_CODE>) {
  const { bottom } = useSafeAreaInsets();
  const dispatch = useAppDispatch();
  const { accessLevel } = useAppSelector(simulatedWexoHomeConfigSelector);
  // A user with a raised level finds the code of that level filled in. A level without a code of
  // its own gives an empty field.
  const [code, setCode] = useState(
    accessLevel === DEFAULT ? '' : (PrivateSimulatedHomeAccessCodes[accessLevel] ?? ''),
  );
  // Covers the first render; the effect below takes over for parameters that arrive later.
  const [error, setError] = useState(route.params?.error);
  // A second link may arrive while the screen is open.
  useEffect(() => setError(route.params?.error), [route.params]);
  useStatusBarStyle('dark-content');

  const onSubmitCode = () => {
    const refuse = () => setError(i18n.t('errors.invalidSimulatedHomeCode'));
    // The outcome comes back in two ways: `refuse` sets the error, and the returned level tells
    // whether to go on. `DEFAULT` means that nothing was opened, so the screen stays.
    const level = verifyPrivateSimulatedHomeCode(dispatch, code, refuse);
    if (level !== DEFAULT) navigateToSimulatedWexoHomeEntryPoint();
  };

  return (
    <View style={[styles.screen, { paddingBottom: bottom + 24 }]}>
      <CodeTextInput
        value={code}
        onChange={(text) => {
          // Also covers pasted text and keyboards that ignore the hint for capitals: 'ab12'
          // becomes 'AB12'.
          setCode(text.toUpperCase());
          // The error belongs to the code that was refused, so it goes with the first edit.
          setError(undefined);
        }}
        onSubmit={onSubmitCode}
        error={error}
      />
      <GradientButtonFlat
        text={i18n.t('screens.SimulatedWexoHome.inputCode.accessSimulations')}
        onPress={onSubmitCode}
        testID="access-simulations-button"
      />
    </View>
  );
}

/**
 * No bottom padding here, because it depends on the device: the screen adds 24 to the safe-area
 * inset.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, paddingHorizontal: 24, backgroundColor: PaletteTavelin.white400 },
});
