/*
 * Draws one pressable card for a way of charging, with its icon and the title and subtitle that
 * useChargeOptionTexts returns. The exported component only adds a key; the inner Card reads the
 * store, decides on the colours and handles the press. A press is dropped while the home is off
 * grid. Otherwise it runs onPress or, without one, opens the modal for the card's type and
 * charger.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { ChargeType } from '@/store/chargeOptions';
import { useAppSelector } from '@/store/hooks';
import { isMostUpstreamPanelOffGridSelector } from '@/store/selectors';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { InsetShadow } from '../InsetShadow';
import { Text } from '../Text';
import { PaletteTavelin, TextStyles } from '../theme';
import { chargeTypeIcons } from './icons';
import { openWexoDriveModal } from './openWexoDriveModal';
import { useChargeOptionTexts } from './useChargeOptionTexts';

export interface WexoDriveChargeOptionProps {
  /**
   * The keys of the icon map are the allowed types, so a type without an icon does not compile.
   */
  type: keyof typeof chargeTypeIcons;
  hardwareId?: string;
  disabled?: boolean;
  /** Runs instead of opening the modal. */
  onPress?: () => void;
}

/** One way of charging, and what the charger is doing while it is the chosen one. */
export function WexoDriveChargeOption(props: WexoDriveChargeOptionProps) {
  // A card keeps its texts while the padlock moves. The key drops them when the charger changes.
  return <Card key={props.hardwareId} {...props} />;
}

function Card({ type, hardwareId, disabled = false, onPress }: WexoDriveChargeOptionProps) {
  const isOffGrid = useAppSelector(isMostUpstreamPanelOffGridSelector);
  const { title, subtitle, subtitleColor, isSelected } = useChargeOptionTexts(type, hardwareId);
  const Icon = chargeTypeIcons[type];
  // A disabled card is drawn grey even when it is the chosen one: its icon and title take gray600
  // and its border stays transparent. The accessibility state still reports it as selected.
  const isLit = isSelected && !disabled;
  const accent = type === ChargeType.BY_SOLAR ? PaletteTavelin.yellow100 : PaletteTavelin.white100;

  const open = () => {
    // This check stands before onPress too, so a caller's own handler does not run in an outage
    // either. The disabled prop does not cover it, because the list leaves its cards enabled off
    // grid when the home has storage.
    if (isOffGrid) return;
    if (onPress) onPress();
    else openWexoDriveModal(type, hardwareId);
  };

  return (
    <TouchableOpacity
      accessibilityRole="button"
      aria-current={isSelected}
      accessibilityState={{ selected: isSelected }}
      activeOpacity={0.7}
      disabled={disabled}
      onPress={open}
      style={styles.card}
      testID={`charge-option-${type.toLowerCase()}`}
    >
      <InsetShadow
        height={84}
        borderRadius={10}
        xOffset={0}
        yOffset={1}
        enableInsetLightShadow={!disabled}
      >
        <View style={[styles.row, isLit && { borderColor: accent }, disabled && styles.disabled]}>
          <View style={styles.icon}>
            <Icon color={isLit ? accent : PaletteTavelin.gray600} />
          </View>
          <View style={styles.texts}>
            {!!title && (
              <Text
                numberOfLines={1}
                maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
                color={isLit ? PaletteTavelin.white100 : PaletteTavelin.gray600}
                style={TextStyles.labelLarge}
              >
                {title}
              </Text>
            )}
            {!!subtitle && (
              <Text
                maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
                color={subtitleColor}
                style={TextStyles.body}
              >
                {subtitle}
              </Text>
            )}
          </View>
        </View>
      </InsetShadow>
    </TouchableOpacity>
  );
}

/**
 * The row keeps its 1.5 wide border at all times, transparent until the card is lit, so choosing a
 * card changes a colour and does not shift the content.
 */
const styles = StyleSheet.create({
  card: { width: '100%', marginBottom: 14, borderRadius: 10 },
  row: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    borderRadius: 10,
    borderWidth: 1.5,
    borderColor: PaletteTavelin.transparent,
    backgroundColor: PaletteTavelin.black500,
  },
  disabled: { backgroundColor: PaletteTavelin.black600, opacity: 0.3 },
  icon: { width: 48, height: 48 },
  texts: { flex: 1, gap: 2 },
});
