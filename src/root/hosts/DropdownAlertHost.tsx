import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useIsWindowOpen } from '@/platform/layers';
import { onTapDropdown } from '@/shell/dropdownTap';
import { lazyComponent } from '@/shell/lazyComponent';
import { dropdownSelector, hideDropdown } from '@/store/alert';
import { AlertDismissEmitter, dropdownRef, isDismissEvent } from '@/store/dropdownAlert';

export * from '@/store/dropdownAlert';

const Banner = lazyComponent(
  async () => (await import('./DropdownAlertBanner')).DropdownAlertBanner,
);

/** Shows the store's dropdown alert over everything else, as soon as no open window hides it. */
export function DropdownAlertWithSafeArea() {
  const dispatch = useDispatch();
  const dropdown = useSelector(dropdownSelector);
  const isHidden = useIsWindowOpen();

  useEffect(() => {
    if (!dropdownRef.current) dropdownRef.current = { closeAction: () => dispatch(hideDropdown()) };
  }, [dispatch]);

  // The alert is hidden first, since its dismissal event or its tap may show the next one.
  const close = () => {
    dispatch(hideDropdown());
    const resolution = dropdown.onDismissResolution;
    if (isDismissEvent(resolution)) AlertDismissEmitter.emit(resolution);
  };
  const tap = () => {
    close();
    onTapDropdown(dropdown.onTap);
  };

  // The alert is drawn only when the user can see it, because its display time starts then.
  if (!dropdown.isDropdownAlertShown || isHidden) return null;
  const { type, title, message } = dropdown;
  // An alert that replaces another one slides in over it.
  return (
    <Banner key={`${type} ${title} ${message}`} dropdown={dropdown} onPress={tap} onClose={close} />
  );
}
