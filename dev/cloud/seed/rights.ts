/** The names of the rights by section. The till recognises a right by its name. */
const SECTIONS = {
  Sayfalar: ['Satış Ekranı', 'Kasa Ekranı', 'Raporlar', 'Gün Başı / Gün Sonu', 'Ayarlar', 'Müşteri Ekranı'],
  'Ürün İşlemleri': [
    'Ürün Fiyatı Değiştirme',
    'Ürün Notu Girme',
    'Ekstra Özellik Girme',
    'Ürün İptali',
    'Manuel Sebep Belirleme',
    'Zayi Yapma',
    'İade Yapma',
    'İkram Yapma',
    'Ürün Bölme',
  ],
  'Adisyon İşlemleri': [
    'Adisyon İptali',
    'Adisyon Etiketleri Kullanma',
    'Adisyon Kilidini Kaldırma',
    'Adisyon Çağırma',
    'Cari Seçimi',
    'Departman Değiştirme',
    'Adisyon Birleştirme',
    'Masa Değiştirme',
  ],
  'Ödeme İşlemleri': [
    'Ödeme Alma',
    'Nakit Ödeme Alma',
    'Kredi Kartı İle Ödeme Alma',
    'Yemek Çeki İle Ödeme Alma',
    'İndirim Uygulama',
    'Kapatılan Ödemeleri İptal Etme',
  ],
  'Kasa İşlemleri': [
    'Gelir Hareketi Yapabilme',
    'Gider Hareketi Yapabilme',
    'Gelir Hareketi İptal',
    'Gider Hareketi İptal',
    'Kasa Toplamı Görüntüleme',
  ],
  'Rapor Yetkileri': [
    'Adisyon Raporu',
    'Kasa Raporu',
    'Departman Raporu',
    'Personel Raporu',
    'İade, İkram, Zayi Raporu',
    'Ürün Satış Raporu',
    'Günsonu Raporu',
    'Genel Raporlar',
    'Raporlarda Tarih Seçimi',
    'Cari Raporu',
    'Şube Raporları',
  ],
  'Ayar Yetkileri': [
    'Restoran Yönetimi',
    'Adisyon Etiket Yönetimi',
    'Yazıcı Yönetimi',
    'İade İkram Yönetimi',
    'Departman Yönetimi',
    'Entegrasyon Yönetimi',
    'Şube Yönetimi',
    'Rol Yönetimi',
    'Kullanıcı Yönetimi',
    'Cari Yönetimi',
    'Masa / Alan Yönetimi',
    'Ürün Yönetimi',
    'Müşteri Ekranı Ayarları',
  ],
};

/**
 * Holds just the rights, in the order of the sections; the section titles are keys and so left
 * out. 'Raporlar' is in the list, 'Sayfalar' is not.
 */
export const RIGHT_NAMES = Object.values(SECTIONS).flat();

/**
 * Derives the id from the name alone, so a right can point to its section without a lookup:
 * 'Ayarlar' becomes 'action:Ayarlar', whose parent is 'action:Sayfalar'. Sections and rights share
 * these ids, so a name must be unique across both. Using one twice, even in two different
 * sections, would put two entries with the same id into ACTIONS. Renaming a right changes its id
 * too, and anything that has stored the old name no longer matches.
 */
export const actionIdOf = (name: string) => `action:${name}`;

/** Sections and rights in one list, as the cloud sends them. */
export const ACTIONS = Object.entries(SECTIONS).flatMap(([section, names]) => [
  { id: actionIdOf(section), parentId: null, name: section },
  ...names.map((name) => ({ id: actionIdOf(name), parentId: actionIdOf(section), name })),
]);
