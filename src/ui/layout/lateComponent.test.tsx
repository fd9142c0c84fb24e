import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { lateComponent } from './lateComponent';

test('a screen whose code fails to load offers back and retry', async () => {
  const load = jest.fn().mockRejectedValueOnce(new Error('offline'));
  load.mockResolvedValue(() => <Text>Raporlar</Text>);
  const Reports = lateComponent(load);
  const leave = jest.fn();
  render(<Reports onLeave={leave} />);
  fireEvent.press(await screen.findByLabelText('Geri'));
  expect(leave).toHaveBeenCalled();
  fireEvent.press(screen.getByText('Tekrar Dene'));
  expect(await screen.findByText('Raporlar')).toBeTruthy();
});
