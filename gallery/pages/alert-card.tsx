/*
 * Shows alert cards in the gallery: a critical one with mixed content and an action, then a
 * plainer card for each of four other severities, mapped from a list.
 */
import { AlertCard, AlertCardContentItemsVariants } from '@/ui-kit';
import { States } from '../States';

/**
 * The variant decides which field an item carries: TEXT comes with `text`, TEXT_LIST with
 * `textList`.
 */
const { TEXT, TEXT_LIST } = AlertCardContentItemsVariants;

/**
 * React's `lazy` takes a module's default export, so the gallery can open this page only while it
 * has one.
 */
export default function AlertCardPage() {
  return (
    <States>
      <AlertCard
        severity="critical"
        iconName="warning"
        timeLabel="Today, 9:41 AM"
        title="Your battery can't be reached"
        content={[
          { variant: TEXT, text: 'Try this before you call your installer:' },
          {
            variant: TEXT_LIST,
            textList: [
              'Look whether the light of the battery is on.',
              'Switch the breaker of the battery off and on again.',
            ],
          },
        ]}
        actionLabel="Details"
        onPress={() => {}}
      />
      {(['warning', 'informational', 'success', 'kindra'] as const).map((severity) => (
        <AlertCard
          key={severity}
          severity={severity}
          iconName={severity === 'kindra' ? 'kindraCircle' : 'info'}
          timeLabel="Yesterday"
          title={severity}
          content={[{ variant: TEXT, text: 'Your home keeps running on the grid.' }]}
        />
      ))}
    </States>
  );
}
