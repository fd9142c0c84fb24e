/*
 * Leaves one split for the rendered component to return and checks that a second one, stored just
 * after that attempt, gets an attempt of its own.
 */
import { render, waitFor } from '@testing-library/react-native';
import { getWritesState, setWritesState } from '@/data/tickets/writes/unconfirmedWritesStore';
import type { PendingSplit } from '@/data/tickets/writes/writeTypes';
import { returnSplits } from './splitting/returnSplits';
import { TicketRecovery } from './TicketRecovery';

jest.mock('./splitting/returnSplits');

test('lines that are split off just after the last ones were returned are returned too', async () => {
  jest.spyOn(Math, 'random').mockReturnValue(0);
  const left = ['first', 'second'].map((id) => ({ id }) as PendingSplit);
  const takeNext = () => setWritesState('test', { splits: left.splice(0, 1) });
  // Each attempt empties the store at once and takes the next split a few microtasks later. After
  // the second attempt `left` is empty, so the store stays empty.
  jest.mocked(returnSplits).mockImplementation(async () => {
    setWritesState('test', { splits: [] });
    // Once the attempt has ended, but before the next render.
    void Promise.resolve()
      .then(() => null)
      .then(() => null)
      .then(takeNext);
    return true;
  });
  takeNext();
  render(<TicketRecovery />);
  await waitFor(() => expect(returnSplits).toHaveBeenCalledTimes(2));
  expect(getWritesState().splits).toEqual([]);
});
