/*
 * Keeps what is typed in local state and hands it to the owner once typing has paused, while still
 * accepting a new `search` from outside. `text` is what the field shows, `known` the last `search`
 * seen, and `reported` a report that hasn't come back as `search` yet. Clearing goes round the
 * timer: it calls the owner directly, and the field empties when the new `search` arrives.
 */
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  Keyboard,
  type StyleProp,
  StyleSheet,
  TextInput,
  TouchableOpacity,
  type ViewStyle,
} from 'react-native';
import { i18n } from '@/texts/legacy';
import { withFaceOfWeight } from '@/ui-kit/fonts';
import { MAX_FONT_SIZE_MULTIPLIER } from '@/ui-kit/textScaling';
import { CustomIcon, CustomIconKey } from './CustomIcon';
import { Row } from './Row';
import { FontsTavelin, PaletteTavelin } from './theme';

interface SearchBarProps {
  search: string;
  setSearch: (text: string) => void;
  placeholder?: string;
  /** The size of both icons. */
  size?: number;
  /** Each change to a truthy value focuses the field. */
  focusInput?: unknown;
  /**
   * Even at 0 a report goes through a timer, so it never arrives within the key press itself.
   */
  debounceMs?: number;
  editable?: boolean;
  customStyles?: StyleProp<ViewStyle>;
}

interface Focusable {
  focus?: () => void;
  /** Returns the element inside, if this is a wrapper that can't take the focus itself. */
  getNode?: () => Focusable | null;
}

/**
 * Prefers the element's own `focus` and otherwise looks one level down through `getNode`. Does
 * nothing if the ref is still empty.
 */
export function safeFocus({ current }: RefObject<Focusable | null>): void {
  const field = current?.focus ? current : current?.getNode?.();
  field?.focus?.();
}

/** A search field that reports its text `debounceMs` after the last key press. */
export function SearchBar({
  search,
  setSearch,
  placeholder = i18n.t('screens.CircuitDashboard.search'),
  size = 20,
  focusInput,
  debounceMs = 0,
  editable = true,
  customStyles,
}: SearchBarProps) {
  const field = useRef<TextInput>(null);
  const [text, setText] = useState(search);
  const [known, setKnown] = useState(search);
  const [reported, setReported] = useState<string>();
  // Setting state while rendering makes React render again at once, before the old text is shown;
  // updating `known` ends the repetition. Example: `ab` was reported and `abc` typed since. When
  // `search` becomes `ab` it equals `reported`, so the field keeps `abc`. Any other value replaces
  // the text.
  if (known !== search) {
    setKnown(search);
    setReported(undefined);
    // `search` may be the bar's own report from before the last key press, which it mustn't undo.
    if (search !== reported) setText(search);
  }

  // An effect event sees the latest `search` and `setSearch` without being a dependency, so an
  // owner that passes a new function on each render doesn't restart the timer.
  const report = useEffectEvent((latest: string) => {
    // A text equal to `search` causes no change that could come back, so there is nothing to wait
    // for.
    setReported(latest === search ? undefined : latest);
    setSearch(latest);
  });
  // Each change of the text cancels the timer before it, and unmounting cancels a report still
  // pending. The effect also runs on mount, so the owner receives the initial text once.
  useEffect(() => {
    const timer = setTimeout(() => report(text), debounceMs);
    return () => clearTimeout(timer);
  }, [text, debounceMs]);

  useEffect(() => {
    if (focusInput) safeFocus(field);
  }, [focusInput]);

  // Leaves `text` alone, as it follows when `search` comes back empty. The clear button depends on
  // `search` too, so it appears only after a first report.
  const clear = () => {
    setSearch('');
    Keyboard.dismiss();
  };

  return (
    <Row alignItems="center" style={[styles.bar, customStyles]} testID="search-bar">
      <CustomIcon iconKey={CustomIconKey.SEARCH} size={size} color={PaletteTavelin.gray1000} />
      <TextInput
        ref={field}
        role="searchbox"
        aria-label={placeholder}
        value={text}
        onChangeText={setText}
        readOnly={!editable}
        placeholder={placeholder}
        placeholderTextColor={PaletteTavelin.gray1000}
        maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER}
        returnKeyType="done"
        style={styles.field}
        testID="search-bar-input"
      />
      {!!search && (
        <TouchableOpacity
          accessibilityRole="button"
          aria-label={i18n.t('common.spokenNames.clearSearch')}
          hitSlop={30}
          onPress={clear}
          testID="search-bar-clear"
        >
          <CustomIcon iconKey={CustomIconKey.CLOSE} size={size} color={PaletteTavelin.black1000} />
        </TouchableOpacity>
      )}
    </Row>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 44,
    columnGap: 8,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: PaletteTavelin.white100,
  },
  field: withFaceOfWeight({
    flex: 1,
    minWidth: 0,
    height: '100%',
    padding: 0,
    outlineWidth: 0,
    color: PaletteTavelin.black1000,
    fontFamily: FontsTavelin.regular,
    fontWeight: '500',
    fontSize: 13,
    lineHeight: 16,
  }),
});
