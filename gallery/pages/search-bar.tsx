/*
 * Connects a SearchBar to a short list of circuits that it filters, and shows a second bar in
 * error. The bar reports its text through setSearch after the given debounce, and the page derives
 * the matches while rendering.
 */
import { useState } from 'react';
import { SearchBar, Text } from '@/ui-kit';
import { State, States } from '../States';

const circuits = ['Heat pump', 'Kitchen outlets', 'Water heater', 'Home office', 'Refrigerator'];
const ignore = () => {};

export default function SearchBarPage() {
  const [search, setSearch] = useState('');
  // Both sides are lowercased, so 'HEAT' finds Heat pump and Water heater. An empty search matches
  // all five.
  const found = circuits.filter((name) => name.toLowerCase().includes(search.toLowerCase()));
  return (
    <States>
      <State name="with search icon">
        <SearchBar
          testID="circuits"
          placeholder="Search"
          showSearchIcon
          debounceMs={300}
          setSearch={setSearch}
        />
        {found.map((name) => (
          <Text key={name} color="primaryText">
            {name}
          </Text>
        ))}
      </State>
      <State name="in error">
        <SearchBar
          fieldLabel="Circuit"
          placeholder="Search"
          showError
          errorText="No circuit has this name"
          setSearch={ignore}
        />
      </State>
    </States>
  );
}
