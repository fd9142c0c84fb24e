/*
 * Drives the hook against the real store and checks the scroll limits, the arrival of a call,
 * hiding and removing, and the listener for window changes. `renderPanel` overwrites the shared
 * store state before each rendering, so the tests do not depend on one another's calls.
 */
import { act, renderHook } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import { useCallerIdStore } from './callerIdStore';
import { useCallerIdState } from './useCallerIdState';

/**
 * Fills the store with ids from '0', the newest, upwards and leaves room for three cards. `shown`
 * joins the visible ids, so '012' means the three newest.
 */
function renderPanel(count: number, scrollOffset = 0) {
  const callerInfos = Array.from({ length: count }, (_, at) => ({
    id: `${at}`,
    isVisible: true,
    timestamp: '',
  }));
  useCallerIdStore.setState({ callerInfos, scrollOffset, maxVisibleCalls: 3, isCallPanelVisible: true });
  const { result, unmount } = renderHook(useCallerIdState);
  return { result, unmount, shown: () => result.current.visibleCallerInfos.map(({ id }) => id).join('') };
}

test('scrolling stops at the oldest and at the newest call', () => {
  const { result, shown } = renderPanel(4);
  act(result.current.scrollDown);
  expect(shown()).toBe('012');
  act(result.current.scrollUp);
  // With four calls and three cards the highest offset is 1, so this second step changes nothing.
  act(result.current.scrollUp);
  expect(shown()).toBe('123');
});

test('a new call reopens the panel at the top', () => {
  const { result } = renderPanel(5, 2);
  // Closes the panel first, so that only the new call can have reopened it.
  act(result.current.handleTogglePanel);
  act(() => result.current.addNewCaller({ id: 'given', phone: '0532' }));
  expect(result.current.isCallPanelVisible).toBe(true);
  expect(result.current.visibleCallerInfos[0]).toMatchObject({
    id: expect.stringMatching(/^call_\d+$/),
    phone: '0532',
  });
});

test('a hidden card stays listed; a removed one pulls the offset back into the list', () => {
  const { result, shown } = renderPanel(4, 3);
  act(() => result.current.hideCallerById('3'));
  // Offset 3 of four calls leaves one card in view, the hidden one.
  expect(result.current.visibleCallerInfos).toMatchObject([{ id: '3', isVisible: false }]);
  act(() => result.current.hideCallerComplete('unknown'));
  act(() => result.current.hideCallerComplete('1'));
  // Removing '1' lowers the offset from 3 to 2, yet all three remaining calls are shown because
  // they fit.
  expect([shown(), result.current.scrollOffset]).toEqual(['023', 2]);
});

test('the number of cards follows the window only while the panel is mounted', () => {
  const resize = (height: number) =>
    act(() => Dimensions.set({ window: { ...Dimensions.get('window'), height } }));
  const { unmount } = renderPanel(0);
  resize(700);
  unmount();
  resize(1080);
  // 700 gives 6 cards; 1080 would give 9 if the listener had survived the unmount.
  expect(useCallerIdStore.getState().maxVisibleCalls).toBe(6);
});
