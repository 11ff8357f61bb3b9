/*
 * Warns about a Wi-Fi or cellular connection and lets the user set up the connection or continue
 * regardless. The setup button just closes the sheet, while the continue button answers true
 * through closeWith, whose callback then runs onContinue.
 */
import { useEffect } from 'react';
import { closeSheet, SheetSnapPoints, snapTo } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { Button } from '@/ui-kit';
import { NoticeSheet } from '../parts/NoticeSheet';
import { useAnswer } from '../parts/useAnswer';
import { ConnectionWarningType } from './connectionWarningType';

const ID = 'connection-warning-sheet';

type Props = { warningType: ConnectionWarningType; onContinue: () => void };

export function ConnectionWarning({ warningType, onContinue }: Props) {
  const { t } = useTranslation();
  // The callback ignores a false answer, so onContinue depends on an explicit true.
  const closeWith = useAnswer((leaves) => leaves && onContinue(), false);
  // Picks both the translation keys and the sheet size; a type other than WIFI counts as cellular.
  const link = warningType === ConnectionWarningType.WIFI ? 'wifi' : 'cellular';
  useEffect(() => snapTo(link === 'wifi' ? SheetSnapPoints.MEDIUM : SheetSnapPoints.SMALL), [link]);

  return (
    <NoticeSheet
      testID={ID}
      icon="info"
      title={t(`settings:connectivityList.connectionWarning.${link}.title`)}
      subtitle={t(`settings:connectivityList.connectionWarning.${link}.subtitle`)}
    >
      <Button
        testID={`${ID}-footer-setup-connection-button`}
        variant="primary"
        label={t('settings:connectivityList.connectionWarning.setupConnection')}
        onPress={closeSheet}
      />
      <Button
        testID={`${ID}-footer-continue-button`}
        variant="secondary"
        label={t('common:continue')}
        onPress={() => closeWith(true)}
      />
    </NoticeSheet>
  );
}
