/*
 * The basic layout element, whose props take tokens of the app's theme.
 */
import { createBox } from '@shopify/restyle';
import type { ComponentProps } from 'react';
import type { PrimitivesTheme } from '../theme/theme';

export const Box = createBox<PrimitivesTheme>();

export type BoxProps = ComponentProps<typeof Box>;
