/*
 * Shows the picture of each breaker shape, then that of the panel's front. The shapes come from
 * the enum's values without None, so a shape added to the enum appears here by itself.
 */
import { BreakerIllustration } from '@/gen3/components/pictures/BreakerIllustration';
import { PanelFrontPicture } from '@/gen3/components/pictures/PanelFrontPicture';
import { BreakerType } from '@/gen3/state/breakerType';
import { State, States } from '../States';

const SHAPES = Object.values(BreakerType).filter((shape) => shape !== BreakerType.None);

export default function BreakerPicturesPage() {
  return (
    <States>
      {SHAPES.map((shape) => (
        <State key={shape} name={shape}>
          <BreakerIllustration breakerType={shape} />
        </State>
      ))}
      <State name="the panel's front">
        <PanelFrontPicture />
      </State>
    </States>
  );
}
