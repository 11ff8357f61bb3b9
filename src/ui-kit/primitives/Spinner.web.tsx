import { useState } from 'react';
import type { SpinnerProps } from './Spinner';

// In the first half of a cycle the head runs ahead, in the second the tail catches up.
const motion = `
  @keyframes spinner-drift { to { transform: rotate(108deg) } }
  @keyframes spinner-catch-up {
    0%, 50% { transform: none; animation-timing-function: ease-in-out }
    100% { transform: rotate(252deg) }
  }
  @keyframes spinner-arc { 0%, 100% { stroke-dashoffset: 0.96 } 50% { stroke-dashoffset: 0.26 } }
`;

/** The browser moves it by itself, also while the app is busy starting. */
export const Spinner = ({ size, thickness, colors }: SpinnerProps) => {
  const [cycle, setCycle] = useState(0);
  return (
    <>
      <style href="spinner" precedence="default">
        {motion}
      </style>
      <svg
        aria-hidden
        width={size}
        height={size}
        style={{ animation: 'spinner-drift 0.7s linear infinite' }}
      >
        <circle
          cx={size / 2}
          cy={size / 2}
          r={(size - thickness) / 2}
          fill="none"
          stroke={colors[cycle % colors.length]}
          strokeWidth={thickness}
          strokeLinecap="round"
          pathLength={1}
          strokeDasharray="1 1"
          style={{
            transformOrigin: 'center',
            animation: 'spinner-catch-up 0.7s infinite, spinner-arc 0.7s ease-in-out infinite',
          }}
          onAnimationIteration={({ animationName }) => {
            if (animationName === 'spinner-arc') setCycle(cycle + 1);
          }}
        />
      </svg>
    </>
  );
};
