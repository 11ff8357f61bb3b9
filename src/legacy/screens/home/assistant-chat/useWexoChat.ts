import { useEffect, useEffectEvent } from 'react';
import { SentryService } from '@/core/crashReports';
import { LDFlags } from '@/core/featureFlags';
import { useEmbeddedBrowser } from '@/legacy/components/EmbeddedBrowser';
import { useLaunchDarklyFlags, useRouteParams } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { AnalyticsService } from '@/shell/services/analytics';
import { NavigationService } from '@/shell/services/navigation';
import { openSheet } from '@/shell/sheets';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { useAppSelector } from '@/store/hooks';
import {
  assistantLinkSelector,
  finishedFirstDataLoadSelector,
  isConnectedToNetworkSelector,
} from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { getWexoChatUrl, withoutTokens } from './chatAddress';

/** The home's assistant: whether to offer it, and how to open it. Links can ask for it, too. */
export function useWexoChat() {
  const assistantLink = useAppSelector(assistantLinkSelector);
  const isConnected = useAppSelector(isConnectedToNetworkSelector);
  const { WEXO_CHAT_ENABLED } = useLaunchDarklyFlags([LDFlags.WEXO_CHAT_ENABLED]);
  const [wexoChatWebViewRef, { openBrowser }] = useEmbeddedBrowser();

  const show = async (params?: Record<string, string>) => {
    if (!assistantLink) throw new Error(i18n.t('errors.noAssistantLink'));
    const address = await getWexoChatUrl(assistantLink, params);
    openBrowser(address);
    AnalyticsService.trackEvent(AnalyticsObject.WEXO_CHAT, AnalyticsAction.OPENED, {
      url: withoutTokens(address),
    });
  };
  const open = async (params?: Record<string, string>) => {
    // The browser would put its own error page in place of the chat.
    if (!isConnected) return openSheet('GenericError');
    await show(params).catch((error) => {
      openSheet('GenericError');
      SentryService.captureException(error);
    });
  };
  useChatRequests(open);

  return {
    showWexoChatBanner: WEXO_CHAT_ENABLED && Boolean(assistantLink),
    wexoChatWebViewRef,
    openWexoChat: () => open(),
  };
}

/** Opens the chat when a link asks for it in the screen's route parameters. */
function useChatRequests(open: (params?: Record<string, string>) => void) {
  const { launchWexoChat, assistantParams } = useRouteParams(Routes.FLOW);
  // Whether the home has an assistant is known only after the first data load.
  const isHomeKnown = useAppSelector(finishedFirstDataLoadSelector);
  const serve = useEffectEvent(() => {
    open(assistantParams);
    NavigationService.setParams({ launchWexoChat: undefined, assistantParams: undefined });
  });
  useEffect(() => {
    const isAsked = launchWexoChat || Object.keys(assistantParams ?? {}).length;
    if (isAsked && isHomeKnown) serve();
  }, [launchWexoChat, assistantParams, isHomeKnown]);
}
