import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { emptyCallback } from '@/core/utilities';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { GradientButtonFlat } from '@/legacy/components/GradientButtonFlat';
import { InsetShadow, type InsetShadowProps } from '@/legacy/components/InsetShadow';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { openAppStore } from '@/platform/appStore';
import { useBackHandler, useStatusBarStyle } from '@/shell/hooks';
import { buildTranslate } from '@/texts/legacy';

const translate = buildTranslate('screens.ForceUpgrade');

const shadowProps: InsetShadowProps = {
  height: 56,
  width: '100%',
  yOffset: 2,
  xOffset: 0,
  borderRadius: 12,
  enableOuterShadow: true,
  enableInsetLightShadow: true,
};

/** On a narrow screen the margins shrink, so that the text keeps its least width. */
const MARGIN = 80;
const NARROWEST_TEXT = 230;

/** Blocks a version of the app that the services no longer support, until the user installs the new one. */
export function ForceUpgrade() {
  useBackHandler(true, emptyCallback);
  useStatusBarStyle('light-content');
  const { width } = useWindowDimensions();
  const marginHorizontal = Math.min(MARGIN, (width - NARROWEST_TEXT) / 2);
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.column}>
      <View style={styles.message}>
        <CustomIcon iconKey={CustomIconKey.WARNING} color={PaletteTavelin.red100} size={64} />
        <Text role="heading" align="center" style={styles.header}>
          {translate('header')}
        </Text>
        <Text align="center" style={[styles.description, { marginHorizontal }]}>
          {translate('description')}
        </Text>
      </View>
      <View style={styles.button}>
        <InsetShadow {...shadowProps}>
          <GradientButtonFlat text={translate('buttonText')} onPress={openAppStore} />
        </InsetShadow>
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  column: { flexGrow: 1, alignItems: 'center', paddingBottom: 100 },
  message: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    // As high as what lies below the message, so that it is in the middle of the screen.
    paddingTop: 156,
    paddingBottom: 24,
  },
  header: {
    ...TextStyles.titleStrong,
    marginTop: 17,
    marginHorizontal: 24,
    color: PaletteTavelin.white100,
  },
  description: {
    ...TextStyles.paragraph,
    marginTop: 12,
    color: PaletteTavelin.gray600,
  },
  button: { width: '90%' },
});
