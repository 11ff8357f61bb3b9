/*
 * Keeps the answers of a four-step funnel in one reducer and shares them, through context, with
 * the header, the step indicator and the screens of a stack navigator. Each step writes what it
 * found with `setCoSFunnelData`, which merges the change and renders the provider again. The steps
 * also report themselves as `currentStep`, and the header takes its step from that value rather
 * than from the navigator.
 */
import { createStackNavigator } from '@react-navigation/stack';
import { useReducer } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { FunnelHeader } from '@/legacy/components/funnel/FunnelHeader';
import { stepOptions } from '@/legacy/components/funnel/stepOptions';
import { PaletteTavelin } from '@/legacy/components/theme';
import { useRouteParams } from '@/shell/hooks';
import type { CoSFunnelParamList } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { CoSFunnelTexts } from '../texts';
import { CoSFunnelContextInitialValue, CoSFunnelProvider, type CoSFunnelState } from './context';
import { PlanStep } from './PlanStep';
import { ReviewStep } from './ReviewStep';
import { StepIndicator } from './StepIndicator';
import { StepScreens } from './steps';
import { UtilityStep } from './UtilityStep';
import { useBackThroughFunnel } from './useBackThroughFunnel';
import { ZipcodeStep } from './ZipcodeStep';

const Stack = createStackNavigator<CoSFunnelParamList>();

/**
 * A key left out keeps its value, but a key given as `undefined` overwrites it.
 */
const merge = (state: CoSFunnelState, changes: Partial<CoSFunnelState>) => ({
  ...state,
  ...changes,
});

/** From a zip code to the home's rate plan, and to the charging schedule that suits it. */
export function CoSFunnel() {
  const { hardwareId, fromSettings } = useRouteParams(Routes.COS_FUNNEL);
  const [state, setCoSFunnelData] = useReducer(merge, CoSFunnelContextInitialValue);
  // The spread comes first, so that the real setter and the route's parameters replace the
  // placeholders of the initial value. The other way round, the steps would call an empty
  // callback.
  const funnel = { ...state, setCoSFunnelData, hardwareId, fromSettings };
  useBackThroughFunnel(funnel);

  const goBack = () => {
    // Leaves no loading flag raised for the screen that comes into view next.
    setCoSFunnelData({ loadingStates: {} });
    NavigationService.goBack();
  };

  return (
    <CoSFunnelProvider value={funnel}>
      <SafeAreaView style={styles.screen}>
        <FunnelHeader
          title={CoSFunnelTexts('headerTitle')}
          step={state.currentStep}
          onBack={goBack}
        />
        <StepIndicator />
        <Stack.Navigator screenOptions={stepOptions}>
          <Stack.Screen name={StepScreens.ZIPCODE_STEP} component={ZipcodeStep} />
          <Stack.Screen name={StepScreens.UTILITY_STEP} component={UtilityStep} />
          <Stack.Screen name={StepScreens.PLAN_STEP} component={PlanStep} />
          <Stack.Screen name={StepScreens.REVIEW_STEP} component={ReviewStep} />
        </Stack.Navigator>
      </SafeAreaView>
    </CoSFunnelProvider>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black500 },
});
