/*
 * Drives the dialog through one sequence: a blank name, an unreadable price, a save that fails and
 * a retry that succeeds. The steps share one render, so texts typed earlier carry over.
 */
import { hearAlerts } from '@dev/testing/hearAlerts';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ExtraFeatureModal } from './ExtraFeatureModal';

test('a blank name or unreadable price is not saved, and a failed save keeps the texts for another try', async () => {
  const alerts = hearAlerts();
  // Rejects the first call only. Later calls return undefined, which the modal treats as a
  // success.
  const onSave = jest.fn().mockRejectedValueOnce('offline');
  const onClose = jest.fn();
  const save = () => act(async () => fireEvent.press(screen.getByText('Kaydet')));
  render(<ExtraFeatureModal isOpen onSave={onSave} onClose={onClose} />);

  fireEvent.changeText(screen.getByLabelText('Açıklama'), '  ');
  await save();
  expect(onSave).not.toHaveBeenCalled();

  fireEvent.changeText(screen.getByLabelText('Açıklama'), 'Sos');
  fireEvent.changeText(screen.getByLabelText('Fiyat'), '1.234.50');
  await save();
  expect(screen.getByRole('alert')).toHaveTextContent(/okunamadı/);
  expect(onSave).not.toHaveBeenCalled();

  fireEvent.changeText(screen.getByLabelText('Fiyat'), '1.234,50');
  await save();
  expect(alerts).toEqual(['Ekstra özellik eklenirken hata oluştu.']);
  expect(onClose).not.toHaveBeenCalled();

  // Nothing is typed again, so this passes only if the failed save left both texts in their
  // fields.
  await save();
  expect(onSave).toHaveBeenLastCalledWith('Sos', 1234.5);
  expect(onClose).toHaveBeenCalledTimes(1);
});
