/*
 * Assigns a colour token to each state of each component for one colour mode. The result holds
 * names such as "neutral.800", not hex values, so whoever draws must look them up in the flattened
 * palette, which getTheme builds for the same mode. Inside, color chooses between a dark and a
 * light token, and variant checks the name of a text style. getTheme stores the result under
 * components, where a component picks its own group, as Toggle does with toggleProperties. Each
 * call builds the whole object anew, and nothing is shared between modes.
 */
import type { ColorToken, ThemeMode } from './colors';
import type { TextVariant } from './textVariants';

/**
 * One look of a button in its three states: active, pressed and disabled. Text colours are
 * required, while fills and borders may be missing. The values are typed as tokens, so a hex
 * string or a misspelt shade doesn't compile.
 */
export type ButtonColors = {
  /**
   * Undefined in the secondary and tertiary flavours, which name a fill for the pressed state
   * alone.
   */
  activeBgColor?: ColorToken;
  /**
   * Set in each flavour, and different from the active fill in both modes, so that a press can be
   * seen even where the text and border keep their colours.
   */
  pressedBgColor?: ColorToken;
  /**
   * Undefined in the same flavours as the active fill: a button without a fill at rest gets none
   * by being disabled.
   */
  disabledBgColor?: ColorToken;
  activeTextColor: ColorToken;
  /**
   * Equal to the active text colour except in the tertiary flavour, which goes from "neutral.000"
   * to "neutral.150" in dark mode and from "neutral.950" to "neutral.500" in light mode.
   */
  pressedTextColor: ColorToken;
  /**
   * In light mode the primary destructive button keeps "neutral.000" here, so only its fill,
   * "red.200" instead of "red.300", tells that it is disabled.
   */
  disabledTextColor: ColorToken;
  /**
   * Only the secondary flavours name borders. The others leave the keys out or set them to
   * undefined, and reading them gives undefined either way.
   */
  activeBorderColor?: ColorToken;
  /**
   * The same token as the active border in both secondary flavours, where the fill shows the
   * press.
   */
  pressedBorderColor?: ColorToken;
  disabledBorderColor?: ColorToken;
};

/**
 * Not each look exists at each level: only primary has an emphasized one, and tertiary has no
 * destructive one. As the keys are spelled out, asking for secondary.emphasized is a compile error
 * rather than undefined at run time.
 */
type ButtonFlavors = {
  primary: { common: ButtonColors; emphasized: ButtonColors; destructive: ButtonColors };
  secondary: { common: ButtonColors; destructive: ButtonColors };
  tertiary: { common: ButtonColors };
};

