/*
 * Ends a battery screen with a separator, a question as heading and a link that leads to the
 * support route. The screen supplies both texts, while the destination is fixed here.
 */
import { StyleSheet, View } from 'react-native';
import { ArrowLink } from '@/legacy/components/cards/ArrowLink';
import { SectionSeparator } from '@/legacy/components/SectionSeparator';
import { Text } from '@/legacy/components/Text';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { page } from './styles';

/**
 * Exported apart from the link, so that other code can lead to the same place.
 */
export const onPressHelpButton = (): void => NavigationService.navigate(Routes.SUPPORT_FEEDBACK);

/** A link to support, for the end of a screen. */
export function SupportLink({ question, link }: { question: string; link: string }) {
  return (
    <>
      <SectionSeparator />
      <View style={styles.section}>
        <Text role="heading" style={page.heading}>
          {question}
        </Text>
        <ArrowLink
          isLinkTouchable
          text={link}
          justifyContent="flex-start"
          navigateTo={onPressHelpButton}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({ section: { paddingVertical: 30, gap: 12 } });
