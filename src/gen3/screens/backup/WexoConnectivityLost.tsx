/*
 * Puts the shared connectivity instructions on a scrolling screen of their own, without adding any
 * logic.
 */
import { WexoConnectivityInstructions } from '@/gen3/components/WexoConnectivityInstructions';
import { ScrollableScreen } from '@/ui-kit/containers';

export const WexoConnectivityLost = () => (
  <ScrollableScreen testID="wexo-connectivity-lost">
    <WexoConnectivityInstructions />
  </ScrollableScreen>
);
