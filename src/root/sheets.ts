import type { ComponentType } from 'react';
import { ErrorSheet } from '@/gen3/sheets/ErrorSheet';
import { lazyLayer } from '@/shell/lazyLayer';
import { closeSheet, goBackOneSheet } from '@/shell/sheets';
import { FileSuccessfullyDownloaded } from '@/shell/sheets/FileSuccessfullyDownloaded';
import { GenericError } from '@/shell/sheets/GenericError';
import { ShareOrDownloadData } from '@/shell/sheets/ShareOrDownloadData';
import { gen3Texts } from '@/texts/gen3';
import { i18n } from '@/texts/legacy';

/** Points, or a share of the window's height within the safe area. */
export type SheetSize = number | `${number}%`;

/**
 * Every sheet that `openSheet` knows. The code of a `sheet` is loaded with the sheet host, so that a
 * failure can be shown without internet. A `gen3Sheet` loads its own code lazily.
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
  ContinueWithoutSaveWarning: gen3Sheet(
    async () =>
      (await import('@/gen3/sheets/warnings/ContinueWithoutSaveWarning'))
        .ContinueWithoutSaveWarning,
    404,
  ),
  CriticalBreakerMaxWarning: gen3Sheet(
    async () =>
      (await import('@/gen3/sheets/warnings/CriticalBreakerMaxWarning')).CriticalBreakerMaxWarning,
    [400, '100%'],
  ),
  KindraPrioritiesWarnings: gen3Sheet(
    async () =>
      (await import('@/gen3/sheets/warnings/KindraPrioritiesWarnings')).KindraPrioritiesWarnings,
    403,
  ),
  TurnOnKindraBreakerWarning: gen3Sheet(
    async () =>
      (await import('@/gen3/sheets/warnings/TurnOnKindraBreakerWarning'))
        .TurnOnKindraBreakerWarning,
    485,
  ),
  BreakerSafetyWall: gen3Sheet(
    async () => (await import('@/gen3/sheets/warnings/BreakerSafetyWall')).BreakerSafetyWall,
    451,
  ),
  AddHomeMember: gen3Sheet(
    async () => (await import('@/gen3/sheets/home-members/AddHomeMember')).AddHomeMember,
    [475, '100%'],
  ),
  HomeMemberInviteSent: gen3Sheet(
    async () =>
      (await import('@/gen3/sheets/home-members/HomeMemberInviteSent')).HomeMemberInviteSent,
    350,
    undefined,
    goBackOneSheet,
  ),
  HomeMemberAlreadyExist: gen3Sheet(
    async () =>
      (await import('@/gen3/sheets/home-members/HomeMemberAlreadyExist')).HomeMemberAlreadyExist,
    420,
  ),
  EditCircuitName: gen3Sheet(
    async () => (await import('@/gen3/sheets/circuit-name/EditCircuitName')).EditCircuitName,
    [457, 602, '100%'],
  ),
  EditPanel: gen3Sheet(async () => (await import('@/gen3/sheets/panel/EditPanel')).EditPanel, 332),
  EditPanelNameLegacy: gen3Sheet(
    async () => (await import('@/gen3/sheets/panel/EditPanelNameLegacy')).EditPanelNameLegacy,
    ['55%', '100%'],
  ),
  SendBreakerMap: gen3Sheet(
    async () => (await import('@/gen3/sheets/panel/SendBreakerMap')).SendBreakerMap,
    '100%',
  ),
  BreakerMapSent: gen3Sheet(
    async () => (await import('@/gen3/sheets/panel/BreakerMapSent')).BreakerMapSent,
    420,
    undefined,
    goBackOneSheet,
  ),
  EditPanelName: gen3Sheet(
    async () => (await import('@/gen3/sheets/panel/EditPanelName')).EditPanelName,
    ['55%', '100%'],
  ),
  ConnectionHelp: gen3Sheet(
    async () => (await import('@/gen3/sheets/connection/ConnectionHelp')).ConnectionHelp,
    '100%',
  ),
  ConnectionWarning: gen3Sheet(
    async () => (await import('@/gen3/sheets/connection/ConnectionWarning')).ConnectionWarning,
    [497, 551],
  ),
  UnreliableWifiNetwork: gen3Sheet(
    async () =>
      (await import('@/gen3/sheets/connection/UnreliableWifiNetwork')).UnreliableWifiNetwork,
    [460, '100%'],
  ),
  HomeSelector: gen3Sheet(
    async () => (await import('@/gen3/sheets/home-selector/HomeSelector')).HomeSelector,
    [420, '100%'],
    gen3Texts.t('homeSelector.title'),
  ),
};

function sheet<Props>(
  component: ComponentType<Props>,
  /** One size, or one for each of `SheetSnapPoints`. The last one also stands for missing ones. */
  snapPoints: SheetSize | SheetSize[],
  /** The sheet's name for screen readers. Without one, a browser calls the sheet by its first heading. */
  spokenName?: string,
  /**
   * What a tap beside the sheet, a drag and the back button do. `goBackOneSheet` suits a notice
   * that may arrive late: it leaves the sheets beneath open.
   */
  dismiss = closeSheet,
) {
  return { component, snapPoints, spokenName, dismiss };
}

function gen3Sheet<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  snapPoints: SheetSize | SheetSize[],
  spokenName?: string,
  dismiss?: () => void,
) {
  return sheet(lazyLayer(load, 'gen3'), snapPoints, spokenName, dismiss);
}

type Table = typeof sheetScreenOptions;

declare module '@/shell/sheets' {
  interface Sheets extends Table {}
}
