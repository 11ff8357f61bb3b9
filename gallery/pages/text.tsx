/*
 * Prints one sample line in each text variant of the theme, then a text without a variant.
 */
import { Text, useTheme } from '@/ui-kit';
import { State, States } from '../States';

export default function TextPage() {
  const { textVariants } = useTheme();
  // Separates defaults from the named variants, so it gets no state of its own.
  const { defaults, ...variants } = textVariants;
  return (
    <States>
      {(Object.keys(variants) as (keyof typeof variants)[]).map((variant) => (
        <State key={variant} name={variant}>
          <Text variant={variant} color="primaryText" numberOfLines={1}>
            Solar 4.2 kW
          </Text>
        </State>
      ))}
      <State name="no variant">
        <Text color="secondaryText">The sun is powering your home.</Text>
      </State>
    </States>
  );
}
