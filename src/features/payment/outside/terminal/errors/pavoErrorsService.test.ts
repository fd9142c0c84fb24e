/*
 * Checks which text wins for a code: a fixed one, the table's description or the fallback that
 * names the code. Text codes such as '01' are matched as numbers.
 */
import { pavoErrorsService } from './pavoErrorsService';

test.each<[number | string, boolean, string]>([
  ['73', true, 'İşlem sırası hatası: İşlem sıra numarası hatalı'],
  [999, true, 'Bilinmeyen hata: Beklenmeyen bir hata oluştu'],
  ['01', true, 'Belirtilen ID ile satış bulunmamaktadır'],
  ['01', false, 'Ödeme bekleniyor'],
  [900, true, 'Beklenmeyen bir hata oluştu. Hata kodu: 900'],
])('the text of code %p (general: %p)', (code, isGeneral, text) => {
  expect(pavoErrorsService.getUserFriendlyMessage(code, isGeneral)).toBe(text);
});
