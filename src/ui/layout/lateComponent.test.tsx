/*
 * Makes a load fail once and then succeed, to check the failure text for each kind of error, the
 * back button and the retry.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { lateComponent } from './lateComponent';

test.each([
  { name: 'AsyncRequireError', text: 'Sayfa yüklenemedi. İnternet bağlantınızı kontrol edin.' },
  { name: 'TypeError', text: 'Sayfa yüklenemedi.' },
])(
  'a screen that fails to load with a $name says "$text" and offers back and retry',
  async ({ name, text }) => {
    const load = jest.fn().mockRejectedValueOnce(Object.assign(new Error(), { name }));
    load.mockResolvedValue(() => <Text>Raporlar</Text>);
    const Reports = lateComponent(load);
    const leave = jest.fn();
    render(<Reports onLeave={leave} />);
    // The failure view appears only after the rejection is handled, hence the wait.
    fireEvent.press(await screen.findByLabelText('Geri'));
    expect(screen.getByText(text)).toBeTruthy();
    // `leave` is a mock that unmounts nothing, so the retry button is still there to press.
    expect(leave).toHaveBeenCalled();
    fireEvent.press(screen.getByText('Tekrar Dene'));
    expect(await screen.findByText('Raporlar')).toBeTruthy();
  },
);
