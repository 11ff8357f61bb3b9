/*
 * Shows a help sheet with advice on wired, Wi-Fi and cellular connections. The header and the
 * advice sit inside the scroll view, while the footer with its close button stays outside it and
 * so remains in view. Advice lays out one block and passes its steps on to BulletText. The step
 * lists come from the translations as arrays, which is why those lookups ask for returnObjects.
 */
import { ScrollView } from 'react-native';
import { GreyText } from '@/gen3/components/GreyText';
import { closeSheet } from '@/shell/sheets';
import { HERO_ICON_SIZE } from '@/shell/sheets/MessageSheet';
import { SheetFooter, SheetHeader } from '@/shell/sheets/SheetParts';
import { useSheetScrolling } from '@/shell/sheets/useSheetScrolling';
import { useTranslation } from '@/texts/gen3';
import { Box, Icon, Text } from '@/ui-kit';
import { SheetContainer } from '@/ui-kit/containers';
import { HORIZONTAL_PADDING } from '@/ui-kit/header/constants';
import { CloseButton } from '../parts/NoticeSheet';
import { BulletText } from './BulletText';

const ID = 'connection-help-sheet';
/**
 * Common prefix of the advice texts. The sheet's own title lies one level higher, directly under
 * connectivityList.
 */
const TEXTS = 'settings:connectivityList.connectionHelpSheet';

export function ConnectionHelp() {
  const { t } = useTranslation();
  const scrolling = useSheetScrolling();
  return (
    <SheetContainer testID={ID}>
      <ScrollView {...scrolling} showsVerticalScrollIndicator={false}>
        <SheetHeader
          testID={`${ID}-header`}
          closeTestID={`${ID}-close-icon`}
          heroIcon={<Icon name="info" size={HERO_ICON_SIZE} color="system.informational" />}
          title={t('settings:connectivityList.connectionHelp')}
          withDivider
          onClose={closeSheet}
        />
        <Box gap={28} paddingHorizontal={HORIZONTAL_PADDING} paddingVertical={24}>
          <Advice
            testID={`${ID}-wired`}
            title={t(`${TEXTS}.wiredConnection.title`)}
            subtitle={t(`${TEXTS}.wiredConnection.subtitle`)}
            steps={t(`${TEXTS}.wiredConnection.description`, { returnObjects: true })}
          />
          <Advice
            testID={`${ID}-wifi`}
            title={t(`${TEXTS}.poorWifi.title`)}
            steps={t(`${TEXTS}.poorWifi.description`, { returnObjects: true })}
          />
          <Advice
            testID={`${ID}-cellular`}
            title={t(`${TEXTS}.poorCellular.title`)}
            subtitle={t(`${TEXTS}.poorCellular.subtitle`)}
          />
        </Box>
      </ScrollView>
      <SheetFooter testID={`${ID}-footer`} withDivider>
        <CloseButton testID={`${ID}-close-button`} />
      </SheetFooter>
    </SheetContainer>
  );
}

/**
 * The optional parts vary by block: the Wi-Fi advice has no subtitle, and the cellular advice has
 * no steps.
 */
type AdviceProps = { testID: string; title: string; subtitle?: string; steps?: readonly string[] };

/**
 * The testID goes to the bullet list, not to the surrounding box. A block without steps renders no
 * list, so the cellular block has no element with its testID.
 */
const Advice = ({ testID, title, subtitle, steps }: AdviceProps) => (
  <Box gap={8}>
    <Text variant="header6" color="primaryText" role="heading">
      {title}
    </Text>
    {subtitle && <GreyText text={subtitle} />}
    <BulletText testID={testID} textItems={steps} />
  </Box>
);
