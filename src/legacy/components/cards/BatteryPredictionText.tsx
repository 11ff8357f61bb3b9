/*
 * Renders a translated sentence with a percentage and a sun icon in one row, or nothing if there's
 * no percentage to show.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { Row } from '@/legacy/components/Row';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin } from '@/legacy/components/theme';
import { buildTranslate } from '@/texts/legacy';
import { MAX_FONT_SCALE } from './bars';
import { styles } from './styles';

interface BatteryPredictionTextProps {
  /**
   * The caller's own condition. A percentage of 0 isn't filtered out here, so a caller that wants
   * it hidden has to say so with this flag.
   */
  show: boolean;
  iconKey: typeof CustomIconKey.SUNSET | typeof CustomIconKey.SUNRISE;
  percentage?: number;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

const translate = buildTranslate('screens.Battery');

/** A sentence on the charge expected at sunset or sunrise. The icon takes the place of its last word. */
export function BatteryPredictionText({
  show,
  iconKey,
  percentage,
  containerStyle,
  testID,
}: BatteryPredictionTextProps) {
  // NaN needs its own test because it isn't `undefined` and would end up in the sentence.
  if (!show || percentage === undefined || Number.isNaN(percentage)) return null;
  // Serves as the translation key under `screens.Battery`. The type of `iconKey` allows two icons,
  // so whatever isn't the sunset is the sunrise.
  const moment = iconKey === CustomIconKey.SUNSET ? 'sunset' : 'sunrise';
  return (
    <Row style={[styles.sunContainer, containerStyle]} testID={testID}>
      <Text maxFontSizeMultiplier={MAX_FONT_SCALE} style={styles.sunText} testID="label">
        {translate(moment, { percent: Math.round(percentage) })}
      </Text>
      <CustomIcon iconKey={iconKey} size={20} color={PaletteTavelin.yellow100} testID="icon" />
    </Row>
  );
}
