/** A log entry and the message for the user. */
export type LineMessage = readonly [entry: string, toast: string];

/** Not composed, so that a search for a message or a log entry finds it. */
export const LINE_TEXTS = {
  gift: {
    done: ['giftItem: Ikram islemi basarili (API)', 'İkram işlemi başarılı.'],
    failed: ['giftItem: Ikram islemi basarisiz (API)', 'İkram işlemi başarısız.'],
    partDone: ['giftItem: Kismi ikram basarili', 'Kısmi ikram işlemi başarılı.'],
    partFailed: ['giftItem: Kismi ikram basarisiz', 'Kısmi ikram işlemi başarısız.'],
    undone: ['giftItem: Ikram geri alindi', 'İkram geri alındı.'],
    undoFailed: ['giftItem: Ikram geri alma basarisiz', 'İkram geri alma başarısız.'],
    undoBroken: ['giftItem: Ikram geri alma hatasi', 'İkram geri alma sırasında hata oluştu.'],
  },
  return: {
    none: ['voidItem: Urun secilmedi', 'Lütfen iade edilecek ürünleri seçin.'],
    inState: ['voidItem: Islem gormus urunler iade edilemez', 'İşlem görmüş ürünler iade edilemez.'],
    unsent: ['voidItem: Gonderilmemis urunler iade edilemez', 'Sadece gönderilmiş ürünler iade edilebilir.'],
    done: ['voidItem: Iade islemi basarili', 'İade işlemi başarılı.'],
    failed: ['voidItem: Iade islemi basarisiz', 'İade işlemi başarısız.'],
    partDone: ['voidItem: Kismi iade basarili', 'Kısmi iade işlemi başarılı.'],
    partFailed: ['voidItem: Kismi iade basarisiz', 'Kısmi iade işlemi başarısız.'],
    undone: ['voidItem: Iade geri alindi', 'İade geri alındı.'],
    undoFailed: ['voidItem: Iade geri alma basarisiz', 'İade geri alma başarısız.'],
    undoBroken: ['voidItem: Iade geri alma hatasi', 'İade geri alma sırasında hata oluştu.'],
  },
  /** The dialog that asks for the reason calls it "Fire". */
  waste: {
    none: ['wasteItem: Urun secilmedi', 'Lütfen zayi edilecek ürünleri seçin.'],
    inState: ['wasteItem: Islem gormus urunler zayi yapilamaz', 'İşlem görmüş ürünler zayi yapılamaz.'],
    unsent: [
      'wasteItem: Gonderilmemis urunler zayi yapilamaz',
      'Sadece gönderilmiş ürünler zayi yapılabilir.',
    ],
    done: ['wasteItem: Zayi islemi basarili', 'Zayi işlemi başarılı.'],
    failed: ['wasteItem: Zayi islemi basarisiz', 'Zayi işlemi başarısız.'],
    partDone: ['wasteItem: Kismi zayi basarili', 'Kısmi zayi işlemi başarılı.'],
    partFailed: ['wasteItem: Kismi zayi basarisiz', 'Kısmi zayi işlemi başarısız.'],
  },
  cancel: {
    done: ['cancelItem: Gonderilmis urunler iptal edildi', 'Seçili ürünler iptal edildi.'],
    failed: ['cancelItem: Urun iptal edilemedi', 'Ürün iptal edilemedi.'],
    partDone: ['cancelItem: Kismi iptal basarili', 'Kısmi iptal işlemi başarılı.'],
    partFailed: ['cancelItem: Kismi iptal basarisiz', 'Kısmi iptal işlemi başarısız.'],
  },
} as const satisfies Record<string, Record<string, LineMessage>>;
