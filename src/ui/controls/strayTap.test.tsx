/*
 * Checks which taps reach `onPress` when they closely follow another tap or a change on the
 * screen, and how long `useRested` holds back a new value. The press helpers pass a plain name as
 * `currentTarget` to stand for the control, and `pageX` and `pageY` as the place of the tap. A
 * refused tap shows as a missing call and, in some cases, as an alert text collected by
 * `hearAlerts`.
 */
import { hearAlerts } from '@dev/testing/hearAlerts';
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { ModalOverlay } from '../dialogs/ModalOverlay';
import { AppPressable } from './AppPressable';
import { AppText } from './AppText';
import { noteTouch, TapPause, useRested, useSurface } from './strayTap';

// Taps are judged by the time between them, so the tests move the clock themselves.
beforeAll(() => jest.useFakeTimers());

/**
 * Draws nothing: calling `useSurface` is enough to make its removal count as a dialog that has
 * gone.
 */
const Dialog = () => {
  useSurface();
  return null;
};

test('a tap at the place of an earlier one counts if a key has pressed something in between', () => {
  const onPress = jest.fn();
  render(
    <AppPressable onPress={onPress}>
      <AppText>key</AppText>
    </AppPressable>,
  );
  // One pressable plays several controls here, told apart by the name given as `currentTarget`.
  const press = (control: string, position: object) =>
    fireEvent.press(screen.getByText('key'), { currentTarget: control, nativeEvent: position });
  act(() => jest.advanceTimersByTime(1000));
  press('table', { pageX: 100, pageY: 300 });
  // A press without a position, as from a key. Without it, the third press would be a quick tap by
  // another control at the place of the first, which is refused.
  press('back', {});
  press('other table', { pageX: 100, pageY: 300 });
  expect(onPress).toHaveBeenCalledTimes(3);
});

test('a change shows once nobody has tapped for a moment, and another subject at once', async () => {
  const { result, rerender } = renderHook(([value, subject]: [number, string]) => useRested(value, subject), {
    initialProps: [250, 'a'],
  });
  // Each touch starts the wait again: the value stays 250 through two waits of 1900 ms, each
  // followed by a touch, and turns into 200 after 2000 ms without one.
  noteTouch();
  rerender([200, 'a']);
  for (const [wait, shown] of [
    [1900, 250],
    [1900, 250],
    [2000, 200],
  ] as const) {
    await act(() => jest.advanceTimersByTimeAsync(wait));
    expect(result.current).toBe(shown);
    noteTouch();
  }
  // The last touch was just now, yet the new value shows at once, because the subject went from
  // "a" to "b".
  rerender([90, 'b']);
  expect(result.current).toBe(90);
});

test('a choice that was tapped before its dialog appeared is not sold without it', () => {
  const alerts = hearAlerts();
  const onPress = jest.fn();
  act(() => jest.advanceTimersByTime(1000));
  // Lies 10 ms before the render, so the tap was made before the choice was on the screen,
  // although it is handled after it.
  const timeStamp = performance.now() - 10;
  render(
    <TapPause>
      <AppPressable onPress={() => onPress('add')}>
        <AppText>add</AppText>
      </AppPressable>
      <TapPause duration={0} isChoice>
        <AppPressable onPress={() => onPress('portion')}>
          <AppText>portion</AppText>
        </AppPressable>
      </TapPause>
    </TapPause>,
  );
  const press = (name: string, pageX: number, nativeEvent = {}) =>
    fireEvent.press(screen.getByText(name), {
      currentTarget: name,
      nativeEvent: { pageX, pageY: 9, ...nativeEvent },
    });
  press('portion', 300, { timeStamp });
  act(() => jest.advanceTimersByTime(400));
  // Far from the first tap and 400 ms later, but still refused, since the missed choice has not
  // been made. Both refusals give an alert.
  press('add', 500);
  expect([onPress.mock.calls, alerts]).toEqual([[], Array(2).fill('Lütfen yeniden dokunun.')]);
  // Once the choice is made, the same press on "add" goes through.
  press('portion', 300);
  act(() => jest.advanceTimersByTime(1000));
  press('add', 500);
  expect(onPress.mock.calls).toEqual([['portion'], ['add']]);
});

test('a tap that was aimed at the screen does not close a dialog that has just opened over it', () => {
  const onClose = jest.fn();
  const alerts = hearAlerts();
  render(<ModalOverlay onBackdropPress={onClose} />);
  // The first tap comes 700 ms after the overlay opened and is refused with an alert. The second,
  // 1400 ms after the opening and at another place, closes it without a further alert.
  for (const calls of [0, 1]) {
    act(() => jest.advanceTimersByTime(700));
    fireEvent.press(screen.getByLabelText('Kapat'), { nativeEvent: { pageX: 100 * calls, pageY: 300 } });
    expect([onClose.mock.calls.length, alerts]).toEqual([calls, ['Lütfen yeniden dokunun.']]);
  }
});

