/*
 * Shows the dropdown that the store describes, so it has to be mounted once where the selectors
 * are used. A selector fills the store and opens it; the sheet then draws each option with the
 * selector's own `onRenderItem`, and closes through `closeSheet`.
 */
import { Fragment } from 'react';
import { useWindowDimensions } from 'react-native';
import { Box } from '../primitives';
import { Sheet } from '../sheet';
import SheetPanel from '../sheet/Sheet';
import { store } from './store';

/**
 * On a window 800 high the sheet grows to 720 at most, which leaves a strip above it.
 */
const GREATEST_PART_OF_WINDOW = 0.9;

export const DropdownSheet = () => {
  // `headerProps` are spread after the default `onClose`, so an `onClose` among them replaces it.
  const { isOpen, data, headerProps, bodyProps, onRenderItem, onSelect, closeSheet } = store();
  const { height } = useWindowDimensions();

  return (
    <SheetPanel isOpen={isOpen} onClose={closeSheet}>
      <Sheet.Container maxHeight={GREATEST_PART_OF_WINDOW * height}>
        <Sheet.Header
          testID="sheet-header"
          onClose={closeSheet}
          {...headerProps}
          title={headerProps?.title || ''}
        />
        <Sheet.Body
          testID="sheet-body"
          paddingTop={headerProps?.paddingTop}
          gap={headerProps?.gap}
          {...bodyProps}
        >
          <Box gap={bodyProps?.gap} paddingBottom={bodyProps?.paddingBottom}>
            {data?.map((option, position) => {
              // The drawn option has to call this itself; a press that doesn't leaves the sheet
              // open. `onSelect` may be absent, when the option's own handler stores the choice.
              const onSelectItem = () => {
                onSelect?.(option);
                closeSheet();
              };
              // biome-ignore lint/suspicious/noArrayIndexKey: options have no identity but their place.
              return <Fragment key={position}>{onRenderItem?.(option, onSelectItem)}</Fragment>;
            })}
          </Box>
        </Sheet.Body>
      </Sheet.Container>
    </SheetPanel>
  );
};
