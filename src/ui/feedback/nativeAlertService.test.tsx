/*
 * Tests questions, messages and toasts by pressing and reading what their hosts render. The stores
 * behind the hosts are module state that outlives a test, so a toast or question left open by one
 * test is still there in the next.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Alert, AppState, type AppStateStatus } from 'react-native';
import { setAlertService } from '@/core/ports/alertService';
import { askChoice, useNoQuestions } from './askChoice';
import { nativeAlertService } from './nativeAlertService';
import { QuestionHost } from './QuestionHost';
import { showMessage } from './showMessage';
import { ToastHost } from './ToastHost';

// Time moves only when a test advances it, which makes the toast times and the pause before a
// press counts exact.
jest.useFakeTimers();

// The confirm button answers true. The cancel button answers undefined, which `confirm` maps to
// false.
test.each([
  { press: 'Tamam', answer: true },
  { press: 'İptal', answer: false },
])('confirm resolves to $answer when the pressed button is $press', async ({ press, answer }) => {
  render(<QuestionHost />);
  let isConfirmed: Promise<boolean> | undefined;
  // The promise is stored, not awaited, because it settles only after the press below.
  act(() => {
    isConfirmed = nativeAlertService.confirm('Silinsin mi?', '');
  });
  expect(screen.getByText('Onay')).toBeTruthy();
  fireEvent.press(screen.getByText(press));
  await expect(isConfirmed).resolves.toBe(answer);
});

test('only the buttons of an unexpected question answer it, and not at once', async () => {
  setAlertService(nativeAlertService);
  render(<QuestionHost />);
  const settle = jest.fn();
  // Empty strings select the default texts, so the buttons read "Tamam" and "İptal" here.
  act(() => void nativeAlertService.confirm('Fiş?', '', '', '', { isUnexpected: true }).then(settle));
  // Lets time pass, presses the labelled element and returns how often the question has been
  // settled so far.
  const press = async (name: string, after: number) => {
    act(() => jest.advanceTimersByTime(after));
    const nativeEvent = { pageX: after, pageY: 0 };
    await act(async () => void fireEvent.press(screen.getByLabelText(name), { nativeEvent }));
    return settle.mock.calls.length;
  };
  // The waits add up: the presses come 900, 1400 and 2000 ms after the start. Only the last one
  // settles the question, which also shows that the close request before it left the card open.
  expect(await press('İptal', 900)).toBe(0);
  expect(await press('Kapat', 500)).toBe(0);
  // Android's back key.
  fireEvent(screen.getByText('Fiş?'), 'requestClose');
  expect(await press('İptal', 600)).toBe(1);
});

test('a message that comes up in the background appears on return', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockReset();
  // Dismisses the alert as soon as it is shown, so the message's promise can resolve without a
  // press.
  alert.mockImplementation((_title, _message, _buttons, options) => options?.onDismiss?.());
  const listeners = new Set<(state: AppStateStatus) => void>();
  // Collects the listeners so that the test can send the state change itself and see whether they
  // are removed.
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  });
  const { currentState } = AppState;
  AppState.currentState = 'background';
  // The state is read before the first await, so it can be restored right after the call. From
  // then on only the listener can bring up the alert.
  const dismissed = showMessage('Uyarı', 'Silinemedi');
  AppState.currentState = currentState;
  expect(alert).not.toHaveBeenCalled();
  for (const listener of listeners) listener('active');
  await dismissed;
  expect(listeners.size).toBe(0);
});

test('a toast stays visible after its dialog closes', () => {
  const page = (isDialogOpen: boolean) => (
    <>
      <ToastHost />
      {isDialogOpen && <ToastHost />}
    </>
  );
  // Both hosts are registered and the later one, the dialog's, shows the toasts. Removing it makes
  // the page's host the last one.
  const { rerender } = render(page(true));
  act(() => nativeAlertService.success('Cari eklendi'));
  rerender(page(false));
  expect(screen.getByText('Başarılı')).toBeTruthy();
  expect(screen.getByText('Cari eklendi')).toBeTruthy();
});

test('errors and warnings stay for their full time, while other toasts replace each other', () => {
  render(<ToastHost />);
  const visible = () => screen.queryAllByText(/^toast/).map((text) => text.props.children);
  act(() => {
    // Runs out the timers of toasts that earlier tests left in the shared store.
    jest.runAllTimers();
    nativeAlertService.error('toast: failed');
    nativeAlertService.error('toast: failed');
    nativeAlertService.warning('toast: new bill');
    nativeAlertService.info('toast: replaced');
    nativeAlertService.success('toast: saved');
  });
  // The repeated error replaces its twin because their keys are equal. The success replaces the
  // info, while the two problems stay above it.
  expect(visible()).toEqual(['toast: failed', 'toast: new bill', 'toast: saved']);
  // The texts are short, so the minimum times apply: 2000 ms for the success, 3000 for the warning
  // and 4000 for the error. The error is therefore alone at 3900 ms and gone at 4000.
  act(() => jest.advanceTimersByTime(3900));
  expect(visible()).toEqual(['toast: failed']);
  act(() => jest.advanceTimersByTime(100));
  expect(visible()).toEqual([]);
});

test('each question ignores taps for a moment after it appears', () => {
  setAlertService(nativeAlertService);
  void askChoice({ title: 'Masa 4', choices: [] });
  void askChoice({ title: 'Masa 5', choices: [] });
  render(<QuestionHost />);
  const tap = () => fireEvent.press(screen.getByText('İptal'), { nativeEvent: { pageX: 9, pageY: 9 } });
  // A tap after 300 ms is ignored and one after 400 ms counts. The second question starts its own
  // pause, as its key mounts a new card.
  for (const title of ['Masa 4', 'Masa 5']) {
    act(() => jest.advanceTimersByTime(300));
    tap();
    expect(screen.getByText(title)).toBeTruthy();
    act(() => jest.advanceTimersByTime(100));
    tap();
    expect(screen.queryByText(title)).toBeNull();
  }
});

test('questions are queued, and one that is cancelled or asked twice resolves to undefined', async () => {
  const openMenu = () => askChoice({ title: 'Masa 4', choices: [{ text: 'Düzenle', answer: 'edit' }] });
  // The second call has the same title and message as the open question, so it resolves to
  // undefined at once and adds nothing to the queue.
  const answers = Promise.all([
    openMenu(),
    openMenu(),
    askChoice({ title: 'Masa 5', choices: [{ text: 'Sil', answer: 'delete' }] }),
  ]);
  render(<QuestionHost />);
  fireEvent.press(screen.getByText('İptal'));
  expect(screen.queryByText('Masa 4')).toBeNull();
  fireEvent.press(screen.getByText('Sil'));
  await expect(answers).resolves.toEqual([undefined, undefined, 'delete']);
});

test('a lock screen cancels the questions, also later ones, and leaves the messages', async () => {
  const askToDelete = () =>
    askChoice({ title: 'Kategori Sil', choices: [{ text: 'Sil', answer: 'delete' }] });
  const LockScreen = () => {
    useNoQuestions();
    return null;
  };
  // This question is open before the lock screen mounts; the same one is asked again below while
  // the lock screen is mounted.
  const question = askToDelete();
  void askChoice({ title: 'Misafirden fazla ödeme alındı', choices: [] });
  render(
    <>
      <LockScreen />
      <QuestionHost />
    </>,
  );
  await expect(question).resolves.toBeUndefined();
  await expect(act(askToDelete)).resolves.toBeUndefined();
  expect(screen.getByText('Misafirden fazla ödeme alındı')).toBeTruthy();
});
