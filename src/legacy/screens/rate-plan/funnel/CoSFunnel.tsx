import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import { useReducer } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { NavigationBackButton } from '@/legacy/components/NavigationBackButton';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { customHorizontalAnimation } from '@/legacy/navigation/transitions';
import { useRouteParams } from '@/shell/hooks';
import type { CoSFunnelParamList } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { CoSFunnelTexts } from '../texts';
import {
  CoSFunnelContextInitialValue,
  CoSFunnelProvider,
  type CoSFunnelState,
  useCoSFunnelContext,
} from './context';
import { PlanStep } from './PlanStep';
import { ReviewStep } from './ReviewStep';
import { StepIndicator } from './StepIndicator';
import { StepScreens } from './steps';
import { UtilityStep } from './UtilityStep';
import { useLeaveGuard } from './useLeaveGuard';
import { ZipcodeStep } from './ZipcodeStep';

const Stack = createStackNavigator<CoSFunnelParamList>();

const stepOptions: StackNavigationOptions = {
  ...customHorizontalAnimation,
  headerShown: false,
  cardStyle: { flex: 1, backgroundColor: PaletteTavelin.black500 },
};

const merge = (state: CoSFunnelState, changes: Partial<CoSFunnelState>) => ({
  ...state,
  ...changes,
});

/** From a zip code to the home's rate plan, and to the charging schedule that suits it. */
export function CoSFunnel() {
  const { hardwareId, fromSettings } = useRouteParams(Routes.COS_FUNNEL);
  const [state, setCoSFunnelData] = useReducer(merge, CoSFunnelContextInitialValue);
  const funnel = { ...state, setCoSFunnelData, hardwareId, fromSettings };
  useLeaveGuard(funnel);

  return (
    <CoSFunnelProvider value={funnel}>
      <SafeAreaView style={styles.screen}>
        <Header />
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

function Header() {
  const { currentStep, setCoSFunnelData } = useCoSFunnelContext();
  const goBack = () => {
    setCoSFunnelData({ loadingStates: {} });
    NavigationService.goBack();
  };
  return (
    <View style={styles.header}>
      <Text role="heading" style={styles.title}>
        {CoSFunnelTexts('headerTitle')}
      </Text>
      {/* The button rests for a second after a press; the next step's needn't wait for that. */}
      <NavigationBackButton key={currentStep} onPress={goBack} style={styles.back} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black500 },
  header: { minHeight: 56, marginTop: 8, justifyContent: 'center' },
  title: { ...TextStyles.title, textAlign: 'center', color: PaletteTavelin.white100 },
  back: { position: 'absolute', left: 12 },
});
