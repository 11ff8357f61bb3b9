/*
 * Supplies the texts and actions behind the support screen's cards. `openEmail` gathers the
 * panel's details, the app's version and the metadata of its update into plain lines and hands
 * them over as one `mailto:` link. The web links leave through the same `openOutside`, while the
 * chat is opened by its own service.
 */
import type { Dispatch } from '@reduxjs/toolkit';
import { Platform } from 'react-native';
import type { InformationCardProps } from '@/legacy/components/settings/InformationCard';
import { InformationCardIconType } from '@/legacy/components/settings/informationCardIcons';
import { deviceInformation } from '@/platform/deviceInformation';
import { currentEnv, ENV } from '@/platform/environment';
import { openOutside } from '@/platform/openOutside';
import { ExternalRoutes } from '@/shell/routes';
import { ZendeskMessagingService } from '@/shell/services/supportChat';
import { CodePushService } from '@/shell/services/updates';
import type { MultiPanelData } from '@/store/multiPanels';
import { buildTranslate } from '@/texts/legacy';

export const supportTexts = buildTranslate('screens.SupportFeedback');

export const CONTACT_EMAIL = currentEnv.CONTACT_EMAIL ?? '';

const SUBJECT = 'Home App Support';

type Panel = Pick<MultiPanelData, 'serialNumber' | 'firmwareVersion' | 'networkConnectivity'>;

/**
 * Null and undefined count as down, so an unknown state reads 'Disconnected'.
 */
const stateOf = (isUp?: boolean | null) => (isUp ? 'Connected' : 'Disconnected');

/** The panel's ways to the internet, in the order of the e-mail's lines; empty until they load. */
const statesOf = (network: Panel['networkConnectivity']) =>
  network
    ? [network.wifiSsid || stateOf(false), stateOf(network.cellular), stateOf(network.ethernet)]
    : ['', '', ''];

/** Begins an e-mail to support, with room for the message above what support will want to know. */
export async function openEmail(panel: Panel = {}): Promise<void> {
  const { serialNumber, firmwareVersion, networkConnectivity } = panel;
  // The Wi-Fi line gives the network's name instead of a state. With the name 'Attic', cellular
  // null and ethernet true, the three are 'Attic', 'Disconnected' and 'Connected'.
  const [wifi, cellular, ethernet] = statesOf(networkConnectivity);
  const { appVersion, buildNumber } = deviceInformation;
  const update = await CodePushService.getUpdateMetadata();
  // Version '2.1' and label 'v3' give '2.1v3'. Without metadata the name is empty, where a bare
  // template would print 'undefined'.
  const updateName = `${update?.appVersion ?? ''}${update?.label ?? ''}`;
  const lines = [
    '',
    '',
    '',
    '----------',
    `Time: ${new Date().toISOString()}`,
    `App: ${Platform.OS},Home,${appVersion}, ${buildNumber}, ${updateName}, ${ENV}`,
    `Panel Serial Number: ${serialNumber ?? ''}`,
    `Panel Software: ${firmwareVersion ?? ''}`,
    `Wifi: ${wifi}`,
    `Cell: ${cellular}`,
    `Ethernet: ${ethernet}`,
  ];
  // Encoding comes last, over the joined text, so that an `&` or `#` in a network's name cannot
  // end the body early. Each line break becomes `%0D%0A`, the form that `mailto:` bodies use.
  const body = encodeURIComponent(lines.map((line) => `${line}\r\n`).join(''));
  openOutside(`mailto:${CONTACT_EMAIL}?subject=${encodeURIComponent(SUBJECT)}&body=${body}`);
}

export const getLearnMoreGroupParams = (isConnected: boolean): InformationCardProps[] =>
  [
    { text: supportTexts('website'), link: ExternalRoutes.FAQ_URL },
    { text: supportTexts('documents'), link: ExternalRoutes.OWNER_DOCUMENTS_URL },
  ].map(({ text, link }) => ({
    text,
    iconType: InformationCardIconType.LINK,
    disabled: !isConnected,
    // Checked besides `disabled`, so that a press that still gets through offline opens nothing.
    onPress: () => isConnected && openOutside(link),
  }));

/**
 * Takes `dispatch` first and returns the press handler, so calling it during a render opens
 * nothing yet.
 */
export const initializeAndOpenChatWithSupport = (dispatch: Dispatch) => () =>
  ZendeskMessagingService.openMessagingView(dispatch);
