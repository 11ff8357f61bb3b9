/*
 * Loads the homeowner's account and hands it to the form. Values already in the store show at once
 * while the request runs; otherwise a loading indicator is shown, or after a failure a message
 * with a way to try again.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { getAccountInformation } from '@/legacy/api/operations/getAccountInformation';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { formatUSPhoneNumber } from '@/legacy/components/forms/phoneNumber';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { buildingIdSelector, userSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { page } from '../styles';
import { FormAccountInformation } from './FormAccountInformation';

/** The homeowner's name, phone number and e-mail address. */
export function AccountInformation() {
  const { userId, fullName, email, phoneNumber } = useAppSelector(userSelector);
  const { status, ask } = useAccountQuery();

  // An account may have no phone number at all.
  if (!userId || !email || !(phoneNumber || status === 'loaded')) {
    // Once the stored values are complete, a failed request no longer leads here, and the form
    // stays.
    return (
      <View style={page.screen}>
        {status === 'failed' ? (
          <NotLoaded message={i18n.t('screens.Profile.notLoaded')} onTryAgain={ask} />
        ) : (
          <LoadingIndicator size={48} testID="profile-loading-indicator" />
        )}
      </View>
    );
  }
  return (
    <FormAccountInformation
      userId={userId}
      oldName={fullName ?? ''}
      oldPhone={formatUSPhoneNumber(phoneNumber ?? '')}
      oldEmail={email}
    />
  );
}

/** Asks for the account when the screen opens. */
function useAccountQuery() {
  const dispatch = useAppDispatch();
  const buildingId = useAppSelector(buildingIdSelector);
  // Decides about alerts: with no phone number stored, the request raises none.
  const isKnown = useAppSelector((state) => Boolean(userSelector(state).phoneNumber));
  const [status, setStatus] = useState<'loading' | 'loaded' | 'failed'>('loading');
  const ask = () => {
    // Needed for a second try, where it replaces the failure message with the loading indicator.
    setStatus('loading');
    dispatch(
      getAccountInformation({
        variables: { buildingId },
        onComplete: () => setStatus('loaded'),
        onError: () => setStatus('failed'),
        alerts: isKnown ? 'ifRefused' : 'never',
      }),
    );
  };
  // The effect event lets the effect below call ask with current values and still have no
  // dependencies, so the request goes out on opening and isn't repeated when the building changes.
  const askAtFirst = useEffectEvent(ask);
  useEffect(() => askAtFirst(), []);
  return { status, ask };
}
