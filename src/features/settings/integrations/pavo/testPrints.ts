/*
 * Sends two kinds of test print to the payment application on the same device: a sample sale and a
 * captured picture of a receipt. Both need a platform port and a chosen device before anything is
 * built, then go through `printOut`, which wraps the body in a request, times it and logs it. Each
 * outcome, including a thrown error, ends in a message to the user.
 */
import type { View } from 'react-native';
import { isSandboxMode } from '@/core/http/demoMode';
import { captureView } from '@/core/native/files/captureView';
import type { PavoPlatformAdapter, PavoRequestResult } from '@/core/ports/pavoPlatform';
import { advanceCounter, createHandle } from '@/features/payment/terminal/service/deviceRequests';
import { getAvailablePort } from '@/features/payment/terminal/transport/hosts';
import { showMessage } from '@/ui/feedback/showMessage';
import { selectedDevice } from './deviceList';

const FAILED = 'Pavo Testi Başarısız';
const IMAGE_FAILED = 'Yazici Testi Basarisiz';

/** Prints a sample sale through the payment application on this device. */
export async function runPavoTest(): Promise<void> {
  // The port is checked before the device, so an unsupported platform is reported even when no
  // device is chosen.
  const port = getAvailablePort();
  if (!port) {
    return showMessage(
      FAILED,
      'Native modül (NativePavoIntent) bu cihazda mevcut değil.\n\nSadece Android desteklenir.',
    );
  }
  const device = selectedDevice();
  if (!device) return showMessage('Uyarı', 'Lütfen önce bir cihaz seçin.');
  try {
    const body = { Sale: createTestSale(), Image: null, InvoiceNo: null, SaleNumber: null, SaleId: null };
    const { result, elapsed } = await printOut(port, body, '[PavoIntentTest]');
    return showMessage(...describeResult(result, elapsed, device.PackageName));
  } catch (error) {
    console.info('[PavoIntentTest] Hata', error);
    const message = messageOf(error);
    // A timeout is recognised by its message text. It gets the checklist of things to verify,
    // while other errors are shown as they are.
    if (!/zaman|TIMEOUT/.test(message)) return showMessage(FAILED, `Hata: ${message}`);
    return showMessage(
      FAILED,
      `Pavo uygulamasından yanıt gelmedi (zaman aşımı).\n\n${checklist(device.PackageName)}`,
    );
  }
}

/** Prints a picture of the `TestReceipt` view. */
export async function runImagePrintTest(receipt: View | null): Promise<void> {
  const port = getAvailablePort();
  if (!port) return showMessage('Yazici Testi', 'Native modul bu cihazda mevcut degil.');
  const device = selectedDevice();
  if (!device) return showMessage('Uyari', 'Lutfen once bir cihaz secin.');
  try {
    // Strips a data URL prefix up to the first comma, so "data:image/png;base64,AAAA" leaves
    // "AAAA"; text without the prefix passes unchanged. A missing view or an empty capture ends
    // the test before anything is sent.
    const Image = receipt && (await captureView(receipt, 1))?.replace(/^data:.*?,/, '');
    if (!Image) return showMessage('Hata', 'Test fisi resme donusturulemedi.');
    // The handle is created after the capture has succeeded, so a failed capture uses none.
    const body = {
      TransactionHandle: createHandle(device),
      Print: { Image, SaleId: null, SaleNumber: null, InvoiceNo: null, Sale: null },
    };
    const { result, elapsed } = await printOut(port, body, '[YaziciTest]');
    if (!result || result.error) return showMessage(IMAGE_FAILED, result?.error || 'Bilinmeyen hata');
    return showMessage('Yazici Testi Basarili', `Fis yazdirildi.\nYanit suresi: ${elapsed} ms`);
  } catch (error) {
    console.info('[YaziciTest] Hata', error);
    return showMessage(IMAGE_FAILED, messageOf(error));
  }
}

