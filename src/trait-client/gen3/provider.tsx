/*
 * Shares through a context whether the trait service has been set up, which the query hooks check
 * before they send anything. The flag doesn't go back to false while the provider is mounted, even
 * if initCondition does.
 */
import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useEffectEvent,
  useState,
} from 'react';
import { TraitService, type TraitServiceConfig } from './traitService';

export const TraitServiceContext = createContext({ isGrpcFrontendServiceInitialized: false });

export const useTraitServiceContext = () => useContext(TraitServiceContext);

/** Sets the trait service up as soon as the condition holds, and tells the screens below it. */
export function TraitServiceProvider({
  config,
  initCondition = true,
  children,
}: {
  config: TraitServiceConfig;
  initCondition?: boolean;
  children: ReactNode;
}) {
  const [isGrpcFrontendServiceInitialized, setInitialized] = useState(false);
  // Reads the newest config without making it a dependency, so a new config object alone doesn't
  // repeat the setup.
  const setUp = useEffectEvent(() => {
    TraitService.setup(config);
    setInitialized(true);
  });
  useEffect(() => {
    if (initCondition) setUp();
  }, [initCondition]);
  return (
    <TraitServiceContext value={{ isGrpcFrontendServiceInitialized }}>
      {children}
    </TraitServiceContext>
  );
}
