/*
 * Shows the legacy text field in its label, password, unit, error and read-only forms. Each
 * example goes through Field, which holds the typed text, so the inputs can be edited although
 * FormTextInput takes its value from outside.
 */
import { useState } from 'react';
import {
  FormTextInput,
  type FormTextInputProps,
  SuffixUnits,
} from '@/legacy/components/FormTextInput';
import { State, States } from '../States';

/**
 * The value prop is only the starting text: useState reads it on the first render and ignores
 * later changes. The empty default keeps the field controlled from the start when no value is
 * given.
 */
const Field = ({ value: initial = '', ...field }: FormTextInputProps) => {
  const [value, setValue] = useState(initial);
  // value and onChangeText come after the spread so that the local state wins; a handler passed to
  // Field would be replaced.
  return <FormTextInput {...field} value={value} onChangeText={setValue} />;
};

export default function LegacyInputsPage() {
  return (
    <States>
      <State name="floating label">
        <Field floatingLabel placeholder="Name of Home" testID="home-name" />
        <Field floatingLabel placeholder="Name of Home" value="Maple Street" success />
      </State>
      <State name="label above">
        <Field labelAboveContent="Circuit name" placeholder="Kitchen outlets" />
      </State>
      <State name="password">
        <Field floatingLabel isPassword placeholder="Password" value="Sunny" testID="password" />
      </State>
      <State name="unit">
        <Field placeholder="Rate" value="$0.12" suffixUnit={SuffixUnits.KILO_WATT_HOUR} />
        <Field placeholder="Reserve" value="20" suffixUnit={SuffixUnits.PERCENT} />
      </State>
      <State name="in error">
        <Field
          floatingLabel
          placeholder="E-mail"
          value="ada@example"
          error
          errorMessage="Please enter a complete address"
        />
        <Field placeholder="E-mail" error />
      </State>
      <State name="read only">
        <Field floatingLabel placeholder="E-mail" value="ada@example.com" editable={false} />
      </State>
    </States>
  );
}
