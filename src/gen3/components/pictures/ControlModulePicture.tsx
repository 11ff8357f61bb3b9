/*
 * Draws the panel's control module and stresses the part a guide is talking about. The three
 * exported pictures differ only in `pointsAt`, which chooses the highlights, the bright labels and
 * the picture's spoken label. Shapes are painted in order: a button's glow goes before the button
 * so as to lie behind it, while the orange dot goes after the lights so as to cover the one at y
 * 132.
 */
import { Circle, G, Path, Rect, Text } from 'react-native-svg';
import { useTranslation } from '@/texts/gen3';
import { Colors, fontFamilies } from '@/ui-kit';
import { Drawing, type Paint, type Size } from './Drawing';
import { Casing, Led, Wordmark } from './parts';

const { neutral, mint, orange } = Colors;

/**
 * The coordinates below are in these units whatever the width asked for, since the drawing is
 * scaled as a whole.
 */
const SIZE = { width: 330, height: 200 };

/**
 * Each name is the React key and the end of a text key, and also decides which light is lit. The
 * orange outline and dot are placed by hand around `breakers` at y 132, so they have to move along
 * with it.
 */
const LIGHTS = [
  { name: 'power', y: 76 },
  { name: 'internet', y: 104 },
  { name: 'breakers', y: 132 },
  { name: 'info', y: 160 },
] as const;

interface LabelProps {
  x: number;
  y: number;
  anchor?: 'start' | 'middle';
  /**
   * Makes the label white; the others are grey.
   */
  isPointedAt: boolean;
  children: string;
}

/**
 * `y` is the middle of the line, as for the light beside it. SVG places text by its baseline, so
 * the 5 units down bring letters of size 14 about level with that middle.
 */
const Label = ({ x, y, anchor = 'start', isPointedAt, children }: LabelProps) => (
  <Text
    x={x}
    y={y + 5}
    textAnchor={anchor}
    fontFamily={fontFamilies.regular}
    fontSize={14}
    fill={isPointedAt ? neutral['000'] : neutral[500]}
  >
    {children}
  </Text>
);

/**
 * Three discs, the largest first: the dark surround, the metal rim and the cap. A radius of 21
 * gives 24, 21 and 19.
 */
const PushButton = ({ paint, x, radius }: { paint: Paint; x: number; radius: number }) => (
  <>
    <Circle cx={x} cy={106} r={radius + 3} fill={neutral[950]} stroke={neutral[800]} />
    <Circle cx={x} cy={106} r={radius} fill={paint.aluminium} />
    <Circle cx={x} cy={106} r={radius - 2} fill={paint.graphite} />
  </>
);

/**
 * There is no height, since it follows from the width.
 */
type Props = Pick<Size, 'width'> & { pointsAt: 'lights' | 'configButton' | 'resetButton' };

/** The panel's own controls: four lights and two buttons. */
function ControlModule({ pointsAt, width }: Props) {
  const { t } = useTranslation();
  // The config button goes with the `info` light, which is then lit and has its label brightened.
  // For `lights` the `breakers` label is bright, and for the reset button none of the four is. The
  // power light is on in each case.
  const isButtonMeant = pointsAt === 'configButton';
  const isResetMeant = pointsAt === 'resetButton';
  // A width of 297 gives a scale of 0.9, which turns the 200 units of height into 180.
  return (
    <Drawing
      size={SIZE}
      label={t(`devices:controlModule.picture.${pointsAt}`)}
      scale={width / SIZE.width}
    >
      {(paint) => (
        <>
          <Casing paint={paint} x={1} y={1} width={322} height={198} radius={22} />
          <Wordmark x={56} y={36} />
          {pointsAt === 'lights' && (
            <Rect
              x={22}
              y={117}
              width={116}
              height={30}
              rx={15}
              stroke={orange[300]}
              strokeWidth={1.5}
            />
          )}
          {LIGHTS.map(({ name, y }) => (
            <G key={name}>
              <Led
                paint={paint}
                x={40}
                y={y}
                radius={4}
                isOn={name === 'power' || (name === 'info' && isButtonMeant)}
              />
              <Label
                x={56}
                y={y}
                isPointedAt={!isResetMeant && name === (isButtonMeant ? 'info' : 'breakers')}
              >
                {t(`devices:controlModule.${name}`)}
              </Label>
            </G>
          ))}
          <Path d="M156 66v104" stroke={neutral[850]} />
          {isButtonMeant && (
            <>
              <Circle cx={208} cy={106} r={54} fill={paint.glow} />
              <Circle cx={208} cy={106} r={31} stroke={mint[400]} strokeWidth={1.5} />
            </>
          )}
          {isResetMeant && (
            <>
              <Circle cx={278} cy={106} r={36} fill={paint.glow} />
              <Circle cx={278} cy={106} r={19} stroke={mint[400]} strokeWidth={1.5} />
            </>
          )}
          {pointsAt === 'lights' && <Circle cx={40} cy={132} r={4} fill={orange[300]} />}
          <PushButton paint={paint} x={208} radius={21} />
          <Label x={208} y={160} anchor="middle" isPointedAt={isButtonMeant}>
            {t('devices:controlModule.config')}
          </Label>
          <PushButton paint={paint} x={278} radius={9} />
          <Label x={278} y={160} anchor="middle" isPointedAt={isResetMeant}>
            {t('devices:controlModule.reset')}
          </Label>
        </>
      )}
    </Drawing>
  );
}

/**
 * Fits where a component with a width and a height is expected, but only the width counts: a
 * height that doesn't match it is ignored, and the proportions stay.
 */
export const LabeledPcmPicture = ({ width = SIZE.width }: Partial<Size>) => (
  <ControlModule pointsAt="lights" width={width} />
);

export const ConfigButtonPicture = ({ width = SIZE.width }: Partial<Size>) => (
  <ControlModule pointsAt="configButton" width={width} />
);

export const ResetButtonPicture = ({ width = SIZE.width }: Partial<Size>) => (
  <ControlModule pointsAt="resetButton" width={width} />
);
