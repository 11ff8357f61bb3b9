/*
 * Drives the list through accessibility actions on its handles and checks the order reported to
 * `onDragEnd`. Three rows belong to one section and the fourth to another.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text, WexoThemeProvider } from '@/ui-kit';
import { DraggableList } from './DraggableList';

test('a screen reader moves a row by one place, but not beyond an end of its section', () => {
  const onDragEnd = jest.fn();
  render(
    <DraggableList
      testID="list"
      data={['Oven', 'Dryer', 'Pool', 'Sauna'].map((key) => ({ key, height: 54 }))}
      nameOf={({ key }) => key}
      sectionOf={({ key }) => (key === 'Sauna' ? 'Guest house' : 'House')}
      renderItem={({ item }) => <Text>{item.key}</Text>}
      onDragEnd={(items, { moved }) => onDragEnd(items.map(({ key }) => key).join(), moved.key)}
    />,
    { wrapper: WexoThemeProvider },
  );
  // Finds a handle by its full label, so each call also checks the place and the total within the
  // section.
  const move = (label: string, actionName: string) =>
    fireEvent(screen.getByLabelText(label), 'accessibilityAction', { nativeEvent: { actionName } });

  move('Move Oven, place 1 of 3', 'moveUp');
  move('Move Oven, place 1 of 3', 'moveDown');
  move('Move Pool, place 3 of 3', 'moveDown');
  move('Move Pool, place 3 of 3', 'moveUp');
  move('Move Sauna, place 1 of 1', 'moveUp');
  // The mock never feeds an order back, so both moves start from the original one. The three steps
  // past a section's end report nothing.
  expect(onDragEnd.mock.calls).toEqual([
    ['Dryer,Oven,Pool,Sauna', 'Oven'],
    ['Oven,Pool,Dryer,Sauna', 'Pool'],
  ]);
});
