import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { buildTranslate } from '@/texts/legacy';
import { dropdownRef } from './dropdownAlert';
import {
  clearAfterBuildingChange,
  logout,
  showSuccessCodepushUpdateDropdown,
} from './sharedActions';

export { showSuccessCodepushUpdateDropdown };

/** What a tap on the dropdown does. */
export const DropdownOnTapActions = {
  GO_TO_COS_MODAL: 'GO_TO_COS_MODAL',
  NO_ACTION: 'NO_ACTION',
  GO_TO_BACKUP_COMMUNICATION_LOST_SCREEN: 'GO_TO_BACKUP_COMMUNICATION_LOST_SCREEN',
} as const;
export type DropdownOnTapActions = keyof typeof DropdownOnTapActions;

export type Dropdown = {
  isInfoDropDown: boolean;
  isDropdownAlertShown: boolean;
  type: 'info' | 'success' | 'error';
  title: string;
  message?: string;
  /** The `AlertDismissEvents` name that is emitted when the dropdown closes, by hand or by itself. */
  onDismissResolution?: string;
  onTap: DropdownOnTapActions;
  /** The dropdown doesn't close by itself. */
  alwaysOpened: boolean;
  displayArrow?: boolean;
};

export type DropdownRequest = Pick<Dropdown, 'type' | 'title' | 'message'> &
  Partial<Pick<Dropdown, 'onTap' | 'onDismissResolution' | 'displayArrow' | 'alwaysOpened'>>;

export type AlertState = { dropdown: Dropdown };

const initialState: AlertState = {
  dropdown: {
    isInfoDropDown: false,
    isDropdownAlertShown: false,
    type: 'info',
    title: '',
    message: '',
    onDismissResolution: undefined,
    onTap: DropdownOnTapActions.NO_ACTION,
    alwaysOpened: false,
  },
};

const translate = buildTranslate('common.update');

/** Keeps nothing of the previous notice, neither its tap action nor how long it stays open. */
function show(state: AlertState, request: DropdownRequest) {
  // A notice from before the dropdown's host is drawn is dropped: it would appear late, or never.
  if (!dropdownRef.current) return;
  state.dropdown = {
    ...initialState.dropdown,
    ...request,
    isDropdownAlertShown: true,
    isInfoDropDown: request.type === 'info',
  };
}

const alert = createSlice({
  name: 'alert',
  initialState,
  reducers: {
    showDropdown: (state, { payload }: PayloadAction<DropdownRequest>) => show(state, payload),
    hideDropdown({ dropdown }) {
      dropdown.isDropdownAlertShown = false;
      dropdown.onDismissResolution = undefined;
      dropdown.alwaysOpened = false;
      dropdown.onTap = DropdownOnTapActions.NO_ACTION;
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(logout, () => initialState)
      .addCase(clearAfterBuildingChange, () => initialState)
      .addCase(showSuccessCodepushUpdateDropdown, (state) =>
        show(state, {
          type: 'success',
          title: translate('title'),
          message: translate('subtitle'),
        }),
      );
  },
});

export const { showDropdown, hideDropdown } = alert.actions;
export const alertReducer = alert.reducer;

export const dropdownSelector = (state: { alert: AlertState }): Dropdown => state.alert.dropdown;
