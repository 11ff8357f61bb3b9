/*
 * Sets up the stack for signing in, invitations, onboarding and simulated homes. A context
 * provider encloses the whole stack, so its screens can share state while the user moves between
 * them. The connection banner stands outside the navigator and stays in place during transitions.
 * Headers and the back gesture are switched off by default, which leaves the way back to the
 * screens themselves.
 */
import { createStackNavigator } from '@react-navigation/stack';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { defaultHeaderOptions } from '@/legacy/navigation/headerOptions';
import { customHorizontalAnimation } from '@/legacy/navigation/transitions';
import { AuthContextProvider } from '@/legacy/screens/sign-in/AuthContext';
import { Login } from '@/legacy/screens/sign-in/Login';
import { NoConnectionBanner } from '@/legacy/screens/sign-in/NoConnectionBanner';
import { loadComponentsAhead } from '@/shell/lazyComponent';
import { lazyScreen } from '@/shell/lazyScreen';
import type { AuthParamList } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';

/**
 * Created outside the component: a stack made during a render would be a new one each time, and
 * its screens would lose their state.
 */
const Stack = createStackNavigator<AuthParamList>();

/**
 * From here on, screens fetch their code through a dynamic import. The login screen is imported
 * directly instead, because the stack starts with it and it should appear without a wait. The
 * wrappers live at module level so that their identity stays the same across renders.
 */
const MFA = lazyScreen(() => import('@/legacy/screens/sign-in/MFA'), 'MFA');
const ResetPassword = lazyScreen(
  () => import('@/legacy/screens/sign-in/ResetPassword'),
  'ResetPassword',
);
const SimulatedWexoHomeStack = lazyScreen(
  () => import('@/legacy/screens/simulated-home/SimulatedWexoHomeStack'),
  'SimulatedWexoHomeStack',
);
const OnboardingStack = lazyScreen(() => import('./OnboardingStack'), 'OnboardingStack', 'legacy');
const ResetPasswordRequest = lazyScreen(
  () => import('@/legacy/screens/sign-in/ResetPasswordRequest'),
  'ResetPasswordRequest',
);
const RequestInviteLoginAuto = lazyScreen(
  () => import('@/legacy/screens/sign-in/RequestInviteLoginAuto'),
  'RequestInviteLoginAuto',
);
const RequestInviteLogin = lazyScreen(
  () => import('@/legacy/screens/sign-in/RequestInviteLogin'),
  'RequestInviteLogin',
);
const RequestInvite = lazyScreen(
  () => import('@/legacy/screens/sign-in/RequestInvite'),
  'RequestInvite',
);
const PrivacyPolicyAndToS = lazyScreen(
  () => import('@/legacy/screens/sign-in/PrivacyPolicyAndToS'),
  'PrivacyPolicyAndToS',
);
const ForceUpgrade = lazyScreen(
  () => import('@/legacy/screens/sign-in/ForceUpgrade'),
  'ForceUpgrade',
);

/** Everything that a signed-out user sees, and what the start-up flow opens in front of the app. */
export function Auth() {
  // Runs once after the first render, so loading code ahead doesn't hold up the login screen. The
  // void matters: React takes whatever an effect returns for its clean-up function, and the result
  // of this call is not meant as one.
  useEffect(() => void loadComponentsAhead(), []);
  return (
    <AuthContextProvider>
      <View style={styles.fill}>
        <NoConnectionBanner />
        <Stack.Navigator
          initialRouteName={Routes.LOGIN_STACK}
          screenOptions={{
            ...defaultHeaderOptions,
            ...customHorizontalAnimation,
            gestureEnabled: false,
            headerShown: false,
          }}
        >
          <Stack.Screen name={Routes.LOGIN_STACK} component={Login} />
          <Stack.Screen name={Routes.MFA} component={MFA} />
          <Stack.Screen name={Routes.FORGOT_PASSWORD} component={ResetPassword} />
          <Stack.Screen
            name={Routes.SIMULATED_WEXO_HOME_STACK}
            component={SimulatedWexoHomeStack}
          />
          <Stack.Screen name={Routes.ONBOARDING_STACK} component={OnboardingStack} />
          <Stack.Screen name={Routes.FORGOT_PASSWORD_REQUEST} component={ResetPasswordRequest} />
          <Stack.Screen
            name={Routes.REQUEST_INVITE_LOGIN_AUTO}
            component={RequestInviteLoginAuto}
          />
          <Stack.Screen name={Routes.REQUEST_INVITE_LOGIN} component={RequestInviteLogin} />
          <Stack.Screen name={Routes.REQUEST_INVITE} component={RequestInvite} />
          <Stack.Screen name={Routes.PRIVACY_POLICY_AND_TOS} component={PrivacyPolicyAndToS} />
          <Stack.Screen name={Routes.FORCE_UPGRADE} component={ForceUpgrade} />
        </Stack.Navigator>
      </View>
    </AuthContextProvider>
  );
}

/**
 * The container needs the full height, or the navigator beneath the banner would have no space to
 * fill.
 */
const styles = StyleSheet.create({ fill: { flex: 1 } });
