// Walks through a day on an Android bundle that was exported without bytecode: tsx dev/device/main.ts BUNDLE.js
import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import vm from 'node:vm';
import type { Memory } from './nativeModules';
import { startDevice } from './startDevice';
import { User } from './user';

const THUMB = [180, 600] as const;
/** The second tap of a double tap, which lands where the next screen has put another control. */
const QUICK = { at: THUMB, wait: 300 };

/**
 * Both devices get this one object, so what the application stores during the walk is still there
 * when the second device starts.
 */
const memory: Memory = { storage: new Map(), secrets: new Map() };

/**
 * The steps build on each other: one device and one user serve the whole day, and a step begins on
 * the screen where the previous one ended. A step moved or left out breaks those after it.
 */
async function walk(bundle: vm.Script) {
  const device = startDevice(bundle, memory);
  const user = new User(device);
  await user.look();

  await step('return from the pages beside the sign-in', async () => {
    for (const [link, field] of [
      ['Kayıt Ol', 'işletme adı'],
      ['Şifremi Unuttum', 'E-posta adresiniz'],
    ] as const) {
      await user.press(link);
      user.expect(field);
      await user.goBack();
      user.expect('Beni Hatırla');
    }
    // The link pages must take the back key for themselves. The flag turns true when the
    // application hands the key on to the system.
    assert(!device.isLeft(), 'The back key leaves the application');
  });

  await step('sign in and set up the device', async () => {
    await user.type('email', 'mudur@lokanta.test');
    await user.type('sifre', 'sifre123');
    await user.press('Giriş Yap', QUICK);
    // This tap lands on the same point 300 ms after the sign-in tap, so it must choose nothing,
    // and the branch selection must still be open. The loop below then chooses the branch in
    // earnest.
    await user.press('Kadıköy Şubesi', { at: THUMB });
    user.expect('Şube Seçimi');
    for (const name of ['Kadıköy Şubesi', 'POS', 'Kasa']) await user.press(name);
    user.expect('Merhaba, Derya Aksoy');
  });

  await step('order', async () => {
    await user.press('Satış');
    await user.press('Salon 1');
    // Three taps on one point, 300 ms apart, are three orders here and not an accidental double
    // tap, hence the count of 3.
    for (const _ of [1, 2, 3]) await user.press('Mercimek Çorbası', QUICK);
    user.expect('Sepet (3)');
    for (const [panel, content] of [
      ['Numaratör', '7'],
      ['Ara', 'Arama...'],
    ] as const) {
      await user.press(panel);
      user.expect(content);
      await user.goBack();
      user.expect('Salon 1', 'Sepet (3)');
    }
  });

  await step('send', async () => {
    await user.press('Sepet (3)');
    await user.press('GÖNDER', QUICK);
    await user.press('Salon 2', { at: THUMB });
    user.expect('MASA LİSTESİ', '● Dolu Masa (1)');
    // The three soups have to share one line, marked 3x, and appear on one slip. Three lines of
    // one soup would fail on the count.
    const soups = device.slips.flat().filter((line) => line.includes('Mercimek'));
    assert.deepEqual([soups.length, soups[0]?.includes('3x')], [1, true], soups.join());
  });

  await step('pay', async () => {
    await user.press('Salon 1');
    await user.press('Sepet (3)');
    // Keys count as soon as the dialog shows; a payment type does not.
    for (const name of ['ÖDEME AL', '7', 'Nakit', '0', '0']) await user.press(name, { wait: 50 });
    // The keys 7, 0 and 0 give 700,00 ₺, though Nakit was pressed between them after just 50 ms.
    // This longer wait lets the next Nakit count.
    await user.look();
    user.expect('700,00 ₺');
    await user.press('Nakit');
    user.expect('MASA LİSTESİ', '● Dolu Masa (0)');
    await user.goBack();
  });

  await step('change a setting', async () => {
    await user.press('Ayarlar');
    await user.press('Kategoriler');
    // If both touches opened a dialog, the single step back would leave one on top and hide the
    // heading expected next.
    await user.pressTwice('Çorbalar işlemleri');
    await user.goBack();
    user.expect('Kategoriler');
    await user.goBack();
    await user.press('Yazıcılar');
    await user.press('Bar işlemleri');
    await user.press('Düzenle');
    await user.type('Yazıcı Adı *', 'Teras');
    await user.press('Güncelle');
    user.expect('Teras');
    await user.goBack();
    await user.goBack();
  });

  await step('lock', async () => {
    await user.press('Kilitle');
    user.expect('PIN kodunuzu giriniz');
    await user.goBack();
    // The opposite of the check beside the sign-in. The flag stays true from here on, so nothing
    // can follow on this device.
    assert(device.isLeft(), 'The back key does not leave the locked till');
  });
  return device;
}

/**
 * Starts a new device with a new clock on the old memory. No sign-in happens here: the PIN alone
 * must bring back the same user.
 */
async function restart(bundle: vm.Script) {
  const device = startDevice(bundle, memory);
  const user = new User(device);
  await step('unlock after a restart', async () => {
    await user.look();
    for (const digit of '1234') await user.press(digit);
    user.expect('Merhaba, Derya Aksoy');
  });
}

/**
 * The name is printed after the step has succeeded, so a failing step is the one after the last
 * name printed.
 */
async function step(name: string, run: () => Promise<void>) {
  await run();
  console.log(`  ${name}`);
}

async function main() {
  const [filename = ''] = process.argv.slice(2);
  const bundle = new vm.Script(readFileSync(filename, 'utf8'), { filename });
  // The order matters, because the restart relies on what the walk has stored. The script is
  // compiled once and runs in a fresh context for each device.
  await walk(bundle);
  await restart(bundle);
}

main().then(
  () => process.exit(0),
  (error) => {
    console.error(error);
    process.exit(1);
  },
);
