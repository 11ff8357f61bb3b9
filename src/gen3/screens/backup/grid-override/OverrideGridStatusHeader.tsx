/*
 * Draws the title bar of the override screen and, under it, one line about the grid. That line has
 * three forms, chosen by isOutageState: unknown, outage in red or normal in green.
 */
import { goBack } from '@/shell/navigateTo';
import { useTranslation } from '@/texts/gen3';
import { Box, Header, HeaderElement, Text } from '@/ui-kit';

/** Without `isOutageState` it says that the grid's state is unknown. */
export function OverrideGridStatusHeader({ isOutageState }: { isOutageState?: boolean }) {
  const { t } = useTranslation();
  // The status text is a polite live region, so a screen reader can announce a changed state
  // without cutting off what it is saying.
  return (
    <Box borderBottomWidth={1} borderColor="dividerColor" paddingBottom={15}>
      <Header
        title={t('backup.overrideGridStatus.title')}
        leftElement={<HeaderElement type="icon" icon="arrowBack" onPress={goBack} />}
      />
      <Text
        testID="assumed-grid-status"
        variant="primaryContentText"
        color="secondaryText"
        paddingHorizontal={22}
        aria-live="polite"
      >
        {isOutageState === undefined ? (
          t('backup.overrideGridStatus.unknown')
        ) : (
          <>
            {t('backup.overrideGridStatus.subtitle')}
            <Text variant="primaryContentHighlight" color={isOutageState ? 'red.300' : 'mint.400'}>
              {t(`backup.overrideGridStatus.${isOutageState ? 'outage' : 'normal'}`)}
            </Text>
          </>
        )}
      </Text>
    </Box>
  );
}
