import type { ReactNode } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Footer, Header, HeaderElement, TextType } from '@/ui-kit';
import { SheetContainer } from '@/ui-kit/containers';

export const HERO_ICON_SIZE = 48;
const MIN_BOTTOM_SPACING = 20;

type Props = {
  testID: string;
  headerTestID?: string;
  heroIcon?: ReactNode;
  title: string;
  subtitle?: string;
  onClose: () => void;
  /** The buttons. */
  children: ReactNode;
};

/** A sheet that says one thing, with its buttons at the bottom. */
export function MessageSheet({
  testID,
  headerTestID,
  heroIcon,
  title,
  subtitle,
  onClose,
  children,
}: Props) {
  const { bottom } = useSafeAreaInsets();
  return (
    <SheetContainer testID={testID}>
      <Header
        testID={headerTestID ?? `${testID}-header`}
        // However large the text is set, the buttons stay within reach.
        flex={1}
        overflow="hidden"
        heroIcon={heroIcon}
        title={title}
        subtitle={subtitle ? [{ text: subtitle, textType: TextType.Text }] : undefined}
        rightElement={
          <HeaderElement
            testID={`${testID}-close-icon`}
            type="icon"
            icon="close"
            onPress={onClose}
          />
        }
      />
      <Footer paddingTop={0} paddingBottom={Math.max(0, MIN_BOTTOM_SPACING - bottom)}>
        {children}
      </Footer>
    </SheetContainer>
  );
}
