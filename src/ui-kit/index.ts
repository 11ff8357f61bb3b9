export { Alert, type AlertProps } from './alert/Alert';
export { AlertCard, type AlertCardProps } from './alert-card/AlertCard';
export {
  AlertCardContentItem,
  type AlertCardContentItemProps,
  AlertCardContentItemsVariants,
} from './alert-card/AlertCardContentItem';
export { Breaker, type BreakerProps } from './breaker/Breaker';
export { BreakerTypeLockup, type BreakerTypeLockupProps } from './breaker-type/BreakerTypeLockup';
export { BreakerTypes } from './breaker-type/breakerTypes';
export { Button, type ButtonProps } from './button/Button';
export { Card, type CardProps } from './card/Card';
export { CircleCheck, type CircleCheckProps } from './circle-check/CircleCheck';
export { fontFamilies, loadFonts } from './fonts';
export { Footer, type FooterProps } from './footer/Footer';
export { Header, type HeaderProps } from './header/Header';
export { HeaderElement, type HeaderElementProps } from './header/HeaderElement';
export { ICONS, Icon, type IconName, type IconProps, WEXO_ICONS } from './icons';
export {
  InformationSheetContent,
  type InformationSheetContentProps,
} from './information-sheet-content/InformationSheetContent';
export { LoaderLockup, type LoaderLockupProps } from './loader-lockup/LoaderLockup';
export { Module, type ModuleProps } from './module/Module';
export { NumberedIcon, type NumberedIconProps } from './numbered/NumberedIcon';
export { NumberedListItem, type NumberedListItemProps } from './numbered/NumberedListItem';
export { Pager, type PagerHandle, type PagerProps } from './pager/Pager';
export {
  AnimatedBox,
  type AnimatedBoxProps,
  Box,
  type BoxProps,
  LoadingIndicator,
  type LoadingIndicatorProps,
  PressShield,
  Text,
  type TextProps,
  Touchable,
  type TouchableProps,
} from './primitives';
export { SearchBar, type SearchBarProps } from './search-bar/SearchBar';
export { Selectable, type SelectableProps } from './selectable/Selectable';
export {
  SettingsSectionItem,
  type SettingsSectionItemProps,
} from './settings-section-item/SettingsSectionItem';
export { createSheets, Sheet, useKeyboardHeight } from './sheet';
export { DropdownSheet } from './sheet-selector/DropdownSheet';
export { SheetSelector, type SheetSelectorProps } from './sheet-selector/SheetSelector';
export { TagText, type TagTextProps } from './tag-text/TagText';
export { TextInput, type TextInputProps } from './text-input/TextInput';
export { TextLink, type TextLinkProps, type TextParam, TextType } from './text-link/TextLink';
export {
  Colors,
  type ColorToken,
  TEXT_VARIANTS,
  type TextVariant,
  type Theme,
  useTheme,
  WexoThemeProvider,
} from './theme';
export { Toggle, type ToggleProps, type ToggleRef } from './toggle/Toggle';
export { type WifiNetwork, WifiNetworkItem } from './wifi-network-list/WifiNetworkItem';
export { WifiNetworkList, type WifiNetworkListProps } from './wifi-network-list/WifiNetworkList';
