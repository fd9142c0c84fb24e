/*
 * Pins the exact text of a shared statement and the day shown for a movement whose time names a
 * zone.
 */
import { dateOf, toStatementText } from './statementText';

// The times have no zone and are read as local, so the result is the same on any machine. The
// balance agrees with the sums: 120 - 1234.5 = -1114.5.
test('writes the movements in the order received and closes with the newest balance', () => {
  const text = toStatementText(
    { id: 'can', name: 'Can', phone: '', balance: 0 },
    [
      { id: '2', date: '2025-03-02T09:00:00', name: 'Taksit', type: 'Income', amount: 120, balance: -1114.5 },
      {
        id: '1',
        date: '2025-03-01T21:00:00',
        name: '#12',
        type: 'Expense',
        amount: 1234.5,
        balance: -1234.5,
      },
    ],
    new Date(2025, 2, 7),
  );
  // The empty phone and the absent address both become a dash, and the name with '#' gains its
  // suffix.
  expect(text).toBe(`========================================
MUSTERI HESAP HAREKETLERI
========================================

Cari Adi: Can
Telefon: -
Adres: -
Rapor Tarihi: 07.03.2025

----------------------------------------
Tarih | Aciklama | Borc | Alacak | Bakiye
----------------------------------------
02.03.2025 | Taksit | - | ₺120,00 | -₺1.114,50
01.03.2025 | #12 nolu adisyon | ₺1.234,50 | - | -₺1.234,50
----------------------------------------
TOPLAM: Borc: ₺1.234,50 | Alacak: ₺120,00 | Bakiye: -₺1.114,50

Bu rapor 07.03.2025 tarihinde olusturulmustur.`);
});

// 23:30 at -12:00 is 11:30 UTC on 2 March, which is still 2 March locally from UTC-11 to UTC+12.
// Reading the day straight from the text would give 1 March.
test('shows the local day of a movement whose time has a zone', () => {
  const movement = { id: '1', name: '', type: 'Income', amount: 1, balance: 1 } as const;
  expect(dateOf({ ...movement, date: '2025-03-01T23:30:00-12:00' })).toBe('02.03.2025');
});
