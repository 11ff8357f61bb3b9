import { isValidElement, type ReactNode } from 'react';
import { Text, type TextProps } from '@/legacy/components/Text';

/** What stands under a card's figure: a text, or a list of texts and elements. */
export function SubtitleLines({ lines, ...text }: { lines: ReactNode } & TextProps) {
  return (Array.isArray(lines) ? lines : [lines]).map((line) =>
    typeof line === 'string' && line ? (
      <Text key={line} {...text}>
        {line}
      </Text>
    ) : (
      isValidElement(line) && line
    ),
  );
}
