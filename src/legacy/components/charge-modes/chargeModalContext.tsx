/*
 * Holds the charge type, the charger and the parameters for which the modal is open, in a context
 * of its own. The provider hands its initial content to useMergeState and shares the result along
 * with a setter that accepts partial content. Outside a provider the hook yields the default
 * content.
 */
import { createContext, type ReactNode, use } from 'react';
import { useMergeState } from '@/shell/hooks/state';
import { ChargeType } from '@/store/chargeOptions';

/** What the modal was opened for. */
export interface ChargeModalContent {
  chargeType: ChargeType;
  hardwareId: string;
  /** With `doAnimation` the dial opens with a sweep over its hours. */
  params?: { doAnimation?: boolean };
}

type ChargeModal = ChargeModalContent & {
  setChargeModalContent: (content: Partial<ChargeModalContent>) => void;
};

const noContent: ChargeModalContent = { chargeType: ChargeType.DYNAMICALLY, hardwareId: '' };

export const WexoDriveChargeModalContext = createContext<ChargeModal>({
  ...noContent,
  // Lets a component without a provider call the setter: the call is ignored instead of failing.
  setChargeModalContent: () => {},
});

export const useWexoDriveChargeModalContext = (): ChargeModal => use(WexoDriveChargeModalContext);

type ProviderProps = { initial?: ChargeModalContent; children: ReactNode };

export function WexoDriveChargeModalProvider({ initial = noContent, children }: ProviderProps) {
  const [content, setChargeModalContent] = useMergeState(initial);
  return (
    <WexoDriveChargeModalContext value={{ ...content, setChargeModalContent }}>
      {children}
    </WexoDriveChargeModalContext>
  );
}
