/*
 * Gathers the parts of a sheet's content in one Sheet object; the panel around them comes from
 * createSheets.
 */
import { Footer } from '../footer/Footer';
import { Body } from './Body';
import { Container } from './Container';
import { SheetHeader } from './SheetHeader';

export { createSheets } from './createSheets';
export { useKeyboardHeight } from './useKeyboardHeight';

export const Sheet = { Container, Header: SheetHeader, Body, Footer };