/** The colours in which each component draws its states. Any mode but "dark" counts as light. */
export const getComponentStyles = (mode?: ThemeMode) => {
  // With one argument the token serves both modes, since light defaults to dark: color('red.300')
  // is "red.300" in either. color('mint.400', 'green.200') gives "mint.400" in dark mode and
  // "green.200" otherwise.
  const color = (dark: ColorToken, light: ColorToken = dark): ColorToken =>
    mode === 'dark' ? dark : light;
  // Returns the name unchanged. Its use is the type: a bare string in the object below would be
  // inferred as string, which a variant prop refuses, and a misspelt name would go unnoticed.
  const variant = (name: TextVariant) => name;

  // The annotation gives the flavours one common shape. With inferred types the primary ones would
  // have no border keys, and reading activeBorderColor from a flavour chosen at run time wouldn't
  // compile.
  const buttonFlavors: ButtonFlavors = {
    primary: {
      common: {
        activeBgColor: color('neutral.800', 'neutral.950'),
        pressedBgColor: color('neutral.750', 'neutral.600'),
        disabledBgColor: color('neutral.850', 'neutral.200'),
        activeTextColor: color('neutral.000'),
        pressedTextColor: color('neutral.000'),
        disabledTextColor: color('neutral.750', 'neutral.400'),
      },
      emphasized: {
        activeBgColor: color('mint.400', 'green.200'),
        pressedBgColor: color('mint.700', 'green.400'),
        disabledBgColor: color('mint.900', 'green.100'),
        activeTextColor: color('neutral.950', 'neutral.1000'),
        pressedTextColor: color('neutral.950', 'neutral.1000'),
        disabledTextColor: color('mint.800', 'neutral.400'),
      },
      destructive: {
        activeBgColor: color('red.300'),
        pressedBgColor: color('red.500'),
        disabledBgColor: color('red.600', 'red.200'),
        activeTextColor: color('neutral.000'),
        pressedTextColor: color('neutral.000'),
        disabledTextColor: color('red.500', 'neutral.000'),
      },
    },
    secondary: {
      common: {
        activeBorderColor: color('neutral.750', 'neutral.350'),
        activeBgColor: undefined,
        pressedBgColor: color('neutral.800', 'neutral.150'),
        pressedBorderColor: color('neutral.750', 'neutral.350'),
        disabledBgColor: undefined,
        disabledBorderColor: color('neutral.850', 'neutral.350'),
        activeTextColor: color('neutral.000', 'neutral.1000'),
        pressedTextColor: color('neutral.000', 'neutral.1000'),
        disabledTextColor: color('neutral.700', 'neutral.400'),
      },
      destructive: {
        activeBorderColor: color('red.400'),
        activeBgColor: undefined,
        pressedBgColor: color('red.600', 'red.100'),
        pressedBorderColor: color('red.400'),
        disabledBgColor: undefined,
        disabledBorderColor: color('red.500', 'red.200'),
        activeTextColor: color('neutral.000', 'neutral.1000'),
        pressedTextColor: color('neutral.000', 'neutral.1000'),
        disabledTextColor: color('neutral.700', 'neutral.350'),
      },
    },
    tertiary: {
      common: {
        activeBgColor: undefined,
        pressedBgColor: color('neutral.850', 'neutral.150'),
        disabledBgColor: undefined,
        activeBorderColor: undefined,
        pressedBorderColor: undefined,
        activeTextColor: color('neutral.000', 'neutral.950'),
        pressedTextColor: color('neutral.150', 'neutral.500'),
        disabledTextColor: color('neutral.700', 'neutral.350'),
      },
    },
  };

  // These groups have no declared type; ComponentStyles is inferred from them. The homeowner and
  // installer groups of toggleProperties must keep the same keys, because Toggle picks one of them
  // by its variant and reads the same names from either.
  return {
    buttonFlavors,
    alertCard: {
      actionTextColor: color('neutral.250', 'neutral.600'),
      actionTextVariant: variant('primaryContentHighlight'),
      backgroundColor: color('neutral.900', 'neutral.000'),
      contentTextColor: color('neutral.350', 'neutral.600'),
      contentTextVariant: variant('primaryContentText'),
      iconColor: {
        critical: color('system.critical'),
        informational: color('system.informational'),
        kindra: color('neutral.000'),
        warning: color('orange.300'),
        success: color('system.success'),
      },
      timeLabelTextColor: color('neutral.550', 'neutral.350'),
      timeLabelTextVariant: variant('secondaryContentText'),
      titleColor: color('neutral.000', 'neutral.900'),
      titleVariant: variant('primaryContentHighlight'),
    },
    sheetProperties: {
      backgroundColor: color('neutral.900', 'neutral.050'),
      accentColor: color('neutral.700', 'neutral.200'),
    },
    tagTextProperties: {
      defaultTextColor: color('neutral.000', 'neutral.550'),
      defaultBorderColor: color('neutral.800', 'neutral.200'),
    },
    selectableProperties: {
      unselectedBgColor: color('neutral.950', 'neutral.050'),
      selectedBgColor: color('neutral.800', 'green.200'),
      disabledBgColor: color('neutral.950', 'neutral.050'),
      mintBgColor: color('mint.400'),
      unselectedBorderColor: color('neutral.800', 'neutral.350'),
      selectedBorderColor: color('neutral.800', 'green.200'),
      disabledBorderColor: color('neutral.900', 'neutral.100'),
      selectedTextColor: color('neutral.000', 'neutral.900'),
      unselectedTextColor: color('neutral.600', 'neutral.550'),
      disabledTextColor: color('neutral.800', 'neutral.200'),
      mintTextColor: color('neutral.900', 'neutral.000'),
    },
    numberedIconProperties: {
      backgroundColor: color('neutral.150', 'neutral.900'),
      textColor: color('neutral.900', 'neutral.000'),
    },
    numberedListItemProperties: { textColor: color('neutral.000', 'neutral.900') },
    inputProperties: { borderColor: color('mint.400', 'neutral.1000') },
    cardProperties: {
      active: { backgroundColor: color('neutral.800', 'neutral.000') },
      inactive: { backgroundColor: color('neutral.800', 'neutral.000') },
    },
    moduleProperties: {
      textColor: color('neutral.550', 'neutral.500'),
      fullVariantBackgroundColor: color('neutral.900', 'neutral.000'),
      fullVariantBorderColor: color('neutral.750', 'neutral.100'),
      emptyVariantBackgroundColor: color('neutral.925', 'neutral.050'),
      emptyVariantBorderColor: color('neutral.850', 'neutral.100'),
      dashedLineColor: color('neutral.900', 'neutral.200'),
    },
    breakerProperties: {
      backgroundColor: color('neutral.900', 'neutral.000'),
      borderColor: color('neutral.900', 'neutral.100'),
      emptyTypeBackgroundColor: color('neutral.925', 'neutral.050'),
      dashedLineColor: color('neutral.900', 'neutral.200'),
      occupiedTypeBorderColor: color('neutral.750', 'neutral.400'),
      stubIconColor: color('neutral.150'),
      editTypeTextColor: color('neutral.400', 'neutral.550'),
      namedTypeTextColor: color('neutral.550', 'neutral.900'),
      ampLabelBackgroundColor: color('green.200'),
      ampLabelColor: color('neutral.900'),
    },
    settingsSectionItemProperties: {
      leftIconColor: color('neutral.400', 'neutral.550'),
      textColor: color('neutral.550', 'neutral.500'),
      rightIconColor: color('neutral.000', 'neutral.900'),
    },
    toggleProperties: {
      homeowner: {
        onBg: color('neutral.150'),
        offBg: color('brown.100'),
        disabledOffBg: color('brown.200', 'orange.050'),
        disabledOnBg: color('neutral.750', 'neutral.050'),
        thumbBg: color('neutral.000'),
        disabledThumbBg: color('neutral.550', 'neutral.000'),
        onThumbBorderColor: color('neutral.550'),
        offThumbBorderColor: color('neutral.100'),
        disabledOnThumbBorderColor: color('neutral.800', 'neutral.150'),
        disabledOffThumbBorderColor: color('neutral.800', 'neutral.150'),
        onTextColor: color('neutral.900'),
        offTextColor: color('orange.300'),
        disabledOffTextColor: color('brown.300', 'orange.100'),
        disabledOnTextColor: color('neutral.900', 'neutral.550'),
        onLoadingIndicatorColor: color('neutral.550'),
        offLoadingIndicatorColor: color('orange.300'),
      },
      installer: {
        onBg: color('green.200'),
        offBg: color('neutral.150'),
        disabledOffBg: color('neutral.750', 'neutral.050'),
        disabledOnBg: color('green.450', 'green.100'),
        thumbBg: color('neutral.000'),
        disabledThumbBg: color('neutral.550', 'neutral.000'),
        onThumbBorderColor: color('green.450'),
        offThumbBorderColor: color('neutral.550'),
        disabledOnThumbBorderColor: color('green.550', 'green.300'),
        disabledOffThumbBorderColor: color('neutral.800', 'neutral.150'),
        onTextColor: color('neutral.900'),
        offTextColor: color('neutral.900'),
        disabledOffTextColor: color('neutral.900', 'neutral.550'),
        disabledOnTextColor: color('neutral.900', 'neutral.550'),
        onLoadingIndicatorColor: color('green.450'),
        offLoadingIndicatorColor: color('neutral.550'),
      },
    },
    wifiNetworkProperties: {
      connectedIconColor: color('mint.400', 'green.200'),
      defaultTextColor: color('neutral.050', 'neutral.950'),
      connectedTextColor: color('neutral.000', 'neutral.950'),
      wifiStrengthIconColor: color('neutral.000', 'neutral.900'),
      wifiStrengthOverlayColor: color('neutral.900', 'neutral.150'),
      lockIconColor: color('neutral.550', 'neutral.900'),
    },
    circleCheckProperties: {
      iconFillColor: color('mint.400', 'neutral.900'),
      iconBorderColor: color('neutral.750', 'neutral.300'),
      selectedTextColor: color('neutral.000', 'neutral.900'),
      defaultTextColor: color('neutral.500', 'neutral.550'),
    },
  };
};

/**
 * Taken from the function, so a renamed group changes this type and Theme with it, and a component
 * that still reads the old name fails to compile.
 */
export type ComponentStyles = ReturnType<typeof getComponentStyles>;
