/*
 * Checks that signing out, as noticed by `watchSession`, puts the table store back to its initial
 * state.
 */
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { watchSession } from '@/core/session/sessionEvents';
import { useTableStore } from './tableStore';

test("signing out clears the company's areas and the selection of the settings pages", () => {
  const table = { id: 't1', name: 'Masa 1' };
  const area = { id: 'hall', name: 'Salon', tables: [table] };
  // Signed in before the watch starts, so that the later false is a change.
  useAuthCoreStore.setState({ authIsAuthenticated: true });
  const stopWatching = watchSession();
  const plan = useTableStore.getState();
  plan.tblLoadRegionsBatch({ regions: [area], selectedRegion: area });
  plan.tblSSetSelectedRegion(area);
  plan.tblSSetSelectedTable(table);

  useAuthCoreStore.setState({ authIsAuthenticated: false });
  stopWatching();
  // Compares the whole state, so a filled field that survives fails the test.
  expect(useTableStore.getState()).toEqual(useTableStore.getInitialState());
});
