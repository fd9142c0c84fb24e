import { QueryClientProvider } from '@tanstack/react-query';
import { renderHook } from '@testing-library/react-native';
import { createElement, type ReactNode } from 'react';
import { queryClient } from '@/core/query/queryClient';

const wrapper = ({ children }: { children: ReactNode }) =>
  createElement(QueryClientProvider, { client: queryClient }, children);

/** Renders a hook that reads or writes through the query cache. */
export const renderQuery = <Result>(useHook: () => Result) => renderHook(useHook, { wrapper });
