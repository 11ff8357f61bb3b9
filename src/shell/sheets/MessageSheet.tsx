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
  /** Stands under the text, and a line sets the buttons off from it. */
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
      {/* However large the text is set, it can be read and the buttons stay within reach. */}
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
