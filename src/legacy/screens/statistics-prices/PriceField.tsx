import { Keyboard, Platform, StyleSheet } from 'react-native';
import { CustomIconKey } from '@/legacy/components/CustomIcon';
import {
  FormTextInput,
  type FormTextInputProps,
  SuffixUnits,
} from '@/legacy/components/FormTextInput';
import { PaletteTavelin } from '@/legacy/components/theme';
import { inCents, parseCentValue } from './prices';
import { timeOfUseTexts } from './texts';

interface PriceFieldProps
  extends Pick<FormTextInputProps, 'placeholder' | 'aria-label' | 'testID'> {
  /** In dollars. The field shows two decimals, and new digits are added to those. */
  price?: string;
  onChange: (price: string) => void;
  /** Whether the field shows that the price is accepted, or what is wrong with it. */
  isMarked: boolean;
  problem?: string;
}

const textInputCommonProps = {
  keyboardType: Platform.OS === 'ios' ? 'number-pad' : 'phone-pad',
  returnKeyType: 'done',
  onSubmitEditing: () => Keyboard.dismiss(),
  suffixUnit: SuffixUnits.KILO_WATT_HOUR,
  errorIcon: CustomIconKey.ERROR_ICON,
  errorMessageTextColor: PaletteTavelin.red100,
} satisfies FormTextInputProps;

/** A price per kWh, typed in cents. */
export function PriceField({ price, onChange, isMarked, problem, ...field }: PriceFieldProps) {
  const type = (typed: string) => {
    const next = parseCentValue(typed);
    if (next) onChange(next);
  };
  return (
    <FormTextInput
      {...textInputCommonProps}
      {...field}
      value={price ? timeOfUseTexts('dollar', { value: inCents(Number(price)) }) : ''}
      onChangeText={type}
      success={isMarked && !problem}
      error={isMarked && !!problem}
      errorMessage={problem}
      errorMessageWrapperStyle={styles.problem}
    />
  );
}

const styles = StyleSheet.create({
  problem: {
    backgroundColor: 'transparent',
    marginTop: 0,
    paddingHorizontal: 0,
    paddingVertical: 0,
  },
});
