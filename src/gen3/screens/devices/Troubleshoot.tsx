/*
 * Shows the connectivity instructions on a scrollable screen of their own, without any state.
 */
import { WexoConnectivityInstructions } from '@/gen3/components/WexoConnectivityInstructions';
import { ScrollableScreen } from '@/ui-kit/containers';

export const Troubleshoot = () => (
  <ScrollableScreen testID="troubleshoot">
    <WexoConnectivityInstructions />
  </ScrollableScreen>
);
