/*
 * Tests the menu settings page by driving its form and comparing the requests it sends. One run
 * creates a menu and then edits an existing one, so both ways of choosing the branch are checked
 * against the same session.
 */
import { answer } from '@dev/testing/answers';
import { press, renderCataloguePage } from '@dev/testing/cataloguePage';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { chooseCardAction } from '@dev/testing/renderSettingsPage';
import { fireEvent, screen } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import MenuSettingsPage from './MenuSettingsPage';

/**
 * Its branch differs from the selected one, so a mix-up would show in the sent record.
 */
const MENU = { id: 'm', name: 'KIŞ', branchId: 'own', isActive: false, useOnline: true };

test('a new menu goes to the selected branch, an edited one keeps its own', async () => {
  useBTMStore.setState({ selectedBranch: { id: 'selected' } as Branch });
  jest.spyOn(httpService, 'get').mockResolvedValue(answer([{ ...MENU, createdDate: '2025-03-05T12:00:00' }]));
  const alerts = hearAlerts();
  const sent = renderCataloguePage(MenuSettingsPage);
  await screen.findByText('5 Mart 2025');

  await press('Yeni Ekle');
  // The blank name is refused with an alert and sends nothing; " Yaz " is sent trimmed.
  for (const name of ['  ', ' Yaz ']) {
    fireEvent.changeText(screen.getByLabelText('Menü Adı'), name);
    await press('Kaydet');
  }
  await chooseCardAction('KIŞ', 'Düzenle');
  await press('Menü Aktif/Pasif');
  await press('Kaydet');

  expect(alerts[0]).toBe('Menü adı zorunludur');
  // Matches the end of an ISO time in UTC with milliseconds, as the exact moment of saving varies.
  const createdDate = expect.stringMatching(/\.\d{3}Z$/);
  // The edited record goes out without the `createdDate` it was loaded with.
  expect(sent).toEqual([
    { name: 'Yaz', useOnline: false, branchId: 'selected', createdDate, isActive: true },
    { ...MENU, isActive: true },
  ]);
});
