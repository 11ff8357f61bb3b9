import { useState } from 'react';
import { useApplianceMonitoringContext } from './state/ApplianceMonitoringProvider';

/** The appliance that the screen was opened for, within a sentence. It stays while the screen leaves. */
export function useApplianceName(): string {
  const { selectedAppliance } = useApplianceMonitoringContext();
  const [name] = useState(selectedAppliance?.name ?? '');
  return name.toLowerCase();
}
