/*
 * Lays out a sheet's content as header, body and optional footer. It returns a fragment, so the
 * three parts become direct children of whatever container the caller provides.
 */
import type { ReactNode } from 'react';
import { Footer } from '../footer/Footer';
import { Header } from '../header/Header';
import { HeaderElement } from '../header/HeaderElement';
import type { TextParam } from '../text-link/TextLink';
import { INFORMATION_SHEET_CONTENT_HEADER_PADDING_BOTTOM } from './constants';

export type InformationSheetContentProps = {
  /**
   * Prefix for the ids of the header and footer; the close icon's id is fixed.
   */
  testID?: string;
  title?: string;
  subtitle?: TextParam[];
  icon?: ReactNode;
  /**
   * The close icon is shown whether or not this is given.
   */
  closeSheet?: () => void;
  children?: ReactNode;
  /**
   * Without it no footer is drawn, and `footerDivider` has no effect.
   */
  footerContent?: ReactNode;
  headerDivider?: boolean;
  footerDivider?: boolean;
};

export const InformationSheetContent = ({
  testID,
  title,
  subtitle,
  icon,
  closeSheet,
  children,
  footerContent,
  headerDivider,
  footerDivider,
}: InformationSheetContentProps) => (
  <>
    <Header
      testID={`${testID}-header`}
      title={title}
      subtitle={subtitle}
      heroIcon={icon}
      rightElement={
        <HeaderElement type="icon" icon="close" testID="close-icon" onPress={closeSheet} />
      }
      paddingBottom={INFORMATION_SHEET_CONTENT_HEADER_PADDING_BOTTOM}
      withDivider={headerDivider}
    />
    {children}
    {footerContent && (
      <Footer testID={`${testID}-footer`} withDivider={footerDivider}>
        {footerContent}
      </Footer>
    )}
  </>
);
