import { createContext, type PropsWithChildren, type ReactNode, use, useId } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Box, Footer, Header, HeaderElement, TextType } from '@/ui-kit';

const MIN_BOTTOM_SPACING = 20;
const GAP_ABOVE_BUTTONS = 12;

/** How a part tells its sheet the height that it needs. */
export const SheetPartContext = createContext<(part: string, height: number) => void>(() => {});

/** Reports its height to the sheet, which grows if large text or a narrow phone needs more room. */
export function SheetPart({ children }: PropsWithChildren) {
  const part = useId();
  const tellHeight = use(SheetPartContext);
  return (
    <Box
      onLayout={({ nativeEvent: { layout } }) => {
        // Beneath another sheet the part is hidden and has no height. Its last height still holds.
        if (layout.height) tellHeight(part, layout.height);
      }}
    >
      {children}
    </Box>
  );
}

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
  <SheetPart>
    <Header
      {...header}
      subtitle={subtitle ? [{ text: subtitle, textType: TextType.Text }] : undefined}
      rightElement={
        <HeaderElement testID={closeTestID} type="icon" icon="close" onPress={onClose} />
      }
    />
  </SheetPart>
);

/** Keeps its buttons off the lower edge where no system bar does. */
export function SheetFooter(props: PropsWithChildren<{ testID: string; withDivider?: boolean }>) {
  const { bottom } = useSafeAreaInsets();
  return (
    <SheetPart>
      <Footer
        {...props}
        {...(!props.withDivider && { paddingTop: GAP_ABOVE_BUTTONS })}
        paddingBottom={Math.max(0, MIN_BOTTOM_SPACING - bottom)}
      />
    </SheetPart>
  );
}
