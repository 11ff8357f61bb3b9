/*
 * Shows a title above a subtitle on a card, each cut to a single line so that long names or
 * addresses don't make it taller.
 */
import { Box, Card, Text } from '@/ui-kit';

export const HomeMemberCard = ({ title, subtitle }: { title: string; subtitle: string }) => (
  <Card testID="home-member-card" paddingLeft={20} paddingRight={28}>
    <Box flex={1} gap={4}>
      <Text variant="header5" fontWeight="500" color="primaryText" numberOfLines={1}>
        {title}
      </Text>
      <Text variant="secondaryContentText" color="secondaryText" numberOfLines={1}>
        {subtitle}
      </Text>
    </Box>
  </Card>
);
