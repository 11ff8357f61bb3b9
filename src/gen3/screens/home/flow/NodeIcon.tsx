import { View } from 'react-native';
import { useTranslation } from '@/texts/gen3';
import { Icon, type IconName } from '@/ui-kit/icons';
import type { FlowNode } from './useFlowState';

interface NodeIconProps {
  node: FlowNode;
  name: IconName;
  size: number;
  isDimmed: boolean;
}

/** The icon's label names its button for a screen reader, which then reads the figures below the icon. */
export function NodeIcon({ node, name, size, isDimmed }: NodeIconProps) {
  const { t } = useTranslation();
  return (
    <View role="img" aria-label={t(`home.energyFlow.${node}`)}>
      <Icon name={name} size={size} color={isDimmed ? 'neutral.750' : 'neutral.000'} />
    </View>
  );
}
