/*
 * Shows the loading indicator with its defaults, with a single colour given as a one-entry list,
 * and with explicit size and thickness.
 */
import { LoadingIndicator } from '@/ui-kit';
import { State, States } from '../States';

export default function LoadingIndicatorPage() {
  return (
    <States>
      <State name="standard">
        <LoadingIndicator />
      </State>
      <State name="one colour">
        <LoadingIndicator color={['system.success']} />
      </State>
      <State name="large">
        <LoadingIndicator size={108} thickness={6} />
      </State>
    </States>
  );
}
