/*
 * Draws placeholder titles and rows while the notification settings load, or an offline notice if
 * the phone itself has lost its connection. The gaps of 36 between sections and 25 within them
 * match those of the loaded screen, so the layout holds still when the content replaces it.
 */
import { PanelOffline } from '@/gen3/components/PanelOffline';
import { SkeletonContainer } from '@/gen3/components/SkeletonContainer';
import { SkeletonItem } from '@/gen3/components/SkeletonItem';
import { useConnectionLoss } from '@/gen3/state/useConnectionLoss';
import { Box } from '@/ui-kit';

const Title = () => (
  <Box width="45%">
    <SkeletonItem flex={0} height={24} />
  </Box>
);

const Row = () => <SkeletonItem flex={0} height={32} />;

export function NotificationSettingsSkeleton() {
  // Notification settings are the user's, not the home's, so the home's connection doesn't matter.
  if (useConnectionLoss() === 'phone') return <PanelOffline />;
  return (
    <SkeletonContainer>
      <Box testID="notification-settings-skeleton" gap={36}>
        <Box gap={25}>
          <Title />
          <Row />
        </Box>
        <Box gap={25}>
          <Title />
          <Row />
          <Row />
        </Box>
        <Box gap={25}>
          <Title />
          <Row />
          <Row />
        </Box>
      </Box>
    </SkeletonContainer>
  );
}
