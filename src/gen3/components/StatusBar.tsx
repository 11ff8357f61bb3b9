import { StatusBar as PlatformStatusBar } from 'react-native';
import { useAppState } from '@/gen3/state/appState';
import { statusBarStyleSelector } from '@/gen3/state/selectors';

/** Its text is light, but dark while the white banner lies behind it. */
export function StatusBar() {
  const barStyle = useAppState(statusBarStyleSelector);
  return <PlatformStatusBar barStyle={barStyle} animated showHideTransition="fade" />;
}
