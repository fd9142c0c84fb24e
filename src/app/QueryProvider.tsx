import { QueryClientProvider } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { followNetwork } from '@/core/query/followNetwork';
import { queryClient } from '@/core/query/queryClient';

followNetwork();

/** Loaded with the signed-in stacks: the sign-in screens use no cached reads. */
export const QueryProvider = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);
