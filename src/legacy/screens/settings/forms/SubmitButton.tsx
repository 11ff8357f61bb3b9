import { View } from 'react-native';
import { ButtonFlat, type ButtonFlatProps } from '@/legacy/components/ButtonFlat';
import { PaletteTavelin } from '@/legacy/components/theme';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { page } from '../styles';

/** The button that sends a form. A spinner takes its place until the answer comes. */
export function SubmitButton({ loading, ...button }: ButtonFlatProps) {
  return loading ? (
    <View style={page.button}>
      <LoadingIndicator size={30} testID={`${button.testID}-loading`} />
    </View>
  ) : (
    <ButtonFlat
      color={PaletteTavelin.green100}
      customStyle={page.button}
      textStyle={page.buttonText}
      {...button}
    />
  );
}