test('a double tap that closes a dialog does not also close the dialog below, beside which it lands', () => {
  const onClose = jest.fn();
  render(
    <View>
      <ModalOverlay onBackdropPress={onClose} />
      <AppPressable onPress={() => undefined}>
        <AppText>İptal</AppText>
      </AppPressable>
    </View>,
  );
  const backdrop = screen.getByLabelText('Kapat');
  const nativeEvent = { pageX: 100, pageY: 300 };
  act(() => jest.advanceTimersByTime(1000));
  // Both presses have the same position and no time between them, so the second is the other half
  // of a double tap. After a second's pause, the same press on the backdrop closes the dialog.
  fireEvent.press(screen.getByText('İptal'), { currentTarget: 'button', nativeEvent });
  fireEvent.press(backdrop, { currentTarget: 'backdrop', nativeEvent });
  expect(onClose).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(1000));
  fireEvent.press(backdrop, { currentTarget: 'backdrop', nativeEvent });
  expect(onClose).toHaveBeenCalledTimes(1);
});

// Unless a row says otherwise, the second tap falls on `second`, 200 ms after the first and 10 to
// its right. `pause` passes before the page changes, `look` between the change and the tap, and
// `waits` between the tap and its handling.
test.each([
  { second: 'another control at the same place', counts: false },
  { second: 'the same control', control: 'first', counts: true },
  { second: 'another control, a key further', moved: 45, counts: true },
  { second: 'the next key of a keypad, right beside the first', isKey: true, counts: true },
  { second: 'another control, after a look', pause: 400, counts: true },
  {
    second: 'another control, from which a dialog has just gone',
    pause: 1000,
    isDialogOpen: true,
    counts: false,
  },
  { second: 'any control of a list that has just changed', moved: 200, hasChanged: true, counts: false },
  { second: 'the same control of it', control: 'first', hasChanged: true, counts: false },
  { second: 'another control of it, further away', moved: 200, hasChanged: true, look: 400, counts: true },
  { second: 'a key there', isKey: true, hasChanged: true, counts: true },
  { second: 'a control that has only just appeared', control: 'late', pause: 1000, counts: false },
  { second: 'the same, on a busy device', control: 'late', pause: 1000, waits: 400, counts: false },
  { second: 'another control, by a screen reader', moved: undefined, counts: true },
])(
  '$second: a second tap counts: $counts',
  ({ control = 'second', pause = 200, look = 0, waits = 0, isKey = false, counts, ...tap }) => {
    const onPress = jest.fn();
    const alerts = hearAlerts();
    const page = ({ isDialogOpen = false, hasChanged = false, late = [] as string[] }) => (
      <TapPause cause={hasChanged}>
        {['first', 'second', ...late].map((name) => (
          <AppPressable key={name} isKey={isKey} onPress={() => onPress(name)}>
            <AppText>{name}</AppText>
          </AppPressable>
        ))}
        {isDialogOpen ? <Dialog /> : null}
      </TapPause>
    );
    const { rerender } = render(page({ isDialogOpen: tap.isDialogOpen }));
    const press = (name: string, pageX?: number) => {
      // The time stamp is taken before `waits` passes, as on a busy device that handles a tap
      // late. The late control is thus still refused 400 ms after it appeared, because the tap
      // itself was made at once.
      const nativeEvent = { pageX, pageY: 300, timeStamp: performance.now() };
      act(() => jest.advanceTimersByTime(waits));
      fireEvent.press(screen.getByText(name), { currentTarget: name, nativeEvent });
    };

    // Gives the first tap a settled page, since a control that has only just appeared refuses
    // taps.
    act(() => jest.advanceTimersByTime(1000));
    press('first', 100);
    act(() => jest.advanceTimersByTime(pause));
    // Does up to three things at once: it removes the dialog if there was one, changes the `cause`
    // of the pause if the row asks for it, and adds the late control.
    rerender(page({ hasChanged: tap.hasChanged, late: ['late'] }));
    act(() => jest.advanceTimersByTime(look));
    // A row without `moved` taps at 110, and 45 gives 145. An explicit undefined is kept as it is,
    // for a screen reader's press without a position.
    press(control, 'moved' in tap ? tap.moved && 100 + tap.moved : 110);
    expect(onPress.mock.calls).toEqual(counts ? [['first'], [control]] : [['first']]);
    // The second tap of a double tap needs no answer.
    expect(alerts).toEqual(counts || tap.moved !== 200 ? [] : ['Lütfen yeniden dokunun.']);
  },
);
