import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { SheetContainer } from '@/ui-kit/containers';
import { SheetFooter, SheetHeader, type SheetHeaderProps } from './SheetParts';
import { useSheetScrolling } from './useSheetScrolling';

export const HERO_ICON_SIZE = 48;

type Props = Pick<SheetHeaderProps, 'heroIcon' | 'title' | 'subtitle' | 'onClose'> & {
  testID: string;
  headerTestID?: string;
  closeTestID?: string;
  /** Stands under the text. With a picture, a line is drawn above the buttons. */
  picture?: ReactNode;
  /** The buttons. */
  children: ReactNode;
};

/** A sheet that says one thing, with its buttons at the bottom. */
export function MessageSheet({
  testID,
  headerTestID,
  closeTestID,
  picture,
  children,
  ...header
}: Props) {
  const scrolling = useSheetScrolling();
  return (
    <SheetContainer testID={testID}>
      {/* If large text needs more room, it scrolls, and the buttons stay within reach. */}
      <ScrollView {...scrolling}>
        <SheetHeader
          {...header}
          testID={headerTestID ?? `${testID}-header`}
          closeTestID={closeTestID ?? `${testID}-close-icon`}
        />
        {picture}
      </ScrollView>
      <SheetFooter testID={`${testID}-footer`} withDivider={Boolean(picture)}>
        {children}
      </SheetFooter>
    </SheetContainer>
  );
}
