import type { PropsWithChildren, ReactNode } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Footer, Header, HeaderElement, TextType } from '@/ui-kit';

const MIN_BOTTOM_SPACING = 20;

export type SheetHeaderProps = {
  testID: string;
  closeTestID: string;
  heroIcon?: ReactNode;
  title: string;
  subtitle?: string;
  withDivider?: boolean;
  onClose: () => void;
};

export const SheetHeader = ({ closeTestID, subtitle, onClose, ...header }: SheetHeaderProps) => (
  <Header
    {...header}
    subtitle={subtitle ? [{ text: subtitle, textType: TextType.Text }] : undefined}
    rightElement={<HeaderElement testID={closeTestID} type="icon" icon="close" onPress={onClose} />}
  />
);

/** Keeps its buttons off the lower edge where no system bar does. */
export function SheetFooter(props: PropsWithChildren<{ testID: string; withDivider?: boolean }>) {
  const { bottom } = useSafeAreaInsets();
  return (
    <Footer
      {...props}
      {...(!props.withDivider && { paddingTop: 0 })}
      paddingBottom={Math.max(0, MIN_BOTTOM_SPACING - bottom)}
    />
  );
}
