import { useState } from 'react';
import type { SpinnerProps } from './Spinner';

/** The animation is in public/index.html, which shows the same spinner before the app has loaded. */
export const Spinner = ({ size, thickness, colors }: SpinnerProps) => {
  const [cycle, setCycle] = useState(0);
  return (
    <svg aria-hidden className="spinner" width={size} height={size}>
      <circle
        cx={size / 2}
        cy={size / 2}
        r={(size - thickness) / 2}
        stroke={colors[cycle % colors.length]}
        strokeWidth={thickness}
        pathLength={1}
        onAnimationIteration={({ animationName }) => {
          if (animationName === 'spinner-arc') setCycle(cycle + 1);
        }}
      />
    </svg>
  );
};
