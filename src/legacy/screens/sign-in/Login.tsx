/*
 * Shows the sign-in screen of the running app and carries out what its buttons ask for.
 * `useSignIn` holds the typed fields, the error text and the submit action; the screen feeds edits
 * back through `change`. Gaining focus ends a session that was left, and losing focus empties the
 * fields and resets the signing-in flag. The links and the footer button lead to other routes, and
 * a long press on the environment label reaches account creation.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import {
  Animated,
  Platform,
  Pressable,
  ScrollView,
  StyleSheet,
  type TextInput,
  TouchableOpacity,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ButtonFlat } from '@/legacy/components/ButtonFlat';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { FormTextInput } from '@/legacy/components/FormTextInput';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { ENV, Environment } from '@/platform/environment';
import { useBackHandler, useStatusBarStyle } from '@/shell/hooks/focus';
import { Routes } from '@/shell/routes';
import { AuthService } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { CodePushService } from '@/shell/services/updates';
import { setLoading } from '@/store/app';
import { useAppDispatch } from '@/store/hooks';
import { buildTranslate, i18n } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import {
  COMPONENT_HEIGHT,
  COMPONENT_WIDTH,
  FORGOT_PASSWORD_FONT_SIZE,
  LOGO_HEIGHT,
  LOGO_MARGIN_TOP,
  LOGO_WIDTH,
  MARGIN_INPUT,
  WINDOW_HEIGHT,
} from './constants';
import { IconGradientButton } from './IconGradientButton';
import { useSignIn } from './useSignIn';

const translate = buildTranslate('screens.Login');

const TEST_EMAIL = 'account.creation@example.com';

/** Opens account creation in its testing mode, but only in a build for the integration environment. */
export function hiddenAccess(): void {
  // The label that calls this is drawn in every build except production, so this check is what
  // makes the long press do nothing in the remaining environments.
  if (ENV !== Environment.INTEGRATION) return;
  // Each `screen` names a route inside the navigator before it: the auth navigator, then the
  // onboarding stack, then the form. The innermost `params` are the ones that `CreateAccount`
  // reads from its route.
  NavigationService.navigate(Routes.AUTH, {
    screen: Routes.ONBOARDING_STACK,
    params: {
      screen: Routes.CREATE_ACCOUNT,
      params: { hiddenAccess: true, _email: TEST_EMAIL },
    },
  });
}

/**
 * The metadata is awaited first because the direction of the transition depends on it and has to
 * be known when navigation starts.
 */
export async function navigateToSimulatedWexoHomeStack(): Promise<void> {
  const update = await CodePushService.getUpdateMetadata();
  // Missing metadata counts as false: `update?.isFirstRun` is then undefined, and the usual
  // animation plays. It is inverted on the first run after an update.
  const comesFromUpdate = Boolean(update?.isFirstRun);
  NavigationService.navigate(Routes.SIMULATED_WEXO_HOME_STACK, undefined, {
    inverseAnimation: comesFromUpdate,
  });
}

export function Login() {
  const { top, bottom } = useSafeAreaInsets();
  // `error` is a text here, empty while nothing is wrong. The fields derive their red state from
  // it, unlike `LoginForm`, which takes a boolean.
  const { email, password, error, loading, change, submit } = useSignIn();
  const dispatch = useAppDispatch();
  const passwordField = useRef<TextInput>(null);
  const opening = useOpeningAnimation();

  useBackHandler(true);
  useStatusBarStyle('dark-content');
  // `useFocusEffect` runs again whenever it gets a new function, and runs the old cleanup first.
  // Without `useCallback` that would happen on each render, so every typed character would empty
  // the fields. For the same reason `change` has to keep its identity between renders.
  useFocusEffect(
    useCallback(() => {
      AuthService.endLeftSession();
      return () => {
        // The screen can stay mounted beneath the one that is opened next, so the typed password
        // is dropped on losing focus and not left to unmounting.
        change({ email: '', password: '' });
        // A sign-in that a link's sign-in has replaced never ends.
        dispatch(setLoading({ signingIn: false }));
      };
    }, [change, dispatch]),
  );

  // The password field shows whatever error text there is, but the address field turns red only
  // for the failed-login text, since another error need not concern the address. Editing the
  // address also clears the error; editing the password passes no error value. While `loading` is
  // set, the links and the footer button are disabled and the spinner replaces the login button.
  return (
    <ScrollView
      style={styles.screen}
      contentContainerStyle={[styles.column, { paddingTop: top, paddingBottom: bottom + 24 }]}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
    >
      <Animated.View style={[styles.logo, opening.logo]}>
        <CustomIcon
          iconKey={CustomIconKey.WEXO}
          color={PaletteTavelin.black1000}
          width={LOGO_WIDTH}
          height={LOGO_HEIGHT}
        />
        {ENV !== Environment.PRODUCTION && (
          <Animated.View style={opening.form}>
            <Pressable accessible={false} tabIndex={-1} onLongPress={hiddenAccess}>
              <Text align="center" style={styles.environment}>
                {ENV}
              </Text>
            </Pressable>
          </Animated.View>
        )}
      </Animated.View>

      <Animated.View style={[styles.form, opening.form]}>
        <FormTextInput
          value={email}
          onChangeText={(text) => change({ email: text, error: '' })}
          floatingLabel
          placeholder={translate('emailPlaceholder')}
          error={error === i18n.t('errors.login')}
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="username"
          textContentType="username"
          keyboardType="email-address"
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => passwordField.current?.focus()}
          styleContainer={styles.field}
          testID="login-email-input"
        />
        <FormTextInput
          ref={passwordField}
          value={password}
          onChangeText={(text) => change({ password: text })}
          floatingLabel
          isPassword
          placeholder={translate('passwordPlaceholder')}
          error={!!error}
          errorMessage={error}
          autoCapitalize="none"
          autoComplete="current-password"
          textContentType="password"
          returnKeyType="send"
          onSubmitEditing={submit}
          styleContainer={styles.field}
          testID="login-password-input"
        />

        {loading ? (
          <View style={styles.spinner}>
            <LoadingIndicator thickness={1.5} />
          </View>
        ) : (
          <ButtonFlat
            text={translate('login')}
            color={PaletteTavelin.white100}
            transparentBackView
            textStyle={styles.buttonText}
            customStyle={styles.button}
            onPress={submit}
            testID="login-button"
          />
        )}

        <View style={styles.links}>
          <Link
            text={translate('forgotPassword')}
            disabled={loading}
            onPress={() => NavigationService.navigate(Routes.FORGOT_PASSWORD_REQUEST)}
          />
          <Link
            text={translate('resendAccessLink')}
            disabled={loading}
            onPress={() => NavigationService.navigate(Routes.REQUEST_INVITE_LOGIN)}
          />
        </View>
      </Animated.View>

      <Animated.View style={[styles.footer, opening.form]}>
        <IconGradientButton
          text={translate('simulatedWexoHome')}
          iconKey={CustomIconKey.ARROW_RIGHT_ENTER_WEXO}
          iconSize={24}
          disabled={loading}
          onPress={navigateToSimulatedWexoHomeStack}
          testID="login-simulated-home-button"
        />
      </Animated.View>
    </ScrollView>
  );
}

