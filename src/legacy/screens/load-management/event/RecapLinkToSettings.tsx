/*
 * Offers a way from the recap to the settings route, with a heading, a paragraph and a link.
 */
import { View } from 'react-native';
import { ArrowLink } from '@/legacy/components/cards/ArrowLink';
import { SectionSeparator } from '@/legacy/components/SectionSeparator';
import { Text } from '@/legacy/components/Text';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { page } from '../page';
import { recapLinkTexts } from './texts';

/**
 * The param lets the settings route know that the visit began at a recap.
 */
const navigateToKindraSettings = (): void =>
  NavigationService.navigate(Routes.KINDRA_SETTINGS, { fromRecap: true });

/**
 * The separator is part of the fragment so that it comes and goes with the section; the parent
 * adds none between this and the list of appliances.
 */
export const RecapLinkToSettings = () => (
  <>
    <View style={page.section}>
      <Text role="heading" style={page.heading}>
        {recapLinkTexts('needToMakeChanges')}
      </Text>
      <Text style={page.paragraph}>{recapLinkTexts('youCanManageTheOrder')}</Text>
      <ArrowLink
        isLinkTouchable
        text={recapLinkTexts('visitKindraSettings')}
        arrowSize={24}
        justifyContent="flex-start"
        navigateTo={navigateToKindraSettings}
      />
    </View>
    <SectionSeparator />
  </>
);
