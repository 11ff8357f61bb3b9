/*
 * Checks that the font size limit reaches every text the markdown library draws.
 */
import { render, screen } from '@testing-library/react-native';
import { Markdown } from './Markdown';

test.each([
  ['a paragraph', 'Your panel is offline'],
  ['emphasis', 'Your **panel** is offline'],
  ['a list', '- Your panel\n- Your battery'],
])('%s grows with the system font to 1.5 times its size at most', (_, text) => {
  render(<Markdown styles={{}}>{text}</Markdown>);
  // The pattern matches any text that isn't empty, so one text without the limit would add a
  // second value to the set.
  const limits = screen.getAllByText(/./).map(({ props }) => props.maxFontSizeMultiplier);
  expect(new Set(limits)).toEqual(new Set([1.5]));
});
