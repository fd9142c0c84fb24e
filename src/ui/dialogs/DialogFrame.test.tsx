import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DialogFrame } from './DialogFrame';

test('one save at a time, and the dialog closes only when it succeeds', async () => {
  const answers: ((isSaved: boolean) => void)[] = [];
  const save = jest.fn(() => new Promise<boolean>((resolve) => answers.push(resolve)));
  const onClose = jest.fn();
  render(<DialogFrame title="Menü Ekle" busyText="Kaydediliyor..." onConfirm={save} onClose={onClose} />);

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
  await act(async () => answers[0]?.(false));
  expect(onClose).not.toHaveBeenCalled();

  await tapTwice();
  await act(async () => answers[1]?.(true));
  expect(save).toHaveBeenCalledTimes(2);
  expect(onClose).toHaveBeenCalledTimes(1);

  await tapTwice();
  screen.unmount();
  await act(async () => answers[2]?.(true));
  expect(onClose).toHaveBeenCalledTimes(1);
});
