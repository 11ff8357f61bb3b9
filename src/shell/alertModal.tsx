import type { Action } from '@reduxjs/toolkit';
import type { ComponentType, ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { ModalHandler } from './modals';

export const AlertModalTypes = {
  ALERT_SUCCESS: 'successAlert',
  ALERT_ERROR: 'errorAlert',
  ALERT_WEXO: 'wexoAlert',
  NO_ICON: 'noIcon',
} as const;
export type AlertModalTypes = (typeof AlertModalTypes)[keyof typeof AlertModalTypes];

export const ModalButtonType = {
  PLAIN: 'plain',
  PRIMARY: 'primary',
  DANGER: 'danger',
  DELETE: 'delete',
  SAVE: 'save',
  PLAINGRAY: 'plaingray',
  PLAINGRAYBIG: 'plaingraybig',
} as const;
export type ModalButtonType = (typeof ModalButtonType)[keyof typeof ModalButtonType];

export interface ModalButton {
  text: string;
  buttonType?: ModalButtonType;
  /** Does all that a press should do. It also has to close the modal itself. */
  callback?: () => void;
  /** Dispatched at a press, before the modal closes. Ignored if there is a callback. */
  action?: Action;
}

export interface AlertContent {
  title?: string;
  /** A text with markdown, or anything else to show in its place. */
  text?: ReactNode;
  errorCode?: number;
}

export interface AlertStyles {
  titleStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<ViewStyle>;
}

export interface AlertOptions {
  allowToCloseWithoutTapButton?: boolean;
  disableBlur?: boolean;
}

export interface AlertModalProps extends AlertContent, AlertStyles {
  type?: AlertModalTypes;
  buttons?: readonly ModalButton[];
  testID?: string;
}

let AlertView: ComponentType<AlertModalProps> = () => null;

/** Called once at the start, with the component that draws an alert. */
export function setAlertModalView(view: ComponentType<AlertModalProps>): void {
  AlertView = view;
}

/** Shows an alert in the app's modal sheet. */
export function showAlertModal(
  type: AlertModalTypes | undefined,
  content: AlertContent,
  testID?: string,
  buttons?: readonly ModalButton[],
  styles?: AlertStyles,
  { allowToCloseWithoutTapButton, disableBlur }: AlertOptions = {},
): void {
  ModalHandler.open(
    () => <AlertView type={type} {...content} {...styles} testID={testID} buttons={buttons} />,
    { name: content.title, allowToCloseWithoutTapButton, disableBlur },
  );
}
