import { shallow } from 'zustand/shallow';
import type { TraitData } from './dataStore';

type Selector<Result> = (data: TraitData) => Result;

/** One selector for several named parts. Its result stays the same while every part does. */
export function mergeSelectors<Parts extends object>(
  selectors: {
    [Name in keyof Parts]: Selector<Parts[Name]>;
  },
): Selector<Parts> {
  const names = Object.keys(selectors) as (keyof Parts)[];
  let latest: Parts | undefined;
  return (data) => {
    const parts = Object.fromEntries(names.map((name) => [name, selectors[name](data)])) as Parts;
    if (!latest || !shallow(latest, parts)) latest = parts;
    return latest;
  };
}

/** Works the result out again only when a member of what it is made from has changed. */
export function extendSelector<Input, Result>(
  selector: Selector<Input>,
  transform: (input: Input) => Result,
): Selector<Result> {
  let latest: { input: Input; result: Result } | undefined;
  return (data) => {
    const input = selector(data);
    if (!latest || !shallow(latest.input, input)) latest = { input, result: transform(input) };
    return latest.result;
  };
}
