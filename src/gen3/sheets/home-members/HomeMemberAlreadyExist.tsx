/*
 * Tells the user that the given address already belongs to a member of the home. It has no logic
 * of its own: the email goes into the subtitle, and NoticeSheet and CloseButton do the rest.
 */
import { useTranslation } from '@/texts/gen3';
import { CloseButton, NoticeSheet } from '../parts/NoticeSheet';

const ID = 'home-member-already-exist-information-sheet';

export function HomeMemberAlreadyExist({ email }: { email: string }) {
  const { t } = useTranslation();
  return (
    <NoticeSheet
      testID={ID}
      icon="info"
      iconTestID={`${ID}-icon`}
      title={t('settings:homeMemberSetting.homeMemberAlreadyExist.headerTitle')}
      subtitle={t('settings:homeMemberSetting.homeMemberAlreadyExist.headerSubtitle', { email })}
    >
      <CloseButton testID={`${ID}-footer-close-button`} />
    </NoticeSheet>
  );
}
