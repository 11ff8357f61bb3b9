/*
 * Opens and closes modals through `ModalHandler` and checks what `ModalHost` hands to a mocked
 * container. The mock draws its children and animates nothing, so a test ends the slide itself by
 * calling the container's `onClosed`.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { loadComponentsAhead } from '@/shell/lazyComponent';
import { ModalHandler } from '@/shell/modals';
import { ModalHost } from './ModalHost';

jest.mock('@/platform/idle', () => ({ whenIdle: async () => {} }));

type ContainerProps = { visible: boolean; onClosed: () => void; children: React.ReactNode };

/**
 * Jest moves `jest.mock` above this line and lets its factory use outside variables only if their
 * names begin with `mock`.
 */
const mockContainer = jest.fn(({ children }: ContainerProps) => children);
jest.mock('@/legacy/components/ModalContainer', () => ({
  // The wrapper looks up `mockContainer` only when it draws, by which time it has been assigned.
  ModalContainer: (props: ContainerProps) => mockContainer(props),
}));

const drawer = () => mockContainer.mock.lastCall?.[0];
const showHost = () => render(<ModalHost>{<Text>home</Text>}</ModalHost>);

beforeAll(() => loadComponentsAhead());

test('a modal lies over the app until it has slid away', () => {
  showHost();
  act(() => ModalHandler.close());
  expect(mockContainer).not.toHaveBeenCalled();

  const onClosed = jest.fn();
  act(() => ModalHandler.open(() => <Text>sure?</Text>, { closeOnBackdrop: false, onClosed }));
  expect(screen.getByText('sure?')).toBeTruthy();
  expect(drawer()).toMatchObject({ visible: true, color: '#1F1F1F', closeOnBackdrop: false });

  act(() => ModalHandler.close());
  expect(drawer()).toMatchObject({ visible: false });
  expect(screen.getByText('sure?')).toBeTruthy();

  act(() => drawer()?.onClosed());
  expect(onClosed).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('sure?')).toBeNull();
  expect(screen.getByText('home')).toBeTruthy();
});

test('a modal opened while another slides away stays', () => {
  showHost();
  act(() => ModalHandler.open(() => <Text>first</Text>));
  act(() => ModalHandler.close());
  // Kept from the first modal's closing render, and called once the second is open, like an
  // animation that ends late.
  const slideEnd = drawer()?.onClosed;
  act(() => ModalHandler.open(() => <Text>second</Text>));
  act(() => slideEnd?.());
  expect(screen.getByText('second')).toBeTruthy();
  expect(screen.queryByText('first')).toBeNull();
});
