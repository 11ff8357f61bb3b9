/*
 * Follows the theme from its tables to a drawn text: first the tokens, the fallback to light and
 * the platform's weights by direct calls, then a text's final style through the provider. The last
 * test relies on the type checker.
 */
import { render, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { Box, Text } from '../primitives';
import { flattenColorPalette, type ThemeMode } from './colors';
import { getComponentStyles } from './componentStyles';
import { getTextVariants } from './textVariants';
import { WexoThemeProvider } from './WexoThemeProvider';

test('every shade has a token, beside the seven colours that follow the mode', () => {
  const colors = flattenColorPalette('dark');
  // 84 shades in twelve groups and the seven semantic names; adding a shade changes this count.
  expect(Object.keys(colors)).toHaveLength(91);
  expect(colors).toMatchObject({
    'neutral.000': '#FFFFFF',
    'neutral.1000': '#000000',
    'system.informational': '#3B9DF7',
    'energy.solar': '#2EDBB1',
    backgroundColor: '#08090B',
  });
});

test.each(['light', '', undefined])('the mode %p is light', (mode) => {
  expect(flattenColorPalette(mode as ThemeMode).backgroundColor).toBe('#F3F4F6');
  expect(getComponentStyles(mode as ThemeMode).inputProperties.borderColor).toBe('neutral.1000');
});

test('every colour of the component styles is a token', () => {
  const colors = flattenColorPalette('dark');
  // The dot tells colour tokens from text variants such as "primaryContentText", which sit among
  // the same styles.
  const isColor = (text: string) => /[.]/.test(text);
  const tokensIn = (styles: object): string[] =>
    Object.values(styles).flatMap((value) =>
      typeof value === 'object' ? tokensIn(value) : [value].filter((text) => text && isColor(text)),
    );
  for (const mode of ['dark', 'light'] as const) {
    // The array makes the token a single key. As a plain string, "neutral.950" would be read as a
    // path to 950 inside neutral.
    for (const token of tokensIn(getComponentStyles(mode))) expect(colors).toHaveProperty([token]);
  }
});

test('bold texts are semi-bold, on Android bold', () => {
  expect(getTextVariants().button.fontWeight).toBe('600');
  // This works without loading the module again because getTextVariants reads the platform on each
  // call.
  const platform = jest.replaceProperty(Platform, 'OS', 'android');
  expect(getTextVariants().button.fontWeight).toBe('bold');
  platform.restore();
});

test('a text takes what its variant leaves open from the defaults', () => {
  render(
    <WexoThemeProvider mode="dark" fontFamily="Some Face">
      <Text variant="header5" color="secondaryText">
        4.2 kW
      </Text>
    </WexoThemeProvider>,
  );
  // Size and line height come from header5, the weight from the defaults, and the colour is
  // "neutral.350", the dark mode's secondaryText.
  expect(screen.getByText('4.2 kW')).toHaveStyle({
    fontFamily: 'Some Face',
    fontSize: 24,
    lineHeight: 28,
    fontWeight: '400',
    color: '#B2B7C0',
  });
});

// The elements are never rendered. The check happens on compiling, where an expected error that
// doesn't occur is itself an error.
test('an unknown colour or variant is a type error', () => {
  expect([
    // @ts-expect-error: the shades below 100 have three digits
    <Box key={1} backgroundColor="neutral.50" />,
    // @ts-expect-error: no such colour
    <Text key={2} color="white" />,
    // @ts-expect-error: no such variant
    <Text key={3} variant="header7" />,
  ]).toHaveLength(3);
});
