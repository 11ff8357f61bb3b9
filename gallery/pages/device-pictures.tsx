/*
 * Collects the pictures of the home's devices, one row for each kind, with the states of a device
 * side by side. The pictures get their state from props alone, so no store or device is needed.
 */
import type { ReactNode } from 'react';
import { BatteryPicture } from '@/gen3/components/pictures/BatteryPicture';
import { ChargerPicture } from '@/gen3/components/pictures/ChargerPicture';
import {
  ConfigButtonPicture,
  LabeledPcmPicture,
  ResetButtonPicture,
} from '@/gen3/components/pictures/ControlModulePicture';
import { PanelPicture } from '@/gen3/components/pictures/PanelPicture';
import { SolarPicture } from '@/gen3/components/pictures/SolarPicture';
import { Box } from '@/ui-kit';
import { State, States } from '../States';

/**
 * A State whose children run across and wrap, where State alone would stack them.
 */
const Row = ({ name, children }: { name: string; children: ReactNode }) => (
  <State name={name}>
    <Box flexDirection="row" flexWrap="wrap" gap={16}>
      {children}
    </Box>
  </State>
);

/**
 * The pictures have no captions of their own. In the charger, battery and solar rows the name
 * lists the states from left to right, so reordering the pictures means reordering the name too.
 */
export default function DevicePicturesPage() {
  return (
    <States>
      <Row name="panel">
        <PanelPicture />
      </Row>
      <Row name="charger: plugged in, not plugged in, dark">
        <ChargerPicture state="pluggedIn" />
        <ChargerPicture state="notPluggedIn" />
        <ChargerPicture state="dark" />
      </Row>
      <Row name="battery: running, dark">
        <BatteryPicture />
        <BatteryPicture isDark />
      </Row>
      <Row name="solar: producing, idle">
        <SolarPicture isProducing />
        <SolarPicture isProducing={false} />
      </Row>
      <Row name="the panel's controls: lights, config button">
        <LabeledPcmPicture width={297} />
        <ConfigButtonPicture />
        <ResetButtonPicture />
      </Row>
    </States>
  );
}
