import { useNavigation } from '@react-navigation/native';
import {
  createContext,
  type PropsWithChildren,
  use,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from 'react';
import { SentryService } from '@/core/crashReports';
import { showGenericGoBackAlert } from '@/shell/alerts';
import { useOnReturn } from '@/shell/hooks';
import { AuthService, MfaTypes, type PoolUser } from '@/shell/services/auth';
import { i18n } from '@/texts/legacy';

/** An unknown factor counts as none, since the app couldn't remove it. */
const asMfaType = (type: string): MfaTypes =>
  Object.values(MfaTypes).find((known) => known === type) ?? MfaTypes.NOMFA;

/** What the screens share while a homeowner turns a second sign-in factor on or off. */
function useMFAConfig() {
  const navigation = useNavigation();
  const currentUser = useRef<PoolUser>(undefined);
  /** The factor that is on; undefined until the identity provider has answered. */
  const [MFAChallenge, setMFAChallenge] = useState<MfaTypes>();
  /** Whether loading has failed while another screen was in front. */
  const hasMissed = useRef(false);
  const [loadingTOTPkey, setLoadingTOTPkey] = useState(false);

  async function getCurrentUser(): Promise<PoolUser> {
    currentUser.current = await AuthService.getCurrentUser();
    return currentUser.current;
  }

  /** Loads the user and their second factor. `reason` is the alert's text after a failure. */
  const loadCurrentUser = async (reason = i18n.t('screens.MFAConfig.errors.noCurrentUser')) => {
    setMFAChallenge(undefined);
    try {
      setMFAChallenge(asMfaType(await AuthService.getPreferredMFA(await getCurrentUser())));
    } catch (error) {
      SentryService.captureException(error);
      // The alert's button goes back, and would close another screen that is in front by now.
      if (navigation.isFocused()) showGenericGoBackAlert(undefined, reason);
      else hasMissed.current = true;
    }
  };
  useOnReturn(() => {
    if (hasMissed.current) loadCurrentUser();
    hasMissed.current = false;
  });
  const loadAtFirst = useEffectEvent(() => loadCurrentUser());
  useEffect(() => void loadAtFirst(), []);

  /** The key for an authenticator app. A failure is reported and gives none. */
  async function getTOTPKey(): Promise<string | undefined> {
    setLoadingTOTPkey(true);
    const user = currentUser.current ? Promise.resolve(currentUser.current) : getCurrentUser();
    const key = await user.then(AuthService.setupTOTP).catch((error) => {
      SentryService.captureExceptionWithScope(error, { action: 'Setup TOTP' });
      return undefined;
    });
    setLoadingTOTPkey(false);
    return key;
  }

  return {
    currentUser,
    getCurrentUser,
    MFAChallenge,
    setMFAChallenge,
    loadCurrentUser,
    getTOTPKey,
    loadingTOTPkey,
  };
}

const MFAConfigContext = createContext<ReturnType<typeof useMFAConfig> | null>(null);

export const MFAConfigProvider = ({ children }: PropsWithChildren) => (
  <MFAConfigContext value={useMFAConfig()}>{children}</MFAConfigContext>
);

export function useMFAConfigContext() {
  const config = use(MFAConfigContext);
  if (!config) throw new Error('MFAConfigProvider is missing');
  return config;
}
