/*
 * Renders texts as a bulleted list, or nothing when there are none. The bullet sign is hidden from
 * screen readers, and texts within a list must differ because they serve as React keys.
 */
import { GreyText } from '@/gen3/components/GreyText';
import { Box } from '@/ui-kit';

type Props = { textItems?: readonly string[]; testID: string };

export function BulletText({ textItems, testID }: Props) {
  if (!textItems?.length) return null;
  return (
    <Box testID={testID} role="list" gap={8}>
      {textItems.map((text, place) => (
        <Box key={text} role="listitem" flexDirection="row" gap={8}>
          <Box aria-hidden>
            <GreyText testID="bullet-point" text="•" />
          </Box>
          <GreyText testID={`${testID}-bullet-text-${place}`} text={text} />
        </Box>
      ))}
    </Box>
  );
}
