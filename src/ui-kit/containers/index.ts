export { KeyboardAwareScrollableScreen } from './KeyboardAwareScrollableScreen';
export { NavigationCard } from './NavigationCard';
export { ScreenContainer } from './ScreenContainer';
export { ScrollableScreen } from './ScrollableScreen';
export { SettingsSectionList } from './SettingsSectionList';
export { SheetContainer } from './SheetContainer';
export { useSafeSpacing } from './useSafeSpacing';
