/*
 * Lays out the button's variants and flavors, then repeats the same six combinations disabled, and
 * ends with loading and small ones. No button gets a press handler, so the page shows looks and
 * not behaviour. A button labelled "Common" is one that passes no flavor.
 */
import { Box, Button, Icon } from '@/ui-kit';
import { State, States } from '../States';

/**
 * The test ID "primary" is on the page twice, because the gallery draws the page in both themes. A
 * test has to search inside the box whose test ID is "dark" or "light" to find a single button.
 */
export default function ButtonPage() {
  // The small buttons sit in a row and set their own padding, except the loading one, which has a
  // fixed width of 80.
  return (
    <States>
      <State name="primary">
        <Button variant="primary" label="Common" testID="primary" />
        <Button variant="primary" flavor="emphasized" label="Emphasized" />
        <Button variant="primary" flavor="destructive" label="Destructive" />
      </State>
      <State name="secondary">
        <Button variant="secondary" label="Common" />
        <Button variant="secondary" flavor="destructive" label="Destructive" />
      </State>
      <State name="tertiary">
        <Button variant="tertiary" label="Common" />
      </State>
      <State name="disabled">
        <Button disabled variant="primary" label="Common" />
        <Button disabled variant="primary" flavor="emphasized" label="Emphasized" />
        <Button disabled variant="primary" flavor="destructive" label="Destructive" />
        <Button disabled variant="secondary" label="Common" />
        <Button disabled variant="secondary" flavor="destructive" label="Destructive" />
        <Button disabled variant="tertiary" label="Common" />
      </State>
      <State name="loading">
        <Button loading variant="primary" label="Common" />
        <Button loading variant="secondary" label="Common" />
      </State>
      <State name="small">
        <Box flexDirection="row" gap={12}>
          <Button
            size="small"
            variant="primary"
            flavor="emphasized"
            label="Enable"
            paddingHorizontal={20}
          />
          <Button
            size="small"
            variant="secondary"
            label="Learn more"
            paddingHorizontal={20}
            gap={6}
            trailingElement={<Icon name="linkOut" size={16} color="primaryText" />}
          />
          <Button size="small" loading variant="secondary" label="Learn more" width={80} />
        </Box>
      </State>
    </States>
  );
}
