/*
 * Shows the app's error screen at 844, the gallery's minimum height for a page.
 */
import { ErrorFallback } from '@/root/ErrorFallback';
import { Box } from '@/ui-kit';

export default function ErrorFallbackPage() {
  return (
    <Box height={844}>
      <ErrorFallback />
    </Box>
  );
}
