/*
 * Tests the field and its list apart: the list is rendered directly, not opened through the arrow.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Modal } from './Modal';
import { ModalSelector } from './ModalSelector';

/**
 * Only the disabled entry sets the flag. The others leave it out, which is why the list hands them
 * over with `disabled: false`.
 */
const data = [
  { label: 'Main panel', value: '1' },
  { label: 'Barn', value: '2' },
  { label: 'Garage', value: '3', disabled: true },
];

test('the field stays open, and its list out of reach, until the owner takes the name', () => {
  const onPressSave = jest.fn();
  render(
    <ModalSelector
      isEditable
      value="Barn"
      data={data}
      onPressItem={jest.fn()}
      onPressSave={onPressSave}
    />,
  );
  fireEvent.press(screen.getByText('Edit'));
  fireEvent.press(screen.getByLabelText('Save'));
  expect(screen.queryByTestId('modal-selector-arrow-button')).toBeNull();

  // The argument of the owner's callback is the function that completes the change. It sets state
  // outside a press, hence `act`.
  act(onPressSave.mock.calls[0][0]);
  expect(screen.getByTestId('modal-selector-arrow-button')).toBeTruthy();
  expect(screen.queryByLabelText('Save')).toBeNull();
});

test('the list marks the shown entry, and hands over any but a disabled one', () => {
  const onPressItem = jest.fn();
  render(<Modal title="Panels" selectedLabel="Barn" data={data} onPressItem={onPressItem} />);
  // `getByRole` throws on several matches, so this also proves that just one entry is marked.
  expect(screen.getByRole('button', { selected: true })).toHaveTextContent('Barn');
  fireEvent.press(screen.getByText('Garage'));
  fireEvent.press(screen.getByText('Main panel'));
  expect(onPressItem.mock.calls).toEqual([[{ label: 'Main panel', value: '1', disabled: false }]]);
});
