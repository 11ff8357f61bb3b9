import {
  CardStyleInterpolators,
  HeaderStyleInterpolators,
  type StackCardInterpolatedStyle,
  type StackCardInterpolationProps,
  type StackNavigationOptions,
  TransitionSpecs,
} from '@react-navigation/stack';
import { Animated } from 'react-native';
import { store } from '@/store';
import { setInverseAnimation } from '@/store/app';

const timing = {
  // Without this, screens in a browser switch with no animation.
  animation: 'default',
  transitionSpec: {
    open: TransitionSpecs.TransitionIOSSpec,
    close: TransitionSpecs.TransitionIOSSpec,
  },
  headerStyleInterpolator: HeaderStyleInterpolators.forFade,
} satisfies StackNavigationOptions;

let clearing: ReturnType<typeof setTimeout> | undefined;

/** Ends the inverse animation half a second after the last screen has settled: it is for one navigation. */
function clearInverseWhenSettled(progress: Animated.AnimatedInterpolation<number>) {
  progress.addListener(({ value }) => {
    if (value !== 1) return;
    clearTimeout(clearing);
    clearing = setTimeout(() => {
      if (store.getState().app.navigation.inverseAnimation)
        store.dispatch(setInverseAnimation(false));
    }, 500);
  });
}

/** Screens move side by side, a full width each; from the left when the navigation asks for it. */
function slideSideBySide({
  current,
  next,
  inverted,
  layouts: { screen },
}: StackCardInterpolationProps): StackCardInterpolatedStyle {
  const from = store.getState().app.navigation.inverseAnimation ? -screen.width : screen.width;
  const slide = (progress: Animated.AnimatedInterpolation<number>, outputRange: number[]) =>
    Animated.multiply(
      progress.interpolate({ inputRange: [0, 1], outputRange, extrapolate: 'clamp' }),
      inverted,
    );
  const fade = (opacity: number) =>
    current.progress.interpolate({
      inputRange: [0, 1],
      outputRange: [0, opacity],
      extrapolate: 'clamp',
    });
  clearInverseWhenSettled(current.progress);
  return {
    cardStyle: {
      transform: [
        { translateX: slide(current.progress, [from, 0]) },
        { translateX: next ? slide(next.progress, [0, -from]) : 0 },
      ],
    },
    overlayStyle: { opacity: fade(0.07) },
    shadowStyle: { shadowOpacity: fade(0.3) },
  };
}

/** A slide for the sign-in flow, not in use. */
function slideFromSignIn(card: StackCardInterpolationProps): StackCardInterpolatedStyle {
  const { isSlideAnimationAllowed, fromLoginAppLoadingGuard } = store.getState().app.config;
  if (!isSlideAnimationAllowed) return {};
  return fromLoginAppLoadingGuard
    ? CardStyleInterpolators.forHorizontalIOS(card)
    : CardStyleInterpolators.forHorizontalIOS({
        ...card,
        inverted: Animated.multiply(card.inverted, -1),
      });
}

export const customHorizontalAnimation: StackNavigationOptions = {
  ...timing,
  cardStyleInterpolator: slideSideBySide,
};

export const customTranslationAnimation: StackNavigationOptions = {
  ...timing,
  cardStyleInterpolator: slideFromSignIn,
};
