/*
 * Checks the shared pieces of the settings pages one by one: the toast after a write, the question
 * before a delete, the list page and the option picker. `hearAlerts` collects the texts shown and
 * can also supply the answer to a question. The component tests render with fixed props and then
 * compare the visible texts.
 */
import { hearAlerts } from '@dev/testing/hearAlerts';
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { confirmAndDelete } from './cardActions';
import { OptionPicker } from './OptionPicker';
import { runWithToast } from './runWithToast';
import { SettingsCard } from './SettingsCard';
import { SettingsListPage } from './SettingsListPage';

const TEXTS = { success: 'Oldu', failure: 'Olmadı' };

// Each row holds the end of the test's name, the write, its texts and the one toast expected.
test.each([
  ['resolves', () => Promise.resolve(null), TEXTS, 'Oldu'],
  [
    'is refused with a text',
    () => Promise.resolve({ success: false, error: 'Ad kullanılıyor' }),
    TEXTS,
    'Ad kullanılıyor',
  ],
  ['is refused without a text', () => Promise.resolve({ success: false }), TEXTS, 'Olmadı'],
  [
    'is refused and has a fixed text',
    () => Promise.resolve({ success: false, error: 'x' }),
    { ...TEXTS, refusal: 'Red' },
    'Red',
  ],
  ['rejects', () => Promise.reject(new Error('Bağlantı yok')), TEXTS, 'Bağlantı yok'],
  ['rejects without a message', () => Promise.reject(new Error()), TEXTS, 'Olmadı'],
])('a write that %s shows its outcome', async (_, write, texts, toast) => {
  const alerts = hearAlerts();
  // `Oldu` is the success text, so only that row expects true. The others must give exactly false,
  // because null would mean that the write may have been carried out.
  expect(await runWithToast(write, texts)).toBe(toast === 'Oldu');
  expect(alerts).toEqual([toast]);
});

test('a cancelled delete sends nothing', async () => {
  hearAlerts(async () => false);
  const remove = jest.fn();
  expect(await confirmAndDelete(remove, { ...TEXTS, title: 'Sil', question: 'Silinsin mi?' })).toBe(false);
  expect(remove).not.toHaveBeenCalled();
});

test('the list page searches its cards, counts the whole list and shows an error only in its place', () => {
  const items = [
    { id: '1', name: 'İskele' },
    { id: '2', name: 'Bahçe' },
  ];
  const page = (props: Partial<ComponentProps<typeof SettingsListPage<(typeof items)[0]>>>) => (
    <SettingsListPage
      title="Alanlar"
      items={items}
      errorText="Yüklenemedi"
      search={{ placeholder: 'Ara', text: 'isk', onChange: jest.fn() }}
      onAdd={jest.fn()}
      renderCard={({ name }) => <SettingsCard title={name} />}
      {...props}
    />
  );
  // Picks the texts that start with an ASCII letter, a digit, an underscore, İ or ı. The raw
  // children are compared, so the count is the number 2 and not a string.
  const shown = () => screen.getAllByText(/^[\wİı]/).map((text) => text.props.children);
  render(page({}));
  // `isk` matches only İskele, yet the count is 2 because it covers the whole list. With
  // `countsMatches` it becomes 1.
  expect(shown()).toEqual(['Alanlar', 2, 'Yeni Ekle', 'İskele']);
  screen.rerender(page({ countsMatches: true }));
  expect(shown()).toContain(1);
  screen.rerender(page({ error: new Error() }));
  expect(shown()).toContain('İskele');
  // With no items left to show, the error and its retry button also replace the title and the add
  // button.
  screen.rerender(page({ error: new Error(), items: [] }));
  expect(shown()).toEqual(['Yüklenemedi', 'Tekrar Dene']);
});

test('a picker reports the choice, and starts closed after it was unmounted open', () => {
  const onSelect = jest.fn();
  // No option has the id `gone`, so the placeholder is shown, and it stays after a choice because
  // the prop does not change. The option has no name and appears as `Adsız`.
  const picker = (
    <OptionPicker
      pickerKey="menu"
      placeholder="Menü Seçin"
      options={[{ id: 'a' }]}
      selectedId="gone"
      onSelect={onSelect}
    />
  );
  render(picker);
  fireEvent.press(screen.getByText('Menü Seçin'));
  fireEvent.press(screen.getByText('Adsız'));
  expect(onSelect).toHaveBeenCalledWith('a');

  fireEvent.press(screen.getByText('Menü Seçin'));
  screen.unmount();
  render(picker);
  expect(screen.queryByText('Adsız')).toBeNull();
});
