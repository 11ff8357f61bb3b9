import { shallow } from 'zustand/shallow';
import type { TraitData } from './dataStore';

type Selector<Result, Data = TraitData> = (data: Data) => Result;

/** One selector for several named parts. Its result stays the same while every part does. */
export function mergeSelectors<Parts extends object>(
  selectors: {
    [Name in keyof Parts]: Selector<Parts[Name]>;
  },
): Selector<Parts> {
  const names = Object.keys(selectors) as (keyof Parts)[];
  let latest: Parts | undefined;
  return (data) => {
    const known = latest;
    // Every metric that arrives comes through here, and nearly none of them changes a part.
    if (known && names.every((name) => Object.is(known[name], selectors[name](data)))) return known;
    latest = Object.fromEntries(names.map((name) => [name, selectors[name](data)])) as Parts;
    return latest;
  };
}

/** Works the result out again only when a member of the input has changed. */
export function extendSelector<Input, Result, Data = TraitData>(
  selector: Selector<Input, Data>,
  transform: (input: Input) => Result,
): Selector<Result, Data> {
  let latest: { input: Input; result: Result } | undefined;
  return (data) => {
    const input = selector(data);
    if (!latest || !shallow(latest.input, input)) latest = { input, result: transform(input) };
    return latest.result;
  };
}
