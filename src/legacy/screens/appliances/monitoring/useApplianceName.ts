import { useState } from 'react';
import { useApplianceMonitoringContext } from './state/ApplianceMonitoringProvider';

/** The selected appliance's name for use in a sentence. It stays the same while the screen slides away. */
export function useApplianceName(): string {
  const { selectedAppliance } = useApplianceMonitoringContext();
  const [name] = useState(selectedAppliance?.name ?? '');
  return name.toLowerCase();
}