/** Bypasses the driver: no integration log and no branch counter. Demo mode sends nothing. */
async function printOut(port: PavoPlatformAdapter, body: object, tracePrefix: string) {
  // `Body` is a JSON string inside the request, not a nested object.
  const request = { Method: 'PrintOut', Body: JSON.stringify(body), IsPartial: false };
  console.info(`${tracePrefix} İstek`, request);
  const start = Date.now();
  // The null of demo mode then counts as no answer: `describeResult` shows its checklist and the
  // image test its unknown error.
  const result = isSandboxMode() ? null : await port.sendRequest(request);
  const elapsed = Date.now() - start;
  console.info(`${tracePrefix} Yanıt (${elapsed} ms)`, result);
  // The counter moves on only after a reply without an error. A refused, thrown or skipped request
  // leaves it where it was.
  if (result && !result.error) advanceCounter();
  return { result, elapsed };
}

function describeResult(
  result: PavoRequestResult | null,
  elapsed: number,
  packageName: string,
): [title: string, message: string] {
  // The cases run from no reply, through a missing application, to a reply with or without an
  // error. The order matters, because the "Activity" case is itself an error and would otherwise
  // fall into the general one.
  if (!result) return [FAILED, `Pavo uygulamasından yanıt alınamadı.\n\n${checklist(packageName)}`];
  if (result.error?.includes('Activity')) {
    return [
      FAILED,
      `Pavo uygulaması bu cihazda bulunamadı.\n\nPaket: ${packageName}\n\nKontrol edin:\n- Pavo uygulaması yüklü mü?\n- Paket adı doğru mu?`,
    ];
  }
  const time = `Yanıt süresi: ${elapsed} ms`;
  // Any other error still proves that the application answered, so the title stays neutral and the
  // reply's own message is preferred to the error text.
  return result.error
    ? ['Pavo Testi', `Pavo yanıt verdi.\n\nSonuc: ${result.data?.Message ?? result.error}\n${time}`]
    : ['Pavo Testi Başarılı', `Pavo cihazı yanıt verdi.\n\n${time}\nPaket: ${packageName}`];
}

const checklist = (packageName: string) =>
  `Kontrol edin:\n- Pavo uygulaması yüklü mü?\n- Pavo uygulaması açık mı?\n- Paket adı doğru mu? (${packageName})`;

/**
 * Falls back for thrown values that are not `Error` objects and for errors with an empty message.
 */
const messageOf = (error: unknown) => (error instanceof Error && error.message) || 'Bilinmeyen hata';

/**
 * A function and not a constant, so that `AdisyonOpenTime` is the moment of the test. The amounts
 * agree with each other: one item at 10 gives an item total of 10 and a sale total of 10. Keep
 * them in step when changing any of them.
 */
const createTestSale = () => ({
  AdisyonName: 'test-print',
  AdisyonTableName: 'Hizli Satis',
  AdisyonStaffName: '',
  AdisyonOpenTime: new Date().toISOString(),
  RefererApp: 'ZopCloud',
  RefererAppVersion: 'v1',
  OrderNo: 'TEST-001',
  MainDocumentType: 1,
  GrossPrice: 10,
  TotalPrice: 10,
  CurrencyCode: 'TRY',
  ExchangeRate: 0,
  ShowCreditCardMenu: true,
  CardReadTimeout: 60,
  SkipAmountCash: true,
  AskCustomer: false,
  SendPhoneNotification: false,
  SendEMailNotification: false,
  AddedSaleItems: [
    {
      Name: 'Test',
      IsGeneric: false,
      UnitCode: 'C62',
      TaxGroupCode: 'KDV10',
      VATRate: 10,
      ItemQuantity: 1,
      UnitPriceAmount: 10,
      GrossPriceAmount: 10,
      TotalPriceAmount: 10,
      PriceEffect: null,
    },
  ],
  PaymentInformations: null,
  BottomPrintableItems: null,
});
