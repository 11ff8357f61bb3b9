/*
 * Checks when the search field reports to its owner: after a rest in typing, but without delay
 * when cleared.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { SearchBar } from './SearchBar';

jest.useFakeTimers();

/**
 * Feeds each report back as `search`. The bar needs this to show its clear button and to empty the
 * field.
 */
function Search({ onSearch }: { onSearch: (text: string) => void }) {
  const [search, setSearch] = useState('');
  const report = (text: string) => {
    setSearch(text);
    onSearch(text);
  };
  return <SearchBar search={search} setSearch={report} debounceMs={500} />;
}

test('typing is reported once it rests, and clearing at once', () => {
  const onSearch = jest.fn();
  render(<Search onSearch={onSearch} />);
  const field = screen.getByPlaceholderText('Search for circuits');
  for (const text of ['a', 'ab']) {
    fireEvent.changeText(field, text);
    // Each wait ends 1 ms short of the 500. The second key press restarts the count, so nothing is
    // reported even after 998 ms in total.
    act(() => jest.advanceTimersByTime(499));
  }
  expect(onSearch).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(1));
  expect(onSearch.mock.calls).toEqual([['ab']]);

  fireEvent.press(screen.getByLabelText('Clear search'));
  expect(onSearch).toHaveBeenLastCalledWith('');
  expect(field.props.value).toBe('');
});
