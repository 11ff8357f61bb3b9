import { CREATE_A_SUPPORT_REQUEST_URL } from '@/gen3/navigation/webAddresses';
import { openOutside } from '@/platform/openOutside';
import { isSupportChatSupported } from '@/platform/supportChat';
import { ZendeskMessagingService } from '@/shell/services/supportChat';

/** The chat runs on phones only. A browser reaches the same people through their request form. */
export function openSupportChat(): void {
  if (isSupportChatSupported) ZendeskMessagingService.openMessagingViewForGen3();
  else openOutside(CREATE_A_SUPPORT_REQUEST_URL);
}
