/*
 * Turns a boolean into one of two panel commands, waits for the outcome and reports it. Success
 * goes through the caller's `tell`, while a failure is logged, captured for Sentry and passed to
 * `tellUnsaved`.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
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

/** Sends the setting to the panel, and then tells the homeowner whether the panel has accepted it. */
export async function saveOverloadProtection(
  tell: (notice: UnknownAction) => void,
  { panelId, active }: { panelId: string; active: boolean },
): Promise<void> {
  try {
    const send = active ? TraitService.enableEMSStatus : TraitService.disableEMSStatus;
    // Two waits in a row: one for sending, one for the response to the command. Success is told
    // only after both, and a rejection of either lands in the catch.
    await waitForCommandResponse(await send(panelId));
    tell(saved);
  } catch (error) {
    console.error(FAILURE);
    SentryService.captureMessage(FAILURE);
    tellUnsaved(error);
  }
}
