import type { Dispatch } from '@reduxjs/toolkit';
import { SentryService } from '@/core/crashReports';
import { tellUnsaved } from '@/shell/graphql/requestErrors';
import { showDropdown } from '@/store/alert';
import { i18n } from '@/texts/legacy';
import { TraitService, waitForCommandResponse } from '@/trait-client/legacy';

const FAILURE = 'Failed to toggle EMS backup';

const saved = showDropdown({
  type: 'success',
  title: i18n.t('common.infoUpdatedKindraOffGridModal.title'),
  message: i18n.t('common.infoUpdatedKindraOffGridModal.subtitle'),
});

/** Tells the panel, and then the homeowner what the panel answered. */
export async function saveOverloadProtection(
  dispatch: Dispatch,
  { panelId, active }: { panelId: string; active: boolean },
  isInFront: () => boolean,
): Promise<void> {
  try {
    const send = active ? TraitService.enableEMSStatus : TraitService.disableEMSStatus;
    await waitForCommandResponse(await send(panelId));
    if (isInFront()) dispatch(saved);
  } catch (error) {
    console.error(FAILURE);
    SentryService.captureMessage(FAILURE);
    tellUnsaved(error);
  }
}
