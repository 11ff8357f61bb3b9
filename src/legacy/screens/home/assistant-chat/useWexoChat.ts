import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { SentryService } from '@/core/crashReports';
import { LDFlags } from '@/core/featureFlags';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { closeModalCallback } from '@/shell/alerts';
import { useEmbeddedBrowser } from '@/shell/EmbeddedBrowser';
import { useLaunchDarklyFlags } from '@/shell/hooks';
import { AnalyticsService } from '@/shell/services/analytics';
import { NavigationService } from '@/shell/services/navigation';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { useAppSelector } from '@/store/hooks';
import { assistantLinkSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import type { FlowParams } from '../flowParams';
import { getWexoChatUrl, withoutTokens } from './chatAddress';

const showGenericError = () =>
  showAlertModal(
    AlertModalTypes.ALERT_ERROR,
    {
      title: i18n.t('errors.common.somethingWentWrong'),
      text: i18n.t('errors.common.pleaseTryAgain'),
    },
    'assistant-chat-error',
    [
      {
        text: i18n.t('common.buttons.continue'),
        buttonType: ModalButtonType.PRIMARY,
        callback: closeModalCallback,
      },
    ],
  );

/** The home's assistant: whether to offer it, and how to open it. Links can ask for it, too. */
export function useWexoChat() {
  const assistantLink = useAppSelector(assistantLinkSelector);
  const { WEXO_CHAT_ENABLED } = useLaunchDarklyFlags([LDFlags.WEXO_CHAT_ENABLED]);
  const [wexoChatWebViewRef, { openBrowser }] = useEmbeddedBrowser();

  const open = async (params?: Record<string, string>) => {
    try {
      if (!assistantLink) throw new Error(i18n.t('errors.noAssistantLink'));
      const address = await getWexoChatUrl(assistantLink, params);
      openBrowser(address);
      AnalyticsService.trackEvent(AnalyticsObject.WEXO_CHAT, AnalyticsAction.OPENED, {
        url: withoutTokens(address),
      });
    } catch (error) {
      showGenericError();
      SentryService.captureException(error);
    }
  };
  useChatRequests(open);

  return {
    showWexoChatBanner: WEXO_CHAT_ENABLED && Boolean(assistantLink),
    wexoChatWebViewRef,
    openWexoChat: () => open(),
  };
}

/** Opens the chat once for each request that the screen is opened with. */
function useChatRequests(open: (params?: Record<string, string>) => void) {
  const { launchWexoChat, assistantParams } =
    useRoute<RouteProp<FlowParams, 'Flow'>>().params ?? {};
  const serve = useEffectEvent(() => {
    open(assistantParams);
    NavigationService.setParams({ launchWexoChat: undefined, assistantParams: undefined });
  });
  useEffect(() => {
    if (launchWexoChat || Object.keys(assistantParams ?? {}).length) serve();
  }, [launchWexoChat, assistantParams]);
}
