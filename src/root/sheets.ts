import type { ComponentType } from 'react';
import { ErrorSheet } from '@/gen3/sheets/ErrorSheet';
import { FileSuccessfullyDownloaded } from '@/shell/sheets/FileSuccessfullyDownloaded';
import { GenericError } from '@/shell/sheets/GenericError';
import { ShareOrDownloadData } from '@/shell/sheets/ShareOrDownloadData';
import { gen3Texts } from '@/texts/gen3';
import { i18n } from '@/texts/legacy';

/** Points, or a share of the window's height within the safe area. */
export type SheetSize = number | `${number}%`;

/**
 * Every sheet that `openSheet` knows. Those here come with the host, so that a failure can be shown
 * without internet. One that brings code of its own is lazy:
 * `HomeSelector: sheet(lazyComponent(async () => (await import('…')).HomeSelector), [420, '100%'])`.
 */
export const sheetScreenOptions = {
  ErrorSheet: sheet(ErrorSheet, 337, gen3Texts.t('errors:errorSheet.title')),
  FileSuccessfullyDownloaded: sheet(
    FileSuccessfullyDownloaded,
    391,
    i18n.t('sheets.fileSuccessfullyDownloaded.title'),
  ),
  GenericError: sheet(GenericError, 337, i18n.t('errors.common.somethingWentWrong')),
  ShareOrDownloadData: sheet(ShareOrDownloadData, 341, i18n.t('sheets.shareOrDownloadData.title')),
};

function sheet<Props>(
  component: ComponentType<Props>,
  /** One size, or one for each of `SheetSnapPoints`. */
  snapPoints: SheetSize | SheetSize[],
  /** Without it, a browser calls the sheet by its first heading. */
  spokenName?: string,
) {
  return { component, snapPoints, spokenName };
}

type Table = typeof sheetScreenOptions;

declare module '@/shell/sheets' {
  interface Sheets extends Table {}
}
