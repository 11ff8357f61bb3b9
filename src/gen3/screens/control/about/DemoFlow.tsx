import { useState } from 'react';
import { useInterval } from '@/shell/hooks/focus';
import { useTranslation } from '@/texts/gen3';
import { Text } from '@/ui-kit';
import { ElectricityFlow } from '../electricity-flow/ElectricityFlow';
import { Section } from '../Section';
import { electricityDemoFlowData as frames } from './electricityDemoFlowData';

const FRAME_MILLIS = 3000;
/** Two lines, also for a description of one line, so that what stands below doesn't move. */
const DESCRIPTION_HEIGHT = 40;

/** Plays a sample event from beginning to end, over and over. */
export function DemoFlow() {
  const { t } = useTranslation();
  const [index, setIndex] = useState(0);
  useInterval(() => setIndex((shown) => (shown + 1) % frames.length), FRAME_MILLIS);
  const { isKindra, description, ...data } = frames[index] ?? frames[0];
  return (
    <Section testID="kindra-example" title={t('kindra.aboutKindra.kindraExample.title')}>
      <ElectricityFlow
        data={data}
        panelName={t(`kindra.aboutKindra.kindraExample.${isKindra ? 'panel' : 'examplePanel'}`)}
        isKindraActive={isKindra}
      />
      <Text variant="secondaryContentText" color="secondaryText" minHeight={DESCRIPTION_HEIGHT}>
        {description}
      </Text>
    </Section>
  );
}
