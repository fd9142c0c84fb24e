/*
 * Presses the buttons of a rendered dialog while its save is held pending, to pin down what may
 * close it: a save that resolves to true, or a dismissal that the options allow while busy.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { DialogFrame } from './DialogFrame';

test('a double tap saves once, and the dialog closes only when the save succeeds', async () => {
  const pendingSaves: ((isSaved: boolean) => void)[] = [];
  const save = jest.fn(() => new Promise<boolean>((resolve) => pendingSaves.push(resolve)));
  const onClose = jest.fn();
  render(<DialogFrame title="Menü Ekle" busyText="Kaydediliyor..." onConfirm={save} onClose={onClose} />);

  // Both presses share one `act`, so the second arrives before the busy state has rendered.
  const tapTwice = async () => {
    const button = screen.getByText('Kaydet');
    await act(async () => {
      fireEvent.press(button);
      fireEvent.press(button);
    });
  };

  await tapTwice();
  expect(save).toHaveBeenCalledTimes(1);
  expect(screen.getByText('Kaydediliyor...')).toBeTruthy();
  await act(async () => pendingSaves[0]?.(false));
  expect(onClose).not.toHaveBeenCalled();

  await tapTwice();
  await act(async () => pendingSaves[1]?.(true));
  expect(save).toHaveBeenCalledTimes(2);
  expect(onClose).toHaveBeenCalledTimes(1);

  // `onClose` is a mock, so the dialog is still mounted and can save a third time; a result after
  // unmounting must leave the count at 1.
  await tapTwice();
  screen.unmount();
  await act(async () => pendingSaves[2]?.(true));
  expect(onClose).toHaveBeenCalledTimes(1);
});

test.each([
  { options: {}, byDismissing: 0, byCancelling: 0 },
  { options: { closesWhileBusy: true }, byDismissing: 3, byCancelling: 0 },
  { options: { cancelsWhileBusy: true }, byDismissing: 0, byCancelling: 1 },
])('closing during a save with $options', ({ options, byDismissing, byCancelling }) => {
  const onClose = jest.fn();
  render(
    <DialogFrame title="Not" onConfirm={() => new Promise(() => undefined)} onClose={onClose} {...options} />,
  );
  fireEvent.press(screen.getByText('Kaydet'));

  // With `closesWhileBusy` the two labelled controls and the modal's request add up to 3;
  // otherwise the save, which never settles, blocks them.
  for (const backdropOrButton of screen.getAllByLabelText('Kapat')) fireEvent.press(backdropOrButton);
  screen.UNSAFE_getByType(Modal).props.onRequestClose();
  expect(onClose).toHaveBeenCalledTimes(byDismissing);

  onClose.mockClear();
  fireEvent.press(screen.getByText('İptal'));
  expect(onClose).toHaveBeenCalledTimes(byCancelling);
});
