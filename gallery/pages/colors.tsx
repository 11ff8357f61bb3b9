/*
 * Draws a swatch for each color token of the theme around it, so a token added to the theme
 * appears here by itself.
 */
import { Box, type ColorToken, Text, useTheme } from '@/ui-kit';

export default function ColorsPage() {
  // Object.keys is typed as plain strings, hence the cast to names that `backgroundColor` accepts.
  const tokens = Object.keys(useTheme().colors) as ColorToken[];
  return (
    <Box flexDirection="row" flexWrap="wrap" padding={22} gap={12}>
      {tokens.map((token) => (
        <Box key={token} width={104} gap={4}>
          <Box
            height={40}
            borderRadius={8}
            borderWidth={1}
            borderColor="dividerColor"
            backgroundColor={token}
          />
          <Text variant="finePrint" color="secondaryText" numberOfLines={1}>
            {token}
          </Text>
        </Box>
      ))}
    </Box>
  );
}
