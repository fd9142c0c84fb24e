import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { useSettingsUI1Store } from '@/features/settings/store/ui1/settingsUI1Store';
import { useSettingsUI2Store } from '@/features/settings/store/ui2/settingsUI2Store';
import { answer } from './answers';
import { settle } from './renderSettingsPage';

afterEach(() => queryClient.clear());

/** Renders a catalogue page with fresh state. Writes succeed; the returned list collects their bodies. */
export function renderCataloguePage(Page: ComponentType): unknown[] {
  useSettingsUI1Store.getState().resetSettingsUI1State();
  useSettingsUI2Store.getState().resetCategorySettState();
  const sent: unknown[] = [];
  for (const method of ['post', 'put', 'patch'] as const) {
    jest.spyOn(httpService, method).mockImplementation(async (...[, body]) => {
      sent.push(body);
      return answer(true);
    });
  }
  const defaults = queryClient.getDefaultOptions();
  queryClient.setDefaultOptions({ ...defaults, queries: { ...defaults.queries, retryDelay: 0 } });
  render(
    <QueryClientProvider client={queryClient}>
      <Page />
    </QueryClientProvider>,
  );
  return sent;
}

/** Presses the last control with this label, which is the dialog's if one is open. */
export const press = (label: string) =>
  settle(() => fireEvent.press(screen.getAllByLabelText(label).at(-1) as never));
