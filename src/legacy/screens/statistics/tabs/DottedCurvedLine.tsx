/*
 * Draws dots at equal distances along an arc, by turning each dot's angle into a point around the
 * centre of a square.
 */
import Svg, { Circle } from 'react-native-svg';
import { PaletteTavelin } from '@/legacy/components/theme';

// Angles begin at the left and grow clockwise.
export const getCoordinateX = (angle: number, radius: number, centre: number): number =>
  centre - radius * Math.cos(angle);
/**
 * Y grows downward in SVG, so subtracting the sine puts a quarter turn at the top.
 */
export const getCoordinateY = (angle: number, radius: number, centre: number): number =>
  centre - radius * Math.sin(angle);

interface DottedCurvedLineProps {
  size?: number;
  /** One dot more is drawn, at the line's end. */
  numberOfDots?: number;
  initialAngle?: number;
  endAngle?: number;
  dotColor?: string;
  dotWidth?: number;
}

const FULL_CIRCLE = 2 * Math.PI;

export function DottedCurvedLine({
  size = 100,
  numberOfDots = 20,
  initialAngle = 0,
  endAngle = FULL_CIRCLE,
  dotColor = PaletteTavelin.gray2300,
  dotWidth = 5,
}: DottedCurvedLineProps) {
  // This is the radius to the dots' centres. For a size of 100 and dots of 5 it is 47.5, so the
  // outermost edges just reach 50 and aren't cut off.
  const radius = (size - dotWidth) / 2;
  const step = (endAngle - initialAngle) / numberOfDots;
  const angles = Array.from({ length: numberOfDots + 1 }, (_, dot) => initialAngle + dot * step);
  return (
    <Svg width={size} height={size}>
      {angles.map((angle) => (
        <Circle
          key={angle}
          cx={getCoordinateX(angle, radius, size / 2)}
          cy={getCoordinateY(angle, radius, size / 2)}
          r={dotWidth / 2}
          fill={dotColor}
        />
      ))}
    </Svg>
  );
}