interface LinkProps {
  text: string;
  disabled: boolean;
  onPress: () => void;
}

/**
 * `hitSlop` widens the touch area by 12 points on each side without moving the layout: a text 20
 * points high reacts over 44.
 */
const Link = ({ text, disabled, onPress }: LinkProps) => (
  <TouchableOpacity accessibilityRole="link" disabled={disabled} hitSlop={12} onPress={onPress}>
    <Text style={styles.link}>{text}</Text>
  </TouchableOpacity>
);

/** The logo rises from the middle to its place; then the form appears below it. */
function useOpeningAnimation() {
  // The offset is measured from the logo's final place. With a window of 800, a top margin of 100
  // and a logo height of 60 it starts at 400 - 100 - 60 = 240 points lower, which puts the logo's
  // lower edge at the middle, before the safe-area padding. The initialiser runs once, so later
  // renders keep the same animated value.
  const [lowered] = useState(
    () => new Animated.Value(WINDOW_HEIGHT * 0.5 - LOGO_MARGIN_TOP - LOGO_HEIGHT),
  );
  // Shared by the environment label, the form and the footer, so they appear together.
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // The web has no native animation driver. Elsewhere it can be used because only a transform
    // and an opacity are animated; a layout property such as height would not work with it.
    const useNativeDriver = Platform.OS !== 'web';
    // Both timings start at once, so the delay is what puts them in sequence: the logo arrives at
    // 500 ms, the fade starts at 600 and ends at 1000.
    Animated.parallel([
      Animated.timing(lowered, { toValue: 0, duration: 500, useNativeDriver }),
      Animated.timing(opacity, { toValue: 1, delay: 600, duration: 400, useNativeDriver }),
    ]).start();
  }, [lowered, opacity]);
  // A transform does not take part in layout, so the form has its final position from the start
  // and does not move while the logo rises.
  return { logo: { transform: [{ translateY: lowered }] }, form: { opacity } };
}

/**
 * The footer takes the height that is left and aligns its button to the bottom; when nothing is
 * left, its margin still keeps 48 points of distance. Spinner and button share one height, so
 * swapping them moves nothing. Links that do not fit side by side wrap, with 20 points between the
 * rows.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.white300 },
  column: { flexGrow: 1, paddingHorizontal: 24 },
  logo: { alignItems: 'center', marginTop: LOGO_MARGIN_TOP },
  environment: {
    ...TextStyles.caption,
    marginTop: 8,
    color: PaletteTavelin.gray1700,
    lineHeight: 16,
  },
  form: { marginTop: 48 },
  field: { width: COMPONENT_WIDTH, marginBottom: MARGIN_INPUT },
  spinner: { height: COMPONENT_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  button: { height: COMPONENT_HEIGHT, boxShadow: '0 2px 8px rgba(0, 0, 0, 0.12)' },
  buttonText: { ...TextStyles.labelLarge, color: PaletteTavelin.black1000 },
  links: {
    width: COMPONENT_WIDTH,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: 16,
    rowGap: 20,
    marginTop: 24,
  },
  link: {
    color: PaletteTavelin.black900,
    fontFamily: FontsTavelin.medium,
    fontSize: FORGOT_PASSWORD_FONT_SIZE,
  },
  footer: { flexGrow: 1, justifyContent: 'flex-end', marginTop: 48 },
});
