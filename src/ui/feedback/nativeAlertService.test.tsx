import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Alert, type AlertButton } from 'react-native';
import { askChoice } from './askChoice';
import { nativeAlertService } from './nativeAlertService';
import { QuestionHost } from './QuestionHost';
import { ToastHost } from './ToastHost';

jest.useFakeTimers();

test.each([
  { press: 'Tamam', answer: true },
  { press: 'İptal', answer: false },
  { press: null, answer: false },
])('a question answered with $press is $answer', async ({ press, answer }) => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation((_title, _message, buttons, options) => {
    if (press) buttons?.find((button: AlertButton) => button.text === press)?.onPress?.();
    else options?.onDismiss?.();
  });
  await expect(nativeAlertService.confirm('Silinsin mi?', '')).resolves.toBe(answer);
  expect(alert.mock.lastCall?.[0]).toBe('Onay');
});

test('a toast outlives the dialog that showed it', () => {
  const page = (isDialogOpen: boolean) => (
    <>
      <ToastHost />
      {isDialogOpen && <ToastHost />}
    </>
  );
  const { rerender } = render(page(true));
  act(() => nativeAlertService.success('Cari eklendi'));
  rerender(page(false));
  expect(screen.getByText('Başarılı')).toBeTruthy();
  expect(screen.getByText('Cari eklendi')).toBeTruthy();
});

test('questions wait for each other, and a cancelled one has no answer', async () => {
  const answers = Promise.all([
    askChoice({ title: 'Masa 4', choices: [{ text: 'Düzenle', answer: 'edit' }] }),
    askChoice({ title: 'Masa 5', choices: [{ text: 'Sil', answer: 'delete' }] }),
  ]);
  render(<QuestionHost />);
  fireEvent.press(screen.getByText('İptal'));
  expect(screen.queryByText('Masa 4')).toBeNull();
  fireEvent.press(screen.getByText('Sil'));
  await expect(answers).resolves.toEqual([undefined, 'delete']);
});
