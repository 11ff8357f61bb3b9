/*
 * Draws the sign-in form from the values it is given and reports back through two callbacks. Edits
 * go to `change` as partial fields; presses, and the send key on the password field, go to
 * `onRequest` as a named request. It stores none of this itself, so the parent must pass each edit
 * back as a prop for the typed text to stay. `EarlyLogin` is such a parent: it keeps the request,
 * which turns on `loading`, and that swaps the button for the spinner and disables the links.
 */
import { type ReactNode, useRef } from 'react';
import {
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
import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';
import { Entrance } from '@/platform/Entrance';
import { ENV, Environment } from '@/platform/environment';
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

/**
 * The same texts as on the `Login` screen.
 */
const translate = buildTranslate('screens.Login');

/** The logo rises from the middle to its place; then the form appears below it. */
const entranceOfLogo = {
  lowered: WINDOW_HEIGHT * 0.5 - LOGO_MARGIN_TOP - LOGO_HEIGHT,
  duration: 500,
};
/**
 * The delay counts from the same start as the logo's 500 ms, which leaves a pause of 100 ms; the
 * form is fully visible after 600 + 400 = 1000 ms.
 */
const entranceOfForm = { transparent: true, delay: 600, duration: 400 };

/**
 * The values that the parent owns. `change` takes any subset of them.
 */
export interface LoginFields {
  email: string;
  password: string;
  /**
   * Just a flag: it marks both fields, and the form looks up the failed-login text itself, so no
   * other message can be shown.
   */
  error: boolean;
  /**
   * Set while a request is under way or waiting.
   */
  loading: boolean;
}

/** What the buttons and links ask for. */
export type LoginRequest =
  'signIn' | 'resetPassword' | 'resendInvitation' | 'openSimulatedHomes' | 'testAccountCreation';

interface LoginFormProps extends LoginFields {
  /**
   * Gets only the fields that changed, so the parent has to merge them into the earlier ones.
   * Typing a password sends `{ password }` alone; replacing the whole state with that would lose
   * the address.
   */
  change: (fields: Partial<LoginFields>) => void;
  /**
   * Names the wish and nothing more; the form neither navigates nor signs in, and leaves both to
   * the parent.
   */
  onRequest: (request: LoginRequest) => void;
  /** When the form was first shown, if it was before this. */
  shownAt?: number;
  /**
   * Replaces the default indicator, for a parent that has to wrap it in a theme, as `EarlyLogin`
   * does. Undefined brings the default back, but it is not mounted until `loading` is set.
   */
  spinner?: ReactNode;
}

/** What the sign-in screen shows. It knows nothing of the app, so that it can be there before it. */
export function LoginForm({
  email,
  password,
  error,
  loading,
  change,
  onRequest,
  shownAt,
  spinner = <LoadingIndicator thickness={1.5} />,
}: LoginFormProps) {
  // The hook needs a `SafeAreaProvider` above it. `EarlyLogin` brings its own, with zero insets as
  // initial metrics, so that the form can be drawn before the real ones are measured.
  const { top, bottom } = useSafeAreaInsets();
  // Lets the next key on the address field move the focus here; 'submit' keeps the keyboard open
  // meanwhile.
  const passwordField = useRef<TextInput>(null);

  // `shownAt` goes to every entrance, so they share one time origin. The environment label's
  // entrance lies inside the logo's: it moves along with the logo and has its own delayed fade.
  // Editing the address clears the error mark, while editing the password leaves it.
  return (
    <ScrollView
      style={styles.screen}
      contentContainerStyle={[styles.column, { paddingTop: top, paddingBottom: bottom + 24 }]}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
    >
      <Entrance {...entranceOfLogo} startedAt={shownAt} style={styles.logo}>
        <CustomIcon
          iconKey={CustomIconKey.WEXO}
          color={PaletteTavelin.black1000}
          width={LOGO_WIDTH}
          height={LOGO_HEIGHT}
        />
        {ENV !== Environment.PRODUCTION && (
          <Entrance {...entranceOfForm} startedAt={shownAt}>
            <Pressable
              accessible={false}
              tabIndex={-1}
              onLongPress={() => onRequest('testAccountCreation')}
            >
              <Text align="center" style={styles.environment}>
                {ENV}
              </Text>
            </Pressable>
          </Entrance>
        )}
      </Entrance>

      <Entrance {...entranceOfForm} startedAt={shownAt} style={styles.form}>
        <FormTextInput
          value={email}
          onChangeText={(text) => change({ email: text, error: false })}
          floatingLabel
          placeholder={translate('emailPlaceholder')}
          error={error}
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
          error={error}
          errorMessage={error ? i18n.t('errors.login') : ''}
          autoCapitalize="none"
          autoComplete="current-password"
          textContentType="password"
          returnKeyType="send"
          onSubmitEditing={() => onRequest('signIn')}
          styleContainer={styles.field}
          testID="login-password-input"
        />

        {loading ? (
          <View style={styles.spinner}>{spinner}</View>
        ) : (
          <ButtonFlat
            text={translate('login')}
            color={PaletteTavelin.white100}
            transparentBackView
            textStyle={styles.buttonText}
            customStyle={styles.button}
            onPress={() => onRequest('signIn')}
            testID="login-button"
          />
        )}

        <View style={styles.links}>
          <Link
            text={translate('forgotPassword')}
            disabled={loading}
            onPress={() => onRequest('resetPassword')}
          />
          <Link
            text={translate('resendAccessLink')}
            disabled={loading}
            onPress={() => onRequest('resendInvitation')}
          />
        </View>
      </Entrance>

      <Entrance {...entranceOfForm} startedAt={shownAt} style={styles.footer}>
        <IconGradientButton
          text={translate('simulatedWexoHome')}
          iconKey={CustomIconKey.ARROW_RIGHT_ENTER_WEXO}
          iconSize={24}
          disabled={loading}
          onPress={() => onRequest('openSimulatedHomes')}
          testID="login-simulated-home-button"
        />
      </Entrance>
    </ScrollView>
  );
}

interface LinkProps {
  text: string;
  disabled: boolean;
  onPress: () => void;
}

/**
 * The 12 points of `hitSlop` make the short text easier to hit without taking up room. The
 * parent's `loading` arrives as `disabled`, so no link can replace a request that is already
 * waiting.
 */
const Link = ({ text, disabled, onPress }: LinkProps) => (
  <TouchableOpacity accessibilityRole="link" disabled={disabled} hitSlop={12} onPress={onPress}>
    <Text style={styles.link}>{text}</Text>
  </TouchableOpacity>
);

/**
 * `flexGrow` on column and footer pushes the last button to the bottom of a tall screen, and the
 * content scrolls on a short one. The spinner's box is as high as the button, so the links below
 * stay in place when one replaces the other.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.white300 },
  column: { flexGrow: 1, paddingHorizontal: 24 },
  logo: { alignItems: 'center', marginTop: LOGO_MARGIN_TOP },
  environment: { marginTop: 8, color: PaletteTavelin.gray1000, fontSize: 12, lineHeight: 16 },
  form: { marginTop: 48 },
  field: { width: COMPONENT_WIDTH, marginBottom: MARGIN_INPUT },
  spinner: { height: COMPONENT_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  button: { height: COMPONENT_HEIGHT, boxShadow: '0 2px 8px rgba(0, 0, 0, 0.12)' },
  buttonText: { color: PaletteTavelin.black1000, fontFamily: FontsTavelin.medium, fontSize: 16 },
  links: {
    width: COMPONENT_WIDTH,
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: 24,
  },
  link: {
    color: PaletteTavelin.black900,
    fontFamily: FontsTavelin.medium,
    fontSize: FORGOT_PASSWORD_FONT_SIZE,
  },
  footer: { flexGrow: 1, justifyContent: 'flex-end', marginTop: 48 },
});
