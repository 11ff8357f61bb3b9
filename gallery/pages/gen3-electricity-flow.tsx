/*
 * Shows the electricity flow below, at and above its setpoint, with and without paused breakers,
 * and with a load of zero. Each entry's key names its state, and its value is spread onto the
 * component as props.
 */
import { ElectricityFlow } from '@/gen3/screens/control/electricity-flow/ElectricityFlow';
import { State, States } from '../States';

const topBreakers = [
  { label: 'Dryer', amperage: 19 },
  { label: 'Water heater in the basement', amperage: 23 },
  { label: 'Kitchen', amperage: 6 },
];
/**
 * The load adds up to 19 + 23 + 6 + 9 = 57, which is why setpoints of 80, 57 and 54 put it below,
 * at and above the limit.
 */
const busy = { setpoint: 80, topBreakers, remainingAmperage: 9 };
const pausedBreakers = [
  { label: 'EV charger', amperage: 0 },
  { label: 'Heat pump of the guest house', amperage: 0 },
];

const states = {
  'below the setpoint': { data: busy, isKindraActive: false },
  'an event': { data: { ...busy, pausedBreakers }, isKindraActive: true },
  'at the setpoint, only throttling': {
    data: { ...busy, setpoint: 57, pausedBreakers: [] },
    isKindraActive: true,
  },
  'above the setpoint': { data: { ...busy, setpoint: 54 }, isKindraActive: false },
  'one breaker, which draws nothing': {
    data: { setpoint: 40, topBreakers: [{ label: 'Lights', amperage: 0 }], remainingAmperage: 0 },
    isKindraActive: false,
  },
};

export default function ElectricityFlowPage() {
  return (
    <States>
      {Object.entries(states).map(([name, props]) => (
        <State key={name} name={name}>
          <ElectricityFlow panelName="Main panel" {...props} />
        </State>
      ))}
    </States>
  );
}
