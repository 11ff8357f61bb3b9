/*
 * Joins the screens for choosing, setting up, checking and showing a second factor into one stack
 * that starts at the settings. The provider wraps the navigator, not the single screens, so they
 * share one user and one current factor, and what a verification screen sets is seen by the
 * settings on the way back. The enabled page starts from NOMFA as its `MFAType`, which a
 * navigation with its own `MFAType` overrides.
 */
import { createStackNavigator } from '@react-navigation/stack';
import { defaultHeaderOptions } from '@/legacy/navigation/headerOptions';
import { securityHeader } from '@/legacy/navigation/headers/screenHeaders';
import { customHorizontalAnimation } from '@/legacy/navigation/transitions';
import type { SecurityParamList } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { MfaTypes } from '@/shell/services/auth';
import { MFAConfigProvider } from './MFAConfig';
import { MFAEnabled } from './MFAEnabled';
import { SecuritySettings } from './SecuritySettings';
import { SetupSMS } from './SetupSMS';
import { SetupTOTP } from './SetupTOTP';
import { SMSVerification } from './SMSVerification';
import { TOTPVerification } from './TOTPVerification';

/**
 * The param list ties each route name to its params, so a wrong name or param fails the type
 * check.
 */
const Stack = createStackNavigator<SecurityParamList>();

/** Turns a second sign-in factor on or off. */
export const SecurityStack = () => (
  <MFAConfigProvider>
    <Stack.Navigator
      initialRouteName={Routes.SECURITY_SETTINGS}
      screenOptions={{
        ...defaultHeaderOptions,
        ...customHorizontalAnimation,
        header: securityHeader,
      }}
    >
      <Stack.Screen name={Routes.SECURITY_SETTINGS} component={SecuritySettings} />
      <Stack.Screen name={Routes.SETUP_TOTP} component={SetupTOTP} />
      <Stack.Screen name={Routes.VERIFY_TOTP} component={TOTPVerification} />
      <Stack.Screen
        name={Routes.MFA_ENABLED}
        component={MFAEnabled}
        initialParams={{ MFAType: MfaTypes.NOMFA }}
      />
      <Stack.Screen name={Routes.SETUP_SMS} component={SetupSMS} />
      <Stack.Screen name={Routes.VERIFY_SMS} component={SMSVerification} />
    </Stack.Navigator>
  </MFAConfigProvider>
);
