import { useEffect, useLayoutEffect, useState } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { FocusRing } from '@/ui-kit/theme/FocusRing';
import { WexoThemeProvider } from '@/ui-kit/theme/WexoThemeProvider';
import { keepEarlySignIn } from './earlySignIn';
import { type LoginFields, LoginForm, type LoginRequest } from './LoginForm';

const noInsets = {
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
  frame: { x: 0, y: 0, width: 0, height: 0 },
};

/** The sign-in form while the app is still loading. What is done on it waits for the app's own. */
export function EarlyLogin() {
  const [shownAt] = useState(() => performance.now());
  const [typed, setTyped] = useState({ email: '', password: '' });
  const [request, setRequest] = useState<LoginRequest>();

  useLayoutEffect(() => keepEarlySignIn({ ...typed, request, shownAt }));
  useEffect(() => () => keepEarlySignIn(), []);

  const change = (fields: Partial<LoginFields>) => setTyped((before) => ({ ...before, ...fields }));
  return (
    <SafeAreaProvider initialMetrics={noInsets}>
      <FocusRing />
      <LoginForm
        {...typed}
        error={false}
        loading={request !== undefined}
        change={change}
        onRequest={setRequest}
        shownAt={shownAt}
        spinner={request && <ThemedSpinner />}
      />
    </SafeAreaProvider>
  );
}

// The theme takes longer to set up than the form to draw, so only whoever has to wait waits for it.
const ThemedSpinner = () => (
  <WexoThemeProvider mode="dark">
    <LoadingIndicator thickness={1.5} />
  </WexoThemeProvider>
);
