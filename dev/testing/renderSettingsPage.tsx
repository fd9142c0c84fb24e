import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import { queryClient } from '@/core/query/queryClient';
import { useOpenQuestions } from '@/ui/feedback/askChoice';
import { answer, refusal } from './answers';

type Responses = Record<string, () => HttpResult<never> | Promise<HttpResult<never>>>;

/**
 * Renders a page against canned responses, keyed like "GET layout/regions". They may be replaced during the test.
 * Other reads fail and other writes succeed. Returns the writes as the cloud receives them.
 */
export function renderSettingsPage(page: ReactElement, responses: Responses) {
  const writes: [request: string, body: unknown][] = [];
  for (const method of ['get', 'post', 'put', 'patch', 'delete'] as const) {
    jest.spyOn(httpService, method).mockImplementation(async (...[url, body]) => {
      const request = `${method.toUpperCase()} ${url.replace(/^.*\/v1\/|\?.*$/g, '')}`;
      if (method === 'get') return responses[request]?.() ?? refusal();
      writes.push([request, method === 'delete' ? undefined : JSON.parse(JSON.stringify(body))]);
      return responses[request]?.() ?? answer({});
    });
  }
  const defaults = queryClient.getDefaultOptions();
  queryClient.setDefaultOptions({ ...defaults, queries: { ...defaults.queries, retryDelay: 0 } });
  render(<QueryClientProvider client={queryClient}>{page}</QueryClientProvider>);
  return writes;
}

/**
 * Runs the action and waits for the query cache to notify its observers. These render at the end of the first `act`,
 * and a save that has read its record again waits for that.
 */
export async function settle(action?: () => unknown) {
  for (const step of [action, undefined]) {
    await act(async () => {
      void step?.();
      await new Promise((resolve) => setTimeout(resolve, 10));
    });
  }
}

export async function pressText(text: string) {
  const target = await screen.findByText(text);
  await settle(() => fireEvent.press(target));
}

export async function chooseCardAction(title: string, action: string) {
  fireEvent.press(await screen.findByLabelText(`${title} işlemleri`));
  const [question] = useOpenQuestions.getState();
  await settle(() => question?.settle(question.choices.find(({ text }) => text === action)?.answer));
}
