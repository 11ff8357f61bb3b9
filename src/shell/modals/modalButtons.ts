import { EventEmitter } from 'eventemitter3';

/** What the buttons of an alert tell the screen that opened it. */
export enum ModalButtonEvents {
  GRAPHQL_NETWORK_ERROR = 'GraphQLNetworkError',
  ACCOUNT_INFORMATION_SAVE = 'AccountInformationSave',
  HOME_INFORMATION_SAVE = 'HomeInformationSave',
  SETTINGS_CANCEL_SAVE = 'SettingsCancelSave',
  BACKUP_BROWNOUT_RISK_UNDERSTAND = 'BackupBrownoutRikUnderstand',
  BACKUP_BROWNOUT_RISK_DONT_REMIND = 'BackupBrownoutRiskDontRemind',
  BACKUP_SWAP_WEXO_DRIVES = 'BackupSwapWexoDrives',
}

export const ModalButtonEventEmitter = new EventEmitter<ModalButtonEvents>();
