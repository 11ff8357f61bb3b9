/*
 * Builds the short notices on top of MessageSheet, turning an icon name into its hero icon, and
 * supplies the two buttons that such notices share. Whatever else the caller passes goes to
 * MessageSheet unchanged.
 */
import type { ComponentProps } from 'react';
import { closeSheet } from '@/shell/sheets';
import { HERO_ICON_SIZE, MessageSheet } from '@/shell/sheets/MessageSheet';
import { useTranslation } from '@/texts/gen3';
import { Button, type ColorToken, Icon, type IconName } from '@/ui-kit';

type Props = Omit<ComponentProps<typeof MessageSheet>, 'heroIcon' | 'onClose'> & {
  /** By default all sheets close. */
  onClose?: () => void;
  icon: IconName;
  iconColor?: ColorToken;
  /**
   * Without it the icon's id is derived from the sheet's: `x-sheet` gives
   * `x-sheet-header-hero-icon`.
   */
  iconTestID?: string;
};

/** A warning or a confirmation: an icon, a message and its buttons. */
export const NoticeSheet = ({
  icon,
  iconColor = 'system.informational',
  iconTestID,
  onClose = closeSheet,
  ...message
}: Props) => (
  <MessageSheet
    {...message}
    heroIcon={
      <Icon
        testID={iconTestID ?? `${message.testID}-header-hero-icon`}
        name={icon}
        size={HERO_ICON_SIZE}
        color={iconColor}
      />
    }
    onClose={onClose}
  />
);

type CloseProps = { testID: string; onPress?: () => void };

export function CloseButton({ testID, onPress = closeSheet }: CloseProps) {
  const { t } = useTranslation();
  return <Button testID={testID} variant="primary" label={t('common:close')} onPress={onPress} />;
}

type CancelProps = { testID: string; variant: 'primary' | 'secondary' };

/**
 * Takes no `onPress`, because cancelling is nothing more than closing: in a sheet with `useAnswer`
 * the opener then gets `withoutChoice`.
 */
export function CancelButton({ testID, variant }: CancelProps) {
  const { t } = useTranslation();
  return (
    <Button testID={testID} variant={variant} label={t('common:cancel')} onPress={closeSheet} />
  );
}
