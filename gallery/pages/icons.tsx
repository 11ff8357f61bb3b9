/*
 * Lists the icons in a wrapping grid, each at 96 and 24 with its name below, straight from the
 * values of ICONS, so a new icon shows up by itself.
 */
import { Box, ICONS, Icon, type IconName, Text } from '@/ui-kit';

const names: IconName[] = Object.values(ICONS);

export default function IconsPage() {
  return (
    <Box flexDirection="row" flexWrap="wrap" padding={10}>
      {names.map((name) => (
        <Box key={name} width={120} padding={8} gap={8} alignItems="center">
          <Icon name={name} size={96} color="system.informational" />
          <Icon name={name} size={24} color="system.informational" />
          <Text variant="finePrint" color="secondaryText" numberOfLines={1}>
            {name}
          </Text>
        </Box>
      ))}
    </Box>
  );
}
