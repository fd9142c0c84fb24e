/*
 * Edits one group twice while the list request that follows the first save is still unanswered,
 * then checks the body of the second update.
 */
import { answer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { chooseCardAction, pressText, renderSettingsPage, settle } from '@dev/testing/renderSettingsPage';
import { fireEvent, screen } from '@testing-library/react-native';
import { queryClient } from '@/core/query/queryClient';
import FeatureGroupSettingsPage from './FeatureGroupSettingsPage';

const groups = (...names: string[]) =>
  answer({
    dataList: [
      { id: 'g', name: 'Sos', code: 'SOS', properties: names.map((name) => ({ id: name, name, price: 5 })) },
    ],
  });

async function addProperty(name: string) {
  await pressText('Özellik Ekle');
  // The new row comes last, so the last matching field is the one to fill.
  fireEvent.changeText(screen.getAllByLabelText(/özellik adı$/).at(-1) as never, name);
}

afterEach(() => queryClient.clear());

test('adding a property before the list has been read again does not delete the one that was just saved', async () => {
  hearAlerts();
  const responses = { 'GET menus/property-groups': () => groups('Acı') };
  const writes = renderSettingsPage(<FeatureGroupSettingsPage />, responses);
  await chooseCardAction('Sos', 'Düzenle');
  await addProperty('Mayonez');
  let respond = (_: ReturnType<typeof groups>) => {};
  const pending = new Promise<ReturnType<typeof groups>>((resolve) => (respond = resolve));
  // The stub is replaced before saving, so the next read of the list waits until `respond` is
  // called.
  Object.assign(responses, { 'GET menus/property-groups': () => pending });
  await pressText('Kaydet');

  await chooseCardAction('Sos', 'Düzenle');
  fireEvent.changeText(screen.getByLabelText('Özellik Grubu Adı*'), 'Soslar');
  await addProperty('Ketçap');
  // The list arrives while the second dialog holds unsaved input.
  await settle(() => respond(groups('Acı', 'Mayonez')));
  await pressText('Kaydet');
  // `toMatchObject` compares array lengths, so the request must hold exactly these two properties,
  // Mayonez with the id from the late answer.
  const properties = [{ name: 'Acı' }, { name: 'Mayonez', id: 'Mayonez' }];
  expect(writes.at(-1)).toMatchObject(['PUT menus/property-groups', { name: 'Soslar', properties }]);
});
