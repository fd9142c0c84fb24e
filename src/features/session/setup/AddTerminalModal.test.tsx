/*
 * Checks that pressing save twice, when the server's answer never arrives, sends one creation
 * request.
 */
import { noAnswer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { AddTerminalModal } from './AddTerminalModal';

test('a terminal whose creation had no response is created again only after a question', async () => {
  const confirm = jest.fn(async () => false);
  hearAlerts(confirm);
  const create = jest.spyOn(httpService, 'post').mockResolvedValue(noAnswer);
  const read = jest.spyOn(httpService, 'get').mockResolvedValue(noAnswer);
  useBTMStore.setState({ selectedBranch: { id: 'b' } as Branch });
  render(<AddTerminalModal onClose={() => {}} />);
  fireEvent.changeText(screen.getByLabelText('Terminal Adı *'), 'Bar');
  // The first press sends the request and reloads the terminals, since one may exist. The second
  // asks first, and the answer `false` stops it, so the three mocks end at one call.
  for (let press = 0; press < 2; press++)
    await act(async () => void fireEvent.press(screen.getByLabelText('Kaydet')));
  for (const call of [create, read, confirm]) expect(call).toHaveBeenCalledTimes(1);
});
