/*
 * Shows a heading and a picture that shrinks to fit a narrow window, with going back as the only
 * action.
 */
import { useWindowDimensions } from 'react-native';
import { ConfigButtonPicture } from '@/gen3/components/pictures/ControlModulePicture';
import { goBack } from '@/shell/navigateTo';
import { useTranslation } from '@/texts/gen3';
import { Box, Header, HeaderElement, TextType } from '@/ui-kit';
import { ScrollableScreen } from '@/ui-kit/containers';

const PICTURE_WIDTH = 330;
const MARGIN = 22;

/** Only explains the reset: the homeowner does it at the panel, since the app can't reach an offline one. */
export function ResetBreakers() {
  const { t } = useTranslation();
  // The width left between the paddings on both sides: a window 375 wide leaves 331, so the
  // picture keeps its 330, while one 320 wide leaves 276 and the picture shrinks to that.
  const room = useWindowDimensions().width - 2 * MARGIN;
  return (
    <ScrollableScreen testID="reset-breakers">
      <Header
        title={t('resetBreakers.title')}
        subtitle={[{ text: t('resetBreakers.subtitle'), textType: TextType.Text }]}
        leftElement={<HeaderElement type="icon" icon="arrowBack" onPress={goBack} />}
      />
      <Box alignItems="center" padding={MARGIN}>
        <ConfigButtonPicture width={Math.min(PICTURE_WIDTH, room)} />
      </Box>
    </ScrollableScreen>
  );
}
