import { StyleSheet, View } from 'react-native';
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

/** Stands in front of an app that the services no longer serve. Only the new version leads on. */
export function ForceUpgrade() {
  useBackHandler(true, emptyCallback);
  useStatusBarStyle('light-content');
  return (
    <View style={styles.screen}>
      <CustomIcon iconKey={CustomIconKey.WARNING} color={PaletteTavelin.red100} size={64} />
      <Text role="heading" style={styles.header}>
        {translate('header')}
      </Text>
      <Text align="center" style={styles.description}>
        {translate('description')}
      </Text>
      <View style={styles.button}>
        <InsetShadow {...shadowProps}>
          <GradientButtonFlat text={translate('buttonText')} onPress={openAppStore} />
        </InsetShadow>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: PaletteTavelin.black1000,
  },
  header: { ...TextStyles.titleStrong, marginTop: 17, color: PaletteTavelin.white100 },
  description: {
    ...TextStyles.paragraph,
    marginTop: 12,
    marginHorizontal: 80,
    color: PaletteTavelin.gray600,
  },
  button: { position: 'absolute', bottom: 100, width: '90%' },
});
