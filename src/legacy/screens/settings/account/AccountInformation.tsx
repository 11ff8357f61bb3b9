import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { getAccountInformation } from '@/legacy/api/operations/getAccountInformation';
import { formatUSPhoneNumber } from '@/shell/phoneNumber';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { buildingIdSelector, userSelector } from '@/store/selectors';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { page } from '../styles';
import { FormAccountInformation } from './FormAccountInformation';

/** The homeowner's name, phone number and e-mail address. */
export function AccountInformation() {
  const { userId, fullName, email, phoneNumber } = useAppSelector(userSelector);
  const hasAsked = useAccountQuery();

  // An account may have no phone number at all.
  if (!userId || !email || !(phoneNumber || hasAsked)) {
    return (
      <View style={page.screen}>
        <LoadingIndicator size={48} testID="profile-loading-indicator" />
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

/** Asks for the account once, and tells whether that has ended. */
function useAccountQuery(): boolean {
  const dispatch = useAppDispatch();
  const buildingId = useAppSelector(buildingIdSelector);
  const [hasEnded, setEnded] = useState(false);
  const ask = useEffectEvent(() => {
    const end = () => setEnded(true);
    dispatch(getAccountInformation({ variables: { buildingId }, onComplete: end, onError: end }));
  });
  useEffect(() => ask(), []);
  return hasEnded;
}
