/*
 * Shows a scrolling page of guidance in three parts: an introduction, two bullet lists with
 * examples, and a link to support. All its words come from one group of translated texts, some of
 * them single strings and some lists. The example texts are turned into styled runs before the
 * first render, and the component only lays them out.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { TextRun } from '@/core/utilities';
import { BoldableText } from '@/legacy/components/BoldableText';
import { SectionWithBulletList } from '@/legacy/components/bullets';
import { ArrowLink } from '@/legacy/components/cards/ArrowLink';
import { SectionSeparator } from '@/legacy/components/SectionSeparator';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin } from '@/legacy/components/theme';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { buildTranslate } from '@/texts/legacy';
import { page } from '../page';

const aboutKindraTexts = buildTranslate('screens.AboutKindra');

/**
 * Makes the first text bold and leaves the rest plain: three texts give bold values of true, false
 * and false. The order in the translations therefore matters, and an empty list gives no runs.
 */
const withBoldLead = (texts: string[]): TextRun[] =>
  texts.map((text, place) => ({ text, bold: place === 0 }));

/**
 * Built once when the module loads, as these runs depend on no props or state.
 */
const secondSectionBoldableTexts = withBoldLead(aboutKindraTexts('secondSectionExamples'));
const thirdSectionBoldableTexts = withBoldLead(aboutKindraTexts('thirdSectionExamples'));

const onPressContactWexo = (): void => NavigationService.navigate(Routes.SUPPORT_FEEDBACK);

/** Explains which circuits belong at the top of the priority list, and which at its end. */
export function AboutKindra() {
  // The bottom inset goes into the content's padding rather than the scroll view's own style, so
  // the page still fills the screen while the support link can be scrolled clear of the system
  // area.
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrollView
      style={page.screen}
      contentContainerStyle={[page.column, { paddingBottom: bottom }]}
    >
      <View style={page.section}>
        <Text role="heading" style={page.heading}>
          {aboutKindraTexts('firstSectionTitle')}
        </Text>
        <Text style={page.paragraph}>{aboutKindraTexts('firstSection')}</Text>
      </View>
      <SectionSeparator />
      <View style={[page.section, styles.guidelines]}>
        <View>
          <SectionWithBulletList
            title={aboutKindraTexts('secondSectionTitle')}
            bulletList={aboutKindraTexts('secondSectionBulletList')}
            bulletColor={PaletteTavelin.green100}
          />
          <BoldableText allText={secondSectionBoldableTexts} style={[page.note, styles.examples]} />
        </View>
        <View>
          <SectionWithBulletList
            title={aboutKindraTexts('thirdSectionTitle')}
            bulletList={aboutKindraTexts('thirdSectionBulletList')}
            bulletColor={PaletteTavelin.orange300}
          />
          <BoldableText allText={thirdSectionBoldableTexts} style={[page.note, styles.examples]} />
        </View>
      </View>
      <SectionSeparator />
      <View style={page.section}>
        <Text role="heading" style={page.heading}>
          {aboutKindraTexts('needMoreHelp')}
        </Text>
        <ArrowLink
          isLinkTouchable
          text={aboutKindraTexts('contactWexo')}
          arrowSize={20}
          justifyContent="flex-start"
          navigateTo={onPressContactWexo}
        />
      </View>
    </ScrollView>
  );
}

/**
 * The examples style comes after page.note in the style arrays, so its values win wherever both
 * set the same property.
 */
const styles = StyleSheet.create({
  guidelines: { gap: 40 },
  examples: {
    marginTop: 20,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: 10,
    backgroundColor: PaletteTavelin.black600,
  },
});
