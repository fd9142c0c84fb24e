import type { ReactNode } from 'react';

export const SaleCategorySidebar = ({ children }: { children: ReactNode }) => children;
