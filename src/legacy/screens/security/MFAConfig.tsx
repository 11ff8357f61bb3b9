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
import { useMergeState } from '@/shell/hooks';
import { AuthService, MfaTypes, type PoolUser } from '@/shell/services/auth';
import { i18n } from '@/texts/legacy';

const isMfaType = (type: string): type is MfaTypes =>
  (Object.values(MfaTypes) as string[]).includes(type);

/** What the screens share while a homeowner turns a second sign-in factor on or off. */
function useMFAConfig() {
  const currentUser = useRef<PoolUser>(undefined);
  const [MFAData, mergeMFAData] = useMergeState({
    loadingCurrentUser: true,
    MFAChallenge: MfaTypes.NOMFA,
  });
  const [loadingTOTPkey, setLoadingTOTPkey] = useState(false);

  async function getCurrentUser(): Promise<PoolUser> {
    currentUser.current = await AuthService.getCurrentUser();
    return currentUser.current;
  }

  const loadCurrentUser = useEffectEvent(async () => {
    try {
      const type = await AuthService.getPreferredMFA(await getCurrentUser());
      if (isMfaType(type)) mergeMFAData({ MFAChallenge: type });
    } catch (error) {
      SentryService.captureException(error);
      showGenericGoBackAlert(undefined, i18n.t('screens.MFAConfig.errors.noCurrentUser'));
    }
    mergeMFAData({ loadingCurrentUser: false });
  });
  useEffect(() => void loadCurrentUser(), []);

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
    ...MFAData,
    setMFAChallenge: (MFAChallenge: MfaTypes) => mergeMFAData({ MFAChallenge }),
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
