/*
 * Edits one reason on the page while its list is fetched again, and checks what is rendered, what
 * is sent and that the dialog closes.
 */
import { answer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { settle } from '@dev/testing/renderSettingsPage';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { SettingsCard } from '../shared/SettingsCard';
import GiftVoidSettingsPage from './GiftVoidSettingsPage';
import { showEditDialog } from './ReasonDialogs';

// The mock wraps the real component, so cards still appear while their renders are counted.
jest.mock('../shared/SettingsCard', () => ({
  SettingsCard: jest.fn(jest.requireActual('../shared/SettingsCard').SettingsCard),
}));

/**
 * The second entry has another type and must stay out of this list. In the first, `name` differs
 * from `value`, and the update has to write the new text to both.
 */
const LOOKUPS = [
  { id: 'late', type: 'ReturnReason', name: 'Eski', value: 'Geç', branchId: 'b' },
  { id: 'spilt', type: 'WastedReason', value: 'Döküldü' },
];

afterEach(() => queryClient.clear());

test('an edit survives a refetch, does not render the list and sends only the trimmed text', async () => {
  hearAlerts();
  jest.spyOn(httpService, 'get').mockImplementation(async () => answer(LOOKUPS.map((one) => ({ ...one }))));
  const put = jest.spyOn(httpService, 'put').mockResolvedValue(answer({}));
  render(
    <QueryClientProvider client={queryClient}>
      <GiftVoidSettingsPage />
    </QueryClientProvider>,
  );
  await screen.findByText('Geç');
  expect(screen.queryByText('Döküldü')).toBeNull();

  // Drops the renders of the initial load, so that only those caused by the edit count.
  jest.mocked(SettingsCard).mockClear();
  act(() => showEditDialog('void', 'late'));
  fireEvent.changeText(screen.getByDisplayValue('Geç'), ' Geç geldi ');
  expect(SettingsCard).not.toHaveBeenCalled();

  // The refetch happens while the dialog holds unsaved text.
  await act(() => queryClient.invalidateQueries());
  await settle(() => fireEvent.press(screen.getByText('Kaydet')));
  // The outer array has one element, so exactly one update may be sent.
  expect(put.mock.calls).toEqual([
    expect.arrayContaining([{ id: 'late', name: 'Geç geldi', value: 'Geç geldi' }]),
  ]);
  expect(screen.queryByText('Kaydet')).toBeNull();
});
