import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { CustomIconKey } from '@/legacy/components/CustomIcon';
import { NavigationBackButton } from '@/legacy/components/NavigationBackButton';
import { updateHeader } from '@/legacy/navigation/headers/headerEvents';
import { useAppSelector } from '@/store/hooks';
import { specificPanelBackupServiceLimitSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { headerTexts } from './texts';

const DEFAULT_CLOSE_ICON_SIZE = 20;

const NavigationCloseButton = () => (
  <NavigationBackButton
    icon={CustomIconKey.CLOSE}
    label={i18n.t('common.buttons.close')}
    size={DEFAULT_CLOSE_ICON_SIZE}
    style={{ marginRight: 20 }}
  />
);

/** Sets the header's title and its button: a back arrow for a running event, a cross for a recap. */
export function useEventHeader(
  panelId: string,
  { isRecap, isLoading }: { isRecap: boolean; isLoading: boolean },
): void {
  const protectsBackup = useAppSelector(
    (state) => specificPanelBackupServiceLimitSelector(panelId)(state)?.isActive,
  );
  const ownTitle = isRecap ? 'recapTitle' : 'title';
  const title = headerTexts(protectsBackup ? 'offGridServiceTitle' : ownTitle);
  // `updateHeader` changes the header of the screen in front, which must be this one.
  const isFocused = useIsFocused();

  useEffect(() => {
    if (isLoading || !isFocused) return;
    updateHeader({
      title,
      displayLeftComponent: !isRecap,
      displayRightComponent: isRecap,
      RightComponent: NavigationCloseButton,
    });
  }, [title, isRecap, isLoading, isFocused]);
}
