/*
 * Confirms that an invitation went to the given address. Both ways of closing, the sheet's own
 * onClose and the footer button, use goBackOneSheet rather than closeSheet, so they must be
 * changed together.
 */
import { goBackOneSheet } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { CloseButton, NoticeSheet } from '../parts/NoticeSheet';

const ID = 'home-member-invite-sent-information-sheet';

export function HomeMemberInviteSent({ email }: { email: string }) {
  const { t } = useTranslation();
  return (
    <NoticeSheet
      testID={ID}
      icon="circleConfirm"
      iconColor="mint.400"
      iconTestID={`${ID}-icon`}
      title={t('settings:homeMemberSetting.homeMemberInviteSent.headerTitle')}
      subtitle={t('settings:homeMemberSetting.homeMemberInviteSent.headerSubtitle', { email })}
      onClose={goBackOneSheet}
    >
      <CloseButton testID={`${ID}-footer-close-button`} onPress={goBackOneSheet} />
    </NoticeSheet>
  );
}
