import type { ComponentType } from 'react';
import { createStore } from 'zustand';

/** Every sheet by its name. `root/sheets.ts` fills this in, so that no sheet is imported here. */
// biome-ignore lint/suspicious/noEmptyInterface: only an interface can be filled in from elsewhere.
export interface Sheets {}

export type SheetName = keyof Sheets;

/** A sheet's params are its component's props. */
export type SheetParams<Name extends SheetName> =
  Sheets[Name]['component'] extends ComponentType<infer Props> ? Props : never;

type ParamsArgument<Params> = keyof Params extends never
  ? []
  : object extends Params
    ? [params?: Params]
    : [params: Params];

/** A name together with its own params. */
type Opening = {
  [Name in SheetName]: [name: Name, ...ParamsArgument<SheetParams<Name>>];
}[SheetName];

/** The sizes of a sheet that has several. */
export enum SheetSnapPoints {
  SMALL,
  MEDIUM,
  LARGE,
}

export type SheetRoute = { key: number; name: SheetName; params?: object };

type SheetState = {
  /** The open sheets. The last one is shown, and those beneath it keep what the user has typed. */
  stack: readonly SheetRoute[];
  currentSnapPointIndex: SheetSnapPoints;
};

export const sheetState = createStore<SheetState>(() => ({
  stack: [],
  currentSnapPointIndex: SheetSnapPoints.SMALL,
}));

let openings = 0;

/**
 * Shows a sheet over those that are open. If it is open already, the sheets above it close. The
 * first sheet opens at its first size. Later ones don't change the size, so that going back finds
 * the sheet beneath as it was.
 */
export function openSheet(...[name, params]: Opening): void {
  const { stack } = sheetState.getState();
  const open = stack.find((route) => route.name === name);
  const beneath = open ? stack.slice(0, stack.indexOf(open)) : stack;
  sheetState.setState({
    stack: [...beneath, { key: open?.key ?? ++openings, name, params }],
    ...(!stack.length && { currentSnapPointIndex: SheetSnapPoints.SMALL }),
  });
}

/** Removes the sheet that is shown and all beneath it. */
export function closeSheet(): void {
  if (sheetState.getState().stack.length) sheetState.setState({ stack: [] });
}

/** Returns to the sheet beneath, or closes when there is none. */
export function goBackOneSheet(): void {
  sheetState.setState(({ stack }) => ({ stack: stack.slice(0, -1) }));
}

export function snapTo(currentSnapPointIndex: SheetSnapPoints): void {
  sheetState.setState({ currentSnapPointIndex });
}
