/*
 * Renders Text and Title and checks which setting wins when several claim the same style property.
 * The table lists conflicts between flags, props and the caller's style, each with its expected
 * outcome; the two single tests cover the scaling props and the title's colour.
 */
import { render, screen } from '@testing-library/react-native';
import { Text, type TextProps } from './Text';
import { Title } from './Title';
import { FontsTavelin, PaletteTavelin } from './theme';

const { gray300, gray2400, red100, white100 } = PaletteTavelin;
/**
 * Repeats the literal in the muted style of Text, so the two must change together.
 */
const muted = 'rgba(44, 44, 44, .3)';

test.each<[string, TextProps, object]>([
  ['no flags', {}, { color: gray2400, fontSize: 14, fontFamily: FontsTavelin.regular }],
  ['two sizes', { small: true, h1: true }, { fontSize: 40 }],
  ['body over paragraph', { p: true, body1: true }, { fontSize: 18 }],
  ['two schemes', { secondary: true, primary: true }, { color: gray300 }],
  ['muted over colour', { color: red100, muted: true }, { color: muted }],
  ['style over muted', { muted: true, style: { color: red100 } }, { color: red100 }],
  ['dark over all', { variant: 'dark', style: { color: red100 } }, { color: white100 }],
])('%s', (_, props, style) => {
  render(<Text {...props}>Solar</Text>);
  // Compares just the properties named in the row, so a row about size says nothing of colour.
  expect(screen.getByText('Solar')).toHaveStyle(style);
});

test('a text fits its box, however large the phone sets its letters', () => {
  render(<Text>Solar</Text>);
  const { adjustsFontSizeToFit, maxFontSizeMultiplier } = screen.getByText('Solar').props;
  expect({ adjustsFontSizeToFit, maxFontSizeMultiplier }).toEqual({
    adjustsFontSizeToFit: true,
    maxFontSizeMultiplier: 1.5,
  });
});

test('a title takes its own colour over that of its style', () => {
  const name = 'Solar';
  render(
    <Title color={white100} style={{ color: red100 }}>
      {name}
    </Title>,
  );
  expect(screen.getByText(name)).toHaveStyle({ color: white100, fontSize: 24 });
});
