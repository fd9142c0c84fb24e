/*
 * Checks the branch sheet and the notification dialog through what the user sees. The branch tests
 * fill the real session store and drive the sheet by typing and pressing, whereas the notice tests
 * fix the clock and vary the business date. Each group has its own open helper, which renders the
 * dialog and returns a record of its callbacks.
 */
import { hearAlerts } from '@dev/testing/hearAlerts';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useBTMStore } from '@/core/session/btmStore';
import { storageService } from '@/core/session/storageService';
import BranchSelectModal from './BranchSelectModal';
import NotificationModal from './NotificationModal';

// The notice tests install a fake clock, which would otherwise stay in place for the tests after
// them.
afterEach(() => jest.useRealTimers());

describe('branch selection', () => {
  const branch = { companyId: 'c', branchKey: 'k', isMasterBranch: false, isActive: true };
  const izmir = { ...branch, id: 'a', name: 'İzmir', phoneNumber: '0232 555' };
  const ankara = { ...branch, id: 'b', name: 'Ankara', address: 'Kızılay' };

  function open() {
    useBTMStore.setState({
      branches: [izmir, ankara],
      authorizedBranchIds: ['a', 'b'],
      selectedBranch: izmir,
    });
    const onClose = jest.fn();
    render(<BranchSelectModal visible onClose={onClose} />);
    return onClose;
  }
  const search = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('Şube ara...'), text);

  // "KIZIL" matches Ankara by its address and "232" matches İzmir by its phone number. Blank text
  // lists both, but the trailing space in "ankara " counts as part of the search, so nothing
  // matches.
  test.each([
    ['izmir', ['İzmir']],
    ['KIZIL', ['Ankara']],
    ['232', ['İzmir']],
    ['  ', ['İzmir', 'Ankara']],
    ['ankara ', []],
  ])('the search for "%s" finds %j', (text, names) => {
    open();
    search(text);
    // Filtering a fixed pair of names makes the result independent of the order on screen.
    expect(['İzmir', 'Ankara'].filter((name) => screen.queryByText(name))).toEqual(names);
  });

  test('reopening starts with the current branch and no search', () => {
    open();
    fireEvent.press(screen.getByText('Ankara'));
    search('ank');
    // The store outlives the component, so only the reset on unmount clears the choice and the
    // search. A leftover "ank" would hide İzmir and fail the check below.
    screen.unmount();
    open();
    expect(screen.getByRole('radio', { name: /İzmir/, checked: true })).toBeTruthy();
  });

  test('a failed switch is reported and leaves the sheet open', async () => {
    const alerts = hearAlerts();
    jest.spyOn(console, 'error').mockImplementation(() => undefined);
    // Makes the switch fail while the branch is being stored. The sheet passes onClose on as
    // onBeforeRoleFetch, so the check that it was not called shows that the switch stopped before
    // that step.
    jest.spyOn(storageService, 'setSelectedBranch').mockRejectedValueOnce(new Error('Disk dolu'));
    const onClose = open();
    fireEvent.press(screen.getByText('Ankara'));
    await act(async () => fireEvent.press(screen.getByText('Şube Değiştir')));
    // The error's own message is shown, not the fallback text that the sheet supplies.
    expect(alerts).toEqual(['Disk dolu']);
    expect(onClose).not.toHaveBeenCalled();
    expect(screen.getByText('Ankara')).toBeTruthy();
  });
});

describe('notices', () => {
  function open(now: string, businessDate: string | null) {
    // Must come before the render, because NotificationModal works out its notices when it mounts.
    jest.useFakeTimers({ now: new Date(now) });
    const calls: string[] = [];
    render(
      <NotificationModal
        visible
        businessDate={businessDate}
        onClose={() => calls.push('close')}
        onEndOfDay={() => calls.push('end of day')}
      />,
    );
    return calls;
  }
  // The overdue pattern fixes the year and the two-digit form but leaves the day and month open.
  const NOTICES = {
    summary: /^2025 yılının/,
    overdue: /İş tarihiniz: \d\d\.\d\d\.2026/,
    none: /hiç bildiriminiz/,
  };

  // The summary is offered on 6 February and gone at local midnight on the 7th. The last row lies
  // one minute before the end-of-day limit: nothing is due at 23:59 UTC, while the test below
  // finds the notice at 00:00.
  test.each([
    ['2026-02-06T12:00:00', '2026-02-04', ['summary', 'overdue']],
    ['2026-02-07T00:00:00', null, ['none']],
    ['2026-03-10T23:59:00Z', '2026-03-10', ['none']],
  ])('at %s with the business date %s: %j', (now, businessDate, shown) => {
    open(now, businessDate);
    const found = Object.entries(NOTICES).filter(([, text]) => screen.queryByText(text));
    expect(found.map(([name]) => name)).toEqual(shown);
  });

  test('"Gün Sonu Yap" closes the dialog first', () => {
    const calls = open('2026-03-11T00:00:00Z', '2026-03-10');
    fireEvent.press(screen.getByText('Gün Sonu Yap'));
    expect(calls).toEqual(['close', 'end of day']);
  });
});
