/*
 * Draws the top of a sheet: a handle bar, the title row with its close button, and a divider line,
 * each of which can be switched on or off. While mounted it also hands its title through
 * SheetTitleContext to the sheet around it, which labels the dialog with it when it has no name of
 * its own.
 */
import { use, useEffect } from 'react';
import { Header, type HeaderProps } from '../header/Header';
import { HeaderElement } from '../header/HeaderElement';
import { Box } from '../primitives';
import { useTheme } from '../theme';
import { HANDLE, HORIZONTAL_PADDING } from './constants';
import { SheetTitleContext } from './sheetTitle';

export type SheetHeaderProps = Omit<HeaderProps, 'leftElement' | 'rightElement'> & {
  onClose?: () => void;
  withCloseButton?: boolean;
  withHandleBar?: boolean;
};

export const SheetHeader = ({
  title,
  subtitle,
  heroIcon,
  onClose,
  withCloseButton = true,
  withDivider = false,
  testID = 'sheet-header',
  withHandleBar = true,
  ...boxProps
}: SheetHeaderProps) => {
  const { accentColor } = useTheme().components.sheetProperties;
  const nameSheet = use(SheetTitleContext);
  // When the title changes, the cleanup clears the old one before the new one is set. On unmount
  // only the cleanup runs, so content without a header doesn't inherit the label.
  useEffect(() => {
    nameSheet(title);
    return () => nameSheet(undefined);
  }, [nameSheet, title]);

  return (
    <Box {...boxProps}>
      {withHandleBar && (
        <Box
          position="absolute"
          alignSelf="center"
          backgroundColor={accentColor}
          {...HANDLE}
          testID="sheet-handle-bar"
        />
      )}
      <Header
        testID={testID}
        title={title}
        subtitle={subtitle}
        heroIcon={heroIcon}
        paddingHorizontal={0}
        rightElement={
          withCloseButton ? <HeaderElement type="icon" icon="close" onPress={onClose} /> : undefined
        }
      />
      {withDivider && (
        <Box
          position="absolute"
          bottom={0}
          left={-HORIZONTAL_PADDING}
          right={-HORIZONTAL_PADDING}
          height={1}
          backgroundColor={accentColor}
        />
      )}
    </Box>
  );
};
