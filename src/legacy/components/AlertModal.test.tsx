/*
 * Renders `AlertModal` with a store whose reducer is a mock, so that a test can see what a press
 * dispatches. Closing and opening go through spies on `ModalHandler` that do nothing but record.
 * The last test leaves the component out and checks what `showAlertModal` passes to the handler.
 */
import { configureStore } from '@reduxjs/toolkit';
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { AlertModalTypes, showAlertModal } from '@/shell/alertModal';
import { ModalHandler } from '@/shell/modals';
import { AlertModal } from './AlertModal';
import { CustomIcon } from './CustomIcon';
import { FontsTavelin, PaletteTavelin } from './theme';

const close = jest.spyOn(ModalHandler, 'close').mockImplementation(() => {});
const reducer = jest.fn(() => ({}));
const action = { type: 'api/getSpacesStartPolling' };

const show = (props: ComponentProps<typeof AlertModal>) =>
  render(
    <Provider store={configureStore({ reducer })}>
      <AlertModal {...props} />
    </Provider>,
  );
/**
 * The store sends actions of its own when it is created, so a count of calls would say nothing.
 * The test looks for this very object.
 */
const dispatched = () => reducer.mock.calls.some(([, sent]: unknown[]) => sent === action);

// The mocks are shared by the whole file, and each row must see just its own press.
beforeEach(() => {
  close.mockClear();
  reducer.mockClear();
});

type Outcome = { called: boolean; sent: boolean; closed: boolean };

test.each<[string, { callback?: jest.Mock; action?: typeof action }, Outcome]>([
  ['a callback alone', { callback: jest.fn() }, { called: true, sent: false, closed: false }],
  ['both', { callback: jest.fn(), action }, { called: true, sent: false, closed: false }],
  ['an action', { action }, { called: false, sent: true, closed: true }],
  ['neither', {}, { called: false, sent: false, closed: true }],
])('a button with %s', (_, button, expected) => {
  // Without a `buttonType` the button is a primary one, which gives it the test id used below.
  show({ buttons: [{ text: 'Try Again', ...button }] });
  fireEvent.press(screen.getByTestId('alert-modal-button-primary'));
  expect({
    called: !!button.callback?.mock.calls.length,
    sent: dispatched(),
    closed: !!close.mock.calls.length,
  }).toEqual(expected);
});

test('a text is markdown, an element stands as it is', () => {
  show({ text: 'Your changes were **not** saved' });
  expect(screen.getByText('not')).toHaveStyle({
    fontFamily: FontsTavelin.bold,
    color: PaletteTavelin.gray600,
  });
  // `screen` now stands for this second rendering. The asterisks must survive, and `getByText`
  // throws if they don't.
  show({ text: <Text>**raw**</Text> });
  screen.getByText('**raw**');
});

test.each([
  [1234, 1],
  [0, 0],
  [-1, 0],
  [undefined, 0],
])('the error code %s has %s line(s)', (errorCode, lines) => {
  show({ errorCode });
  expect(screen.queryAllByText(/^Error code: 1234$/)).toHaveLength(lines);
});

// An undefined `type` falls back to the success alert, while `NO_ICON` has an entry without an
// icon.
test('without a type it reports success, without an icon it only asks', () => {
  show({});
  expect(screen.UNSAFE_getByType(CustomIcon).props).toMatchObject({
    iconKey: 'alertSuccess',
    size: 64,
  });
  show({ type: AlertModalTypes.NO_ICON });
  expect(screen.UNSAFE_queryByType(CustomIcon)).toBeNull();
});

test('the modal sheet is told how it may close', () => {
  const open = jest.spyOn(ModalHandler, 'open').mockImplementation(() => {});
  const options = { allowToCloseWithoutTapButton: false, disableBlur: true };
  showAlertModal(AlertModalTypes.ALERT_ERROR, { title: 'Sorry' }, 'id', [], undefined, options);
  // The title also serves as the modal's name, and the options arrive beside it unchanged.
  expect(open).toHaveBeenCalledWith(expect.any(Function), { name: 'Sorry', ...options });
});
