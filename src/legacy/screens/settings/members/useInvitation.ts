import { Keyboard } from 'react-native';
import type {
  addHomeownerMutation,
  addHomeownerMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { makeRequest, recordedAs } from '@/shell/graphql/request';
import { tellUnsaved } from '@/shell/graphql/requestErrors';
import { useBusyAction, useCloseOwnModal, useOwnScreen } from '@/shell/hooks';
import { isEmailAddress } from '@/shell/validation';
import { showDropdown } from '@/store/alert';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { buildingIdSelector, buildingSelector } from '@/store/selectors';
import { buildTranslate, i18n } from '@/texts/legacy';
import { useField } from '../forms/useField';
import { HomeMemberEvents, HomeMembersEmitter } from './homeMembersEvents';

const translate = buildTranslate('screens.HomeMembers');

export const ADD_HOMEOWNER = gql<addHomeownerMutation, addHomeownerMutationVariables>`
  mutation addHomeowner($email: ID!, $buildingId: ID!) {
    result: addHomeowner(email: $email, buildingId: $buildingId) {
      userId
      email
    }
  }
`;

export interface InvitationOptions {
  initialEmail?: string;
  onFailure?: (email: string) => void;
}

const alreadyExists = (email: string) =>
  showDropdown({
    type: 'info',
    title: translate('alreadyExistsModal.title'),
    message: translate('alreadyExistsModal.subtitle', { email }),
  });

const invited = () =>
  showDropdown({
    type: 'success',
    title: translate('successModal.title'),
    message: translate('successModal.subtitle'),
  });

export function useInvitation({ initialEmail, onFailure }: InvitationOptions) {
  const dispatch = useAppDispatch();
  const buildingId = useAppSelector(buildingIdSelector);
  const members = useAppSelector((state) => buildingSelector(state).users);
  const field = useField(initialEmail);
  const closeModal = useCloseOwnModal();
  const { tell } = useOwnScreen();

  const [send, isSending] = useBusyAction(async () => {
    const email = field.value.trim();
    if (!isEmailAddress(email)) return field.setError(i18n.t('errors.invalidEmailInvitation'));
    Keyboard.dismiss();
    if (members.some((member) => member.email === email)) {
      closeModal();
      dispatch(alreadyExists(email));
      return;
    }
    await makeRequest({
      document: ADD_HOMEOWNER,
      variables: { email, buildingId },
      context: { ...recordedAs(AnalyticsObject.USER, AnalyticsAction.ADDED), alerts: 'never' },
      onComplete: () => {
        closeModal();
        tell(invited());
      },
      onError: (error) => {
        closeModal();
        onFailure?.(email);
        tellUnsaved(error);
      },
    });
    // Even without an answer: the list then shows whether the invitation was sent.
    HomeMembersEmitter.emit(HomeMemberEvents.UPDATE);
  });

  return { email: field.props, canSend: !!field.value && !field.error, send, isSending };
}
