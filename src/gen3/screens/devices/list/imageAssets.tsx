/*
 * Holds the pictures that carousel pages can show, each a name paired with a component that draws
 * it. Variants of one drawing are small wrappers that fix a single prop, such as the charger's
 * state, and pass on the rest.
 */
import type { ComponentType } from 'react';
import { BatteryPicture } from '@/gen3/components/pictures/BatteryPicture';
import { ChargerPicture } from '@/gen3/components/pictures/ChargerPicture';
import type { PictureProps } from '@/gen3/components/pictures/Drawing';
import { PanelPicture } from '@/gen3/components/pictures/PanelPicture';
import { SolarPicture } from '@/gen3/components/pictures/SolarPicture';
import type { ColorToken, IconName } from '@/ui-kit';

export interface CarouselImageAsset {
  name: string;
  src: ComponentType<PictureProps>;
  imageIcon?: IconName;
  imageIconBackgroundColor?: ColorToken;
}

const asset = (name: string, src: CarouselImageAsset['src']): CarouselImageAsset => ({ name, src });

/**
 * One object under two keys below, so both have the same name and component.
 */
const darkCharger = asset('dark-charger', (props) => <ChargerPicture state="dark" {...props} />);

/**
 * The upgrade entries and `solar_idle` are what the default carousel items use, so a missing
 * charger or battery appears as the dark drawing.
 */
export const imageAssets = {
  panel: asset('panel', PanelPicture),
  drive_plugged_in: asset('plugged-in-charger', (props) => (
    <ChargerPicture state="pluggedIn" {...props} />
  )),
  drive_not_plugged_in: asset('unplugged-charger', (props) => (
    <ChargerPicture state="notPluggedIn" {...props} />
  )),
  drive_not_plugged_in_dark: darkCharger,
  drive_upgrade: darkCharger,
  battery: asset('battery', BatteryPicture),
  battery_upgrade: asset('dark-battery', (props) => <BatteryPicture isDark {...props} />),
  solar: asset('producing-solar', (props) => <SolarPicture isProducing {...props} />),
  solar_idle: asset('idle-solar', (props) => <SolarPicture isProducing={false} {...props} />),
};
