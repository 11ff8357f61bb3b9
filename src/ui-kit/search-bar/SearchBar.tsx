/*
 * Holds the text of a search field and passes it to `setSearch` once it has stayed unchanged for
 * `debounceMs`. Typing, clearing and pressing the search icon each store a new `query` object, and
 * one effect turns each such object into a delayed call. Focus is tracked apart from the text and
 * affects just the border and the clear button.
 */
import { type Ref, type RefObject, useEffect, useState } from 'react';
import type { TextInput as PlatformTextInput } from 'react-native';
import { BORDER_WIDTH } from '../text-input/constants';
import { EditableText } from '../text-input/EditableText';
import { FieldBox } from '../text-input/FieldBox';
import { FieldButton } from '../text-input/FieldButton';
import { InputWrapper } from '../text-input/InputWrapper';
import { ValidationIcon } from '../text-input/ValidationIcon';
import { useTheme } from '../theme';

export type SearchBarProps = {
  ref?: Ref<PlatformTextInput>;
  testID?: string;
  fieldLabel?: string;
  placeholder?: string;
  /**
   * Keep this function the same between renders: a new one restarts the wait and leads to another
   * call with the same text.
   */
  setSearch: (text: string) => void;
  errorText?: string;
  showError?: boolean;
  showSearchIcon?: boolean;
  /**
   * With 0 the call still goes through a timer, so it comes after the current event and not during
   * it.
   */
  debounceMs?: number;
  /**
   * The field that gets the focus when the text is submitted. Submitting does not hasten a waiting
   * search.
   */
  nextInputRef?: RefObject<PlatformTextInput | null>;
  showCheckIcon?: boolean;
};

export const SearchBar = ({
  ref,
  testID,
  fieldLabel,
  placeholder,
  setSearch,
  errorText,
  showError = false,
  showSearchIcon = false,
  debounceMs = 0,
  nextInputRef,
  showCheckIcon = false,
}: SearchBarProps) => {
  const { borderColor } = useTheme().components.inputProperties;
  // A record, so that asking again for the same text counts as a new search.
  const [query, setQuery] = useState({ text: '' });
  // Focus colours the border and, if there is text, shows the button that clears it.
  const [isFocused, setIsFocused] = useState(false);

  // Runs on mounting too, so the owner gets a first search for the empty text without any typing.
  useEffect(() => {
    const quietTime = setTimeout(() => setSearch(query.text), debounceMs);
    // Cancels the waiting call when the query changes or the bar unmounts. With a wait of 300 ms,
    // "h" followed by "he" after 200 ms searches for "he" alone, 500 ms after the "h".
    return () => clearTimeout(quietTime);
  }, [query, setSearch, debounceMs]);

  return (
    <InputWrapper
      fieldLabel={fieldLabel}
      testID={testID}
      errorText={errorText}
      showError={showError}
    >
      <FieldBox
        backgroundColor="neutral.000"
        borderWidth={BORDER_WIDTH}
        borderColor={isFocused ? borderColor : 'neutral.000'}
      >
        {showSearchIcon && (
          <FieldButton
            icon="search"
            label="Search"
            testID="search-icon"
            onPress={() => setQuery({ ...query })}
          />
        )}
        <EditableText
          ref={ref}
          testID={`${testID}-text-input`}
          accessibilityLabel={fieldLabel ?? placeholder}
          placeholder={placeholder}
          keyboardType="default"
          value={query.text}
          onChangeText={(text) => setQuery({ text })}
          onFocus={() => setIsFocused(true)}
          onBlur={() => setIsFocused(false)}
          onSubmitEditing={() => nextInputRef?.current?.focus()}
        />
        {isFocused && query.text !== '' && (
          <FieldButton
            tabIndex={-1}
            icon="close"
            label="Clear text"
            testID="close-icon"
            onPress={() => setQuery({ text: '' })}
          />
        )}
        <ValidationIcon showError={showError} input={query.text} showCheckIcon={showCheckIcon} />
      </FieldBox>
    </InputWrapper>
  );
};
