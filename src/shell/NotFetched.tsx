import { StyleSheet, View } from 'react-native';
import { TimeoutError } from '@/core/utilities/waiting';
import { restartApp } from '@/platform/appRestart';
import { i18n } from '@/texts/legacy';
// Imported one by one: the primitives' index would add the animation library to the first page.
import { Text } from '@/ui-kit/primitives/Text';
import { Touchable } from '@/ui-kit/primitives/Touchable';
import { PaletteTavelin } from '@/ui-kit/theme/palette';
import type { NotLoadedProps } from './lazyComponent';
import { checkNetworkReachability } from './reachability';

type Props = NotLoadedProps & { onGoBack?: () => void };

/** In place of a part of the app whose code couldn't be fetched. */
export const NotFetched = ({ onTryAgain, onGoBack }: Props) => (
  <View style={styles.content}>
    <Text role="alert" color="secondaryText" textAlign="center">
      {i18n.t('errors.notFetched')}
    </Text>
    <View style={styles.buttons}>
      <Touchable
        dims
        style={[styles.button, styles.raised]}
        onPress={() => onTryAgain().catch(startAnewIfReplaced)}
      >
        <Text variant="button" color="primaryText">
          {i18n.t('common.buttons.tryAgain')}
        </Text>
      </Touchable>
      {onGoBack && (
        <Touchable dims style={styles.button} onPress={onGoBack}>
          <Text variant="button" color="primaryText">
            {i18n.t('common.buttons.goBack')}
          </Text>
        </Touchable>
      )}
    </View>
  </View>
);

/** If the server answers but the script can't be fetched, a newer version of the app has replaced it. */
async function startAnewIfReplaced(error: Error & { request?: string }) {
  if (error instanceof TimeoutError) return;
  if (await checkNetworkReachability(error.request, 0)) restartApp();
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', rowGap: 24, padding: 32 },
  buttons: { rowGap: 8 },
  button: {
    minWidth: 160,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
  },
  raised: { backgroundColor: PaletteTavelin.black200 },
});
