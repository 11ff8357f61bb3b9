/*
 * Lists the home's members from the store and opens the form that invites another. `useMembers`
 * requests them when the panel's id is known or changes, and again on an `UPDATE` event or a
 * retry. The component reads no response itself: the rows follow the store, so members already
 * there stay visible while a new request runs or after it fails.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getBuildingUsers } from '@/legacy/api/operations/getBuildingUsers';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { useEventListener } from '@/shell/hooks';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { buildingSelector, mostUpstreamPanelIdSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { SubmitButton } from '../forms/SubmitButton';
import { page } from '../styles';
import { openAddMemberModal } from './AddMemberModal';
import { HomeMemberEvents, HomeMembersEmitter } from './homeMembersEvents';
import { MemberRow } from './MemberRow';

/** Everybody who may see and control the home, and the way to invite one more. */
export function HomeMembers() {
  const { bottom } = useSafeAreaInsets();
  const { members, hasFailed, load } = useMembers();
  // An invitation that failed needn't be typed again.
  const [unsentEmail, setUnsentEmail] = useState('');

  // The modal gets the address of this render, and the state is then emptied. Only a failure fills
  // it again, so after a success the next invitation starts blank.
  const invite = () => {
    openAddMemberModal({ initialEmail: unsentEmail, onFailure: setUnsentEmail });
    setUnsentEmail('');
  };

  return (
    <View style={page.screen}>
      <ScrollView contentContainerStyle={page.column}>
        {members.length === 0 &&
          (hasFailed ? (
            <NotLoaded message={i18n.t('screens.HomeMembers.notLoaded')} onTryAgain={load} />
          ) : (
            <LoadingIndicator size={48} testID="members-loading-indicator" />
          ))}
        <View role="list" style={styles.list}>
          {members.map((member, index) => (
            <MemberRow key={member.userId} member={member} index={index} />
          ))}
        </View>
      </ScrollView>
      <View style={[styles.footer, { paddingBottom: bottom + 32 }]}>
        <SubmitButton
          text={i18n.t('screens.HomeMembers.inviteTitle')}
          onPress={invite}
          testID="add-member-button"
        />
      </View>
    </View>
  );
}

function useMembers() {
  const dispatch = useAppDispatch();
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const members = useAppSelector((state) => buildingSelector(state).users);
  const [hasFailed, setFailed] = useState(false);
  const load = () => {
    // Cleared first, so that a retry with no members replaces the failure card with the spinner.
    setFailed(false);
    dispatch(
      getBuildingUsers({
        variables: { panelId },
        // With no members the failure card tells of the error, so the request shows no alert of
        // its own. With members that card stays hidden, and a refusal needs the alert.
        onError: () => setFailed(true),
        alerts: members.length ? 'ifRefused' : 'never',
      }),
    );
  };
  // `load` is a new function in each render. As an effect event it uses the latest values without
  // being a dependency, so the effect runs for a new panel id and not after each render.
  const loadAtFirst = useEffectEvent(load);
  useEffect(() => {
    if (panelId) loadAtFirst();
  }, [panelId]);
  useEventListener(HomeMembersEmitter, HomeMemberEvents.UPDATE, load);
  return { members, hasFailed, load };
}

const styles = StyleSheet.create({
  list: { rowGap: 8 },
  footer: { paddingTop: 16, paddingHorizontal: 24 },
});
