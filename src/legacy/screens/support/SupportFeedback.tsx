/*
 * Lays out cards for a call, an e-mail, further reading and, where both the flag and the platform
 * allow it, a chat. The panel in the store supplies the phone number and the details for the
 * e-mail, while the other texts and actions come from `contact`. Opening the screen also requests
 * the contact details, but the result is not read from that request: what is shown comes from the
 * store.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { LDFlags } from '@/core/featureFlags';
import { getContactInfo } from '@/legacy/api/operations/getContactInfo';
import { openPhoneDialer } from '@/legacy/api/phoneDialer';
import {
  InformationCard,
  InformationCardGroup,
} from '@/legacy/components/settings/InformationCard';
import { InformationCardIconType } from '@/legacy/components/settings/informationCardIcons';
import { PaletteTavelin } from '@/legacy/components/theme';
import { isSupportChatSupported } from '@/platform/supportChat';
import { useLaunchDarklyFlags, useStatusBarStyle } from '@/shell/hooks';
import { CONTACT_NUMBER } from '@/store/app';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  buildingIdSelector,
  isConnectedToNetworkSelector,
  mostUpstreamPanelIdSelector,
  mostUpstreamPanelSelector,
} from '@/store/selectors';
import {
  CONTACT_EMAIL,
  getLearnMoreGroupParams,
  initializeAndOpenChatWithSupport,
  openEmail,
  supportTexts,
} from './contact';

/** The ways to reach support. Without a connection only the call remains. */
export function SupportFeedback() {
  const dispatch = useAppDispatch();
  const isConnected = useAppSelector(isConnectedToNetworkSelector);
  // May be missing. The call then uses the default number, and the e-mail leaves its panel lines
  // empty.
  const panel = useAppSelector(mostUpstreamPanelSelector);
  const { ENABLE_ZENDESK_MESSAGING: hasChat } = useLaunchDarklyFlags([
    LDFlags.ENABLE_ZENDESK_MESSAGING,
  ]);
  useStatusBarStyle('light-content');
  useContactInfo();

  // An empty string gives way to `CONTACT_NUMBER` as well, which `??` would not do.
  const phoneNumber = panel?.supportPhone || CONTACT_NUMBER;
  // False while connected, which React Native ignores as a style. The fading stops no press by
  // itself, so the cards are disabled separately.
  const whileOffline = !isConnected && styles.dimmed;
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.column}>
      <InformationCard
        title={supportTexts('phoneLabel')}
        text={phoneNumber}
        iconType={InformationCardIconType.PHONE}
        onPress={openPhoneDialer(phoneNumber)}
        testID="support-call"
      />
      <InformationCard
        title={supportTexts('emailLabel')}
        text={CONTACT_EMAIL}
        iconType={InformationCardIconType.EMAIL}
        disabled={!isConnected}
        onPress={() => openEmail(panel)}
        containerStyle={whileOffline}
        testID="support-email"
      />
      <InformationCardGroup
        groupTitle={supportTexts('learnMore')}
        cards={getLearnMoreGroupParams(isConnected)}
        containerStyle={[styles.group, whileOffline]}
        titleStyle={styles.groupTitle}
      />
      {hasChat && isSupportChatSupported && (
        <InformationCard
          title={supportTexts('chatWithUs')}
          text={supportTexts('launchChat')}
          iconType={InformationCardIconType.CHAT}
          disabled={!isConnected}
          onPress={initializeAndOpenChatWithSupport(dispatch)}
          containerStyle={whileOffline}
          testID="support-chat"
        />
      )}
    </ScrollView>
  );
}

/** Loads the contact details when the screen opens, or as soon as the home is known. */
function useContactInfo(): void {
  const dispatch = useAppDispatch();
  const buildingId = useAppSelector(buildingIdSelector);
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  // The request needs both ids, and either may arrive after the screen has opened. The effect runs
  // again when one of them changes, so a switch to another home loads anew, while a mere new
  // render sends nothing.
  useEffect(() => {
    if (buildingId && panelId) dispatch(getContactInfo({ variables: { buildingId, panelId } }));
  }, [dispatch, buildingId, panelId]);
}

/**
 * The distances come from `gap`: 24 between the cards of the column and 12 within the group. The
 * group's title has its bottom margin set to 0 so that it does not add to those 12.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  column: { gap: 24, paddingHorizontal: 24, paddingTop: 16, paddingBottom: 40 },
  group: { gap: 12 },
  groupTitle: { marginBottom: 0 },
  dimmed: { opacity: 0.6 },
});
