import { QueryClient } from '@tanstack/react-query';

/** The app's one cache of server answers. */
export const queryClient = new QueryClient();
