/*
 * Lays out the home tab as a header above a slider with two pages, the insights and the energy
 * flow diagram. The slider does the moving: the header's insights button asks it to toggle through
 * a ref, and it reports the page it shows through onActiveChildChange. That report sets
 * activePage, from which both the button's look and the resting of the diagram follow.
 */
import { useRef, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  AnimatedSlider,
  type AnimatedSliderRef,
  type SliderPanel,
} from '@/gen3/components/AnimatedSlider';
import { BannerAwareScreenContainer } from '@/gen3/components/BannerAwareScreenContainer';
import { HomePageHeader } from '@/gen3/components/HomePageHeader';
import { TabsGradientBg } from '@/gen3/components/TabsGradientBg';
import { useAppState } from '@/gen3/state/appState';
import { siteIdsSelector, siteNameSelector } from '@/gen3/state/selectors';
import { navigateTo } from '@/shell/navigateTo';
import { useTranslation } from '@/texts/gen3';
import { HeaderElement } from '@/ui-kit';
import { AlertButton } from './AlertButton';
import { EnergyFlowDiagram } from './EnergyFlowDiagram';
import { Insights } from './insights/Insights';
import { InsightsNotificationButton } from './insights/InsightsNotificationButton';
import { InsightsProvider } from './insights/InsightsProvider';
import { ShrinkToFit } from './ShrinkToFit';

/**
 * These numbers must match the order of the slider's children below, where the insights come first
 * and the diagram second.
 */
const INSIGHTS_PAGE = 0;
const DIAGRAM_PAGE = 1;

export function HomeTab() {
  const { t } = useTranslation();
  const { top } = useSafeAreaInsets();
  const siteName = useAppState(siteNameSelector);
  // The arrow beside the site name appears only if there is another site besides the one shown.
  const hasOtherSites = useAppState(siteIdsSelector).length > 1;
  const slider = useRef<AnimatedSliderRef>(null);
  // Starts on the diagram, so its animation is not held back before the slider has made its first
  // report.
  const [activePage, setActivePage] = useState<SliderPanel>(DIAGRAM_PAGE);
  // Hides the diagram as well, which stays mounted beside the insights and would otherwise go on
  // animating out of sight.
  const isInsightsActive = activePage === INSIGHTS_PAGE;

  return (
    <BannerAwareScreenContainer testID="home-tab-screen-container">
      <TabsGradientBg />
      <HomePageHeader
        testID="home-tab-header"
        headerTitle={siteName}
        shouldShowArrowDownIcon={hasOtherSites}
      >
        <InsightsNotificationButton
          isInsightsActive={isInsightsActive}
          onPress={() => slider.current?.toggleChildVisibility()}
        />
        <HeaderElement
          type="icon"
          icon="settings"
          testID="home-tab-header-settings-icon-touchable"
          onPress={navigateTo('Settings', { screen: 'SettingsDashboard' })}
        />
        <AlertButton />
      </HomePageHeader>
      <AnimatedSlider
        ref={slider}
        testID="home-animated-slider"
        topHideMargin={top}
        footerText={t('home.insight.hideInsights')}
        onActiveChildChange={setActivePage}
      >
        <ShrinkToFit isAtTop>
          <InsightsProvider />
          <Insights />
        </ShrinkToFit>
        <EnergyFlowDiagram isHidden={isInsightsActive} />
      </AnimatedSlider>
    </BannerAwareScreenContainer>
  );
}
