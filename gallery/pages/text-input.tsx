/*
 * Shows the kit's TextInput empty, as a password, checked, in error and disabled. The first two
 * are linked by a ref, so the name field knows which input follows it.
 */
import { useRef } from 'react';
import type { TextInput as PlatformTextInput } from 'react-native';
import { TextInput } from '@/ui-kit';
import { State, States } from '../States';

export default function TextInputPage() {
  // The ref object itself is handed over, not its current value, which is still null during the
  // first render.
  const next = useRef<PlatformTextInput>(null);
  return (
    <States>
      <State name="empty">
        <TextInput
          testID="name"
          fieldLabel="Circuit name"
          placeholder="Kitchen outlets"
          nextInputRef={next}
        />
      </State>
      <State name="password">
        <TextInput ref={next} testID="password" fieldLabel="Password" value="Sunny" isPassword />
      </State>
      <State name="checked">
        <TextInput value="Maple Street" showCheckIcon />
      </State>
      <State name="in error">
        <TextInput
          fieldLabel="E-mail"
          value="ada@example"
          showError
          errorText="Please enter a complete address"
        />
      </State>
      <State name="disabled">
        <TextInput value="Maple Street" disabled />
      </State>
    </States>
  );
}
