/*
 * Confirms that the breaker map was sent and names the user's email address. Closing by either
 * route goes back one sheet.
 */
import { useGetUserEmail } from '@/gen3/state/graphql/user';
import { goBackOneSheet } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { CloseButton, NoticeSheet } from '../parts/NoticeSheet';

const ID = 'breaker-map-sent-sheet';

export function BreakerMapSent() {
  const { t } = useTranslation();
  // While the user's data is absent, the subtitle is filled with an empty address instead of
  // undefined.
  const userEmail = useGetUserEmail().data?.currentUser?.email ?? '';
  return (
    <NoticeSheet
      testID={ID}
      icon="check"
      iconColor="mint.400"
      title={t('panelView.breakerMapSent.title')}
      subtitle={t('panelView.breakerMapSent.subtitle', { userEmail })}
      onClose={goBackOneSheet}
    >
      <CloseButton testID={`${ID}-footer-close-button`} onPress={goBackOneSheet} />
    </NoticeSheet>
  );
}
