/*
 * Lays out a form sheet in one keyboard-aware scroll view: a header, the fields, and a footer with
 * the caller's buttons. The keyboard status drives both the snap point of the sheet and the place
 * of the footer. The sheet's other dependency is the shared sheet state, whose stack is watched so
 * that the keyboard goes away when a sheet opens or closes.
 */
import { type ReactNode, useEffect } from 'react';
import { Keyboard } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';
import { useKeyboardStatus } from '@/shell/hooks/keyboardStatus';
import { closeSheet, SheetSnapPoints, sheetState, snapTo } from '@/shell/sheets';
import { SheetFooter, SheetHeader, SheetPart } from '@/shell/sheets/SheetParts';
import { useSheetScrolling } from '@/shell/sheets/useSheetScrolling';
import { Box } from '@/ui-kit';
import { SheetContainer } from '@/ui-kit/containers';
import { HORIZONTAL_PADDING } from '@/ui-kit/footer/constants';

/**
 * Also the distance that the scroll view keeps between the focused field and the keyboard. The
 * padding above and below the fields is 20 with dividers and 10 without.
 */
const FIELD_GAP = 20;

type Props = {
  testID: string;
  title: string;
  subtitle?: string;
  withDividers?: boolean;
  size?: SheetSnapPoints;
  sizeWithKeyboard?: SheetSnapPoints;
  buttons: ReactNode;
  /** The fields. */
  children: ReactNode;
};

/** A sheet with text fields, which grows to make room for the keyboard. */
export function FormSheet({
  testID,
  title,
  subtitle,
  withDividers = false,
  size = SheetSnapPoints.SMALL,
  sizeWithKeyboard = SheetSnapPoints.MEDIUM,
  buttons,
  children,
}: Props) {
  const scrolling = useSheetScrolling();
  const isKeyboardUp = useKeyboardStatus();
  const currentSize = isKeyboardUp ? sizeWithKeyboard : size;
  // Depends on the resulting size alone, so typing, which redraws the form, doesn't snap the sheet
  // again. With the defaults it goes to SMALL on opening, to MEDIUM when the keyboard comes up,
  // and back to SMALL afterwards.
  useEffect(() => snapTo(currentSize), [currentSize]);
  // The keyboard would cover the sheet that opens next, which tells the outcome.
  useEffect(
    () => sheetState.subscribe((now, before) => now.stack !== before.stack && Keyboard.dismiss()),
    [],
  );

  return (
    <SheetContainer testID={testID}>
      <KeyboardAwareScrollView
        {...scrolling}
        keyboardShouldPersistTaps="handled"
        bottomOffset={FIELD_GAP}
      >
        <SheetHeader
          testID={`${testID}-header`}
          closeTestID={`${testID}-close-button`}
          title={title}
          subtitle={subtitle}
          withDivider={withDividers}
          onClose={closeSheet}
        />
        <SheetPart>
          <Box
            gap={FIELD_GAP}
            paddingHorizontal={HORIZONTAL_PADDING}
            paddingVertical={withDividers ? FIELD_GAP : FIELD_GAP / 2}
          >
            {children}
          </Box>
        </SheetPart>
        {/* The keyboard covers the sheet's lower edge, so the buttons move up to the fields. */}
        {!isKeyboardUp && <Box flexGrow={1} />}
        <SheetFooter testID={`${testID}-footer`} withDivider={withDividers}>
          {buttons}
        </SheetFooter>
      </KeyboardAwareScrollView>
    </SheetContainer>
  );
}
