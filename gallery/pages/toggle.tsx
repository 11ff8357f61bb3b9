/*
 * Shows the kit's Toggle in both variants, with a slow confirmation and with a refusal. Switch and
 * SlowSwitch hold the position that Toggle displays; the refusing one has no state and answers
 * each change with false.
 */
import { useState } from 'react';
import { Box, Toggle, type ToggleProps } from '@/ui-kit';
import { State, States } from '../States';

const Switch = (props: ToggleProps) => {
  // A missing isOn counts as off, and the prop matters only on the first render.
  const [isOn, setIsOn] = useState(props.isOn ?? false);
  return <Toggle {...props} isOn={isOn} onToggle={setIsOn} />;
};

/** Confirms a change only after some seconds, as a panel does. */
const SlowSwitch = (props: ToggleProps) => {
  const [isOn, setIsOn] = useState(false);
  const [loading, setLoading] = useState(false);
  // The old position is kept while loading is true; after three seconds the requested one is
  // stored and loading ends. Switching on thus shows off and loading first, then on.
  const confirmLater = (next: boolean) => {
    setLoading(true);
    setTimeout(() => {
      setIsOn(next);
      setLoading(false);
    }, 3000);
  };
  return <Toggle {...props} isOn={isOn} loading={loading} onToggle={confirmLater} />;
};

export default function TogglePage() {
  return (
    <States>
      {(['homeowner', 'installer'] as const).map((variant) => (
        <State key={variant} name={variant}>
          <Box flexDirection="row" gap={16}>
            <Switch variant={variant} isOn testID={variant} accessibilityLabel="Kitchen" />
            <Switch variant={variant} />
            <Switch variant={variant} isOn disabled />
            <Switch variant={variant} disabled />
          </Box>
        </State>
      ))}
      <State name="waits for its owner">
        <SlowSwitch variant="homeowner" testID="slow" />
      </State>
      <State name="refuses to move">
        <Toggle testID="refusing" onToggle={() => false} />
      </State>
    </States>
  );
}
