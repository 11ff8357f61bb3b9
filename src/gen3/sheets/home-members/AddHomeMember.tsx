/*
 * Collects an email address and invites its owner to the current site. A press of the button ends
 * in one of three ways: a malformed address shows the error, an existing member opens another
 * sheet, and anything else is trimmed and sent through the mutation. Success leads to the
 * HomeMemberInviteSent message. The error can be set by the keyboard hiding or by the button,
 * while typing can just clear it.
 */
import { useMutation } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard } from 'react-native';
import { emptyCallback } from '@/core/utilities';
import { appState } from '@/gen3/state/appState';
import { currentSiteIdSelector } from '@/gen3/state/selectors';
import { useBusyAction } from '@/shell/hooks/busyAction';
import { queryClient } from '@/shell/queryClient';
import { openSheet } from '@/shell/sheets';
import { isEmailAddress } from '@/shell/validation';
import { useTranslation } from '@/texts/gen3';
import { MobileFrontendServiceMethods } from '@/trait-client/gen3/methods';
import { callGrpcOnce } from '@/trait-client/gen3/queries/callGrpc';
import { siteUsersQueryKey } from '@/trait-client/gen3/queries/frontendQueries';
import { Button, TextInput } from '@/ui-kit';
import { FormSheet } from '../parts/FormSheet';
import { prepareToTell } from '../parts/tellDone';

const ID = 'add-home-member-sheet';

type Props = { checkIfHomeMemberAlreadyExists: (email: string) => boolean };

/** Invites someone to the current home. */
export function AddHomeMember({ checkIfHomeMemberAlreadyExists }: Props) {
  const { t } = useTranslation();
  const [email, setEmail] = useState('');
  // Starts as true so that the untouched field shows no error. The empty field is kept from being
  // sent by the button's separate check for an empty text.
  const [isValidEmail, setIsValidEmail] = useState(true);
  const { mutateAsync } = useMutation({ mutationFn: inviteToCurrentSite });
  const [invite, isInviting] = useBusyAction((address: string) => {
    // Prepared before the request starts, but used after it has succeeded.
    const tell = prepareToTell();
    const tellInvited = () => tell('HomeMemberInviteSent', { email: address });
    // The rejection handler stands beside tellInvited instead of in a later catch, so it covers a
    // failed request but not an error thrown by tellInvited itself.
    return mutateAsync(address).then(tellInvited, emptyCallback);
  });

  // The keyboard listener is registered once, on mount. As an effect event this reads the latest
  // email; a plain closure would keep checking the empty text of the first render.
  const checkEmail = useEffectEvent(() => setIsValidEmail(isEmailAddress(email)));
  useEffect(() => {
    const hidden = Keyboard.addListener('keyboardDidHide', () => checkEmail());
    return () => hidden.remove();
  }, []);

  function type(text: string) {
    setEmail(text);
    // The address is checked when the keyboard hides. In a browser no keyboard does, so the button
    // that a wrong address has disabled is enabled here.
    if (isEmailAddress(text)) setIsValidEmail(true);
  }

  function send() {
    // Checked again because the button can be pressed before the keyboard has hidden: after typing
    // a partial address, isValidEmail is still true and the button enabled.
    if (!isEmailAddress(email)) setIsValidEmail(false);
    else if (checkIfHomeMemberAlreadyExists(email)) openSheet('HomeMemberAlreadyExist', { email });
    else invite(email.trim());
  }

  return (
    <FormSheet
      testID={ID}
      title={t('settings:homeMemberSetting.addAHomeMember')}
      subtitle={t('settings:homeMemberSetting.addHomeMember.headerSubtitle')}
      buttons={
        <Button
          testID={`${ID}-send-invite-button`}
          variant="primary"
          label={t('settings:homeMemberSetting.addHomeMember.sendInvite')}
          disabled={!isValidEmail || email === ''}
          loading={isInviting}
          onPress={send}
        />
      }
    >
      <TextInput
        testID={`${ID}-text-input`}
        fieldLabel={t('settings:homeMemberSetting.addHomeMember.emailAddress')}
        placeholder={t('settings:homeMemberSetting.addHomeMember.emailAddress')}
        keyboardType="email-address"
        value={email}
        showError={!isValidEmail}
        errorText={t('settings:homeMemberSetting.addHomeMember.emailFormatError')}
        onChangeText={type}
      />
    </FormSheet>
  );
}

async function inviteToCurrentSite(email: string): Promise<void> {
  // The site is read from the store when the request runs, not when the sheet was rendered.
  // Without a site the function throws before sending, and the member list isn't invalidated.
  const siteId = currentSiteIdSelector(appState.getState());
  if (!siteId) throw new Error('Current site ID not set');
  // The members are fetched after a failure too: if the answer was lost, they show whether the
  // invitation was sent.
  await callGrpcOnce(MobileFrontendServiceMethods.InviteUserForSite, {
    userEmail: email,
    siteId,
  }).finally(() => void queryClient.invalidateQueries({ queryKey: siteUsersQueryKey }));
}
