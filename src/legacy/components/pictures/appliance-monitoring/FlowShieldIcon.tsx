import Svg, { Path } from 'react-native-svg';
import type { Drawing } from '../drawing';

/** The mark of the appliance-monitoring programme. */
export const FlowShieldIcon: Drawing = ({ color }) => (
  <Svg width="100%" height="100%" viewBox="0 0 18 21" fill="none">
    <Path
      d="M8.3.75a1.9 1.9 0 0 1 1.4 0L16.3 3.2a1.8 1.8 0 0 1 1.2 1.7v5.6c0 4.8-3.2 8.1-7.8 9.8a2 2 0 0 1-1.4 0C3.7 18.6.5 15.3.5 10.5V4.9A1.8 1.8 0 0 1 1.7 3.2z"
      stroke={color}
      strokeWidth={0.85}
    />
    <Path
      d="M8.2 3.7L3.5 5.4a1 1 0 0 0-.7.95v4.15c0 3.2 1.8 5.5 4.7 6.9"
      stroke={color}
      strokeWidth={0.42}
    />
  </Svg>
);
