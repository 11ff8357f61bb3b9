/*
 * Renders one screen for each step of the vehicle funnel in a stack of its own. The first screen
 * listed, the make, is where the stack starts by default; the order of the others decides nothing,
 * since goOn picks the next route by name. The steps read their data from StepStackContext, whose
 * hook throws without a provider, so this stack must be rendered inside one.
 */
import { createStackNavigator } from '@react-navigation/stack';
import { stepOptions } from '@/legacy/components/funnel/stepOptions';
import type { PersonalizationFunnelParamList } from '@/shell/routeParams';
import { CarMakeSelection } from '../steps/CarMakeSelection';
import { CarModelSelection } from '../steps/CarModelSelection';
import { CarVersionSelection } from '../steps/CarVersionSelection';
import { CarYearSelection } from '../steps/CarYearSelection';
import { CarCustomMakeSelection, CarCustomModelSelection } from '../steps/CustomOptionSelection';
import type { PersonalizationSteps } from './steps';

/**
 * Typed by the route list, so a wrong screen name fails to compile.
 */
const Stack = createStackNavigator<PersonalizationFunnelParamList>();

/** `onStep` is called for every step that comes to the front, also by the back key or a swipe. */
export const StepStack = ({ onStep }: { onStep: (step: PersonalizationSteps) => void }) => (
  <Stack.Navigator
    screenOptions={stepOptions}
    screenListeners={({ route }) => ({ focus: () => onStep(route.name) })}
  >
    <Stack.Screen name="CAR_MAKE_SELECTION" component={CarMakeSelection} />
    <Stack.Screen name="CAR_CUSTOM_MAKE_SELECTION" component={CarCustomMakeSelection} />
    <Stack.Screen name="CAR_MODEL_SELECTION" component={CarModelSelection} />
    <Stack.Screen name="CAR_CUSTOM_MODEL_SELECTION" component={CarCustomModelSelection} />
    <Stack.Screen name="CAR_YEAR_SELECTION" component={CarYearSelection} />
    <Stack.Screen name="CAR_VERSION_SELECTION" component={CarVersionSelection} />
  </Stack.Navigator>
);
