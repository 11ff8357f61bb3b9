/*
 * Gets a phone number into the account and the identity provider, has a code sent to it and opens
 * the code screen. The steps run strictly in that order, and a failure at one of them stops the
 * rest. The account is loaded on mount, and its number fills the field until something is typed.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { SentryService } from '@/core/crashReports';
import { getAccountInformation } from '@/legacy/api/operations/getAccountInformation';
import { setAccountInformation } from '@/legacy/api/operations/setAccountInformation';
import { formatUSPhoneNumber, parseUSPhoneNumber } from '@/legacy/components/forms/phoneNumber';
import { inTurn } from '@/shell/graphql/inTurn';
import { tellInAlert } from '@/shell/graphql/requestErrors';
import { useBusyAction, useOwnScreen } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { AuthService } from '@/shell/services/auth';
import { untilSignOut } from '@/shell/signOut';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { buildingIdSelector, userSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { useMFAConfigContext } from './MFAConfig';

const translate = buildTranslate('screens.SetupSMS');

export enum PhoneNumberVerificationErrors {
  LIMIT_EXCEEDED = 'LimitExceededException',
  INVALID_NUMBER = 'InvalidParameterException',
}

/** The alert's text for each error that the user can act on. Other errors get a general text. */
const reasons: Record<string, string> = {
  [PhoneNumberVerificationErrors.LIMIT_EXCEEDED]: translate('attemptLimitExceeded'),
  [PhoneNumberVerificationErrors.INVALID_NUMBER]: translate('invalidPhoneFormat'),
};

/** The number that codes go to: the account's, until the homeowner types another one. */
export function useUserPhoneNumber() {
  const dispatch = useAppDispatch();
  const screen = useOwnScreen();
  const buildingId = useAppSelector(buildingIdSelector);
  const { userId, phoneNumber: stored } = useAppSelector(userSelector);
  const { currentUser, getCurrentUser } = useMFAConfigContext();
  const [typed, setMFAPhone] = useState<string>();
  // Only `undefined` means untouched. An emptied field is an empty string, which `??` keeps, so
  // the stored number doesn't jump back in while the user is deleting.
  const MFAPhone = typed ?? formatUSPhoneNumber(stored ?? '');

  const loadAccount = useEffectEvent(() =>
    dispatch(getAccountInformation({ variables: { buildingId } })),
  );
  useEffect(() => void loadAccount(), []);

  const number = parseUSPhoneNumber(MFAPhone);
  const isValid = number?.isValid() ?? false;
  // Compares parsed numbers, not texts: a stored +14155550132 and a field with (415) 555-0132 are
  // the same number, so the account isn't updated. With nothing stored, the number counts as new.
  const isNewNumber = !stored || parseUSPhoneNumber(stored)?.number !== number?.number;

  /** Saves the number in the account. Returns false after a failure, which the request layer tells. */
  const updateAccount = () =>
    inTurn(
      userId,
      () =>
        new Promise<boolean>((resolve) => {
          dispatch(
            setAccountInformation({
              variables: { userId, phoneNumber: MFAPhone },
              onComplete: () => resolve(true),
              // A promise settles once, so an `onEnd` that follows `onComplete` changes nothing;
              // on its own it means failure.
              onEnd: () => resolve(false),
            }),
          );
        }),
    );

  /** The identity provider sends codes to its own copy of the number, which can differ from the account. */
  async function updateIdentityProvider(phoneNumber: string): Promise<void> {
    const user = currentUser.current ?? (await getCurrentUser());
    // Runs even if the account's number is unchanged, since the provider may still hold an older
    // one.
    if ((await AuthService.getUserPhoneNumber(user)) === phoneNumber) return;
    await AuthService.updateUserPhoneNumber(user, phoneNumber);
    await getCurrentUser();
  }

  const [save, isLoading] = useBusyAction(async (phoneNumber: string) => {
    // Stops without an alert of its own, because the request layer has already told this failure.
    if (isNewNumber && !(await updateAccount())) return;
    // Names the step in progress. `sendCode` changes it between the two calls, so the error report
    // says which one failed.
    let action = 'Update user phone number on cognito';
    const sendCode = async () => {
      await updateIdentityProvider(phoneNumber);
      action = 'Verify Phone Number (MFA)';
      await AuthService.initiateUserPhoneNumberVerification();
    };
    try {
      await untilSignOut(sendCode());
      screen.navigate(Routes.VERIFY_SMS);
    } catch (error) {
      tellFailure(error, action);
    }
  });

  async function submit() {
    // The provider gets the parsed number, not the text with its formatting.
    if (number && isValid) await save(number.number);
  }

  return { MFAPhone, setMFAPhone, isValid, isLoading, submit };
}

function tellFailure(error: unknown, action: string): void {
  console.warn(error);
  const { code, name = '' } = error as { code?: string; name?: string };
  // The error's kind may be in `code` or in `name`; `code` goes first.
  const reason = code ?? name;
  // An unlisted kind gives `undefined` here, which leads to the general text.
  tellInAlert(error, reasons[reason]);
  // Reaching the attempt limit is told to the user but not reported.
  if (reason !== PhoneNumberVerificationErrors.LIMIT_EXCEEDED)
    SentryService.captureExceptionWithScope(error, { action });
}
