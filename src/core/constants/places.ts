/**
 * Supplies the province and country choices and their default codes. The plate codes are not
 * written out but counted from the order of the names, so inserting, removing or moving one
 * changes the code of others. Adana at index 0 becomes "01" and İstanbul at index 33 becomes "34".
 */
const PROVINCES = `
  Adana, Adıyaman, Afyonkarahisar, Ağrı, Amasya, Ankara, Antalya, Artvin, Aydın, Balıkesir,
  Bilecik, Bingöl, Bitlis, Bolu, Burdur, Bursa, Çanakkale, Çankırı, Çorum, Denizli,
  Diyarbakır, Edirne, Elazığ, Erzincan, Erzurum, Eskişehir, Gaziantep, Giresun, Gümüşhane, Hakkari,
  Hatay, Isparta, Mersin, İstanbul, İzmir, Kars, Kastamonu, Kayseri, Kırklareli, Kırşehir,
  Kocaeli, Konya, Kütahya, Malatya, Manisa, Kahramanmaraş, Mardin, Muğla, Muş, Nevşehir,
  Niğde, Ordu, Rize, Sakarya, Samsun, Siirt, Sinop, Sivas, Tekirdağ, Tokat,
  Trabzon, Tunceli, Şanlıurfa, Uşak, Van, Yozgat, Zonguldak, Aksaray, Bayburt, Karaman,
  Kırıkkale, Batman, Şırnak, Bartın, Ardahan, Iğdır, Yalova, Karabük, Kilis, Osmaniye,
  Düzce`;

/** The provinces of Türkiye under their licence-plate codes, "01" to "81". */
export const CITIES = PROVINCES.split(',').map((name, at) => ({
  code: String(at + 1).padStart(2, '0'),
  name: name.trim(),
}));

export const COUNTRIES = [
  { code: 'TR', name: 'Türkiye' },
  { code: 'DE', name: 'Almanya' },
  { code: 'FR', name: 'Fransa' },
  { code: 'ES', name: 'İspanya' },
  { code: 'IT', name: 'İtalya' },
  { code: 'GR', name: 'Yunanistan' },
  { code: 'PT', name: 'Portekiz' },
  { code: 'NL', name: 'Hollanda' },
  { code: 'GB', name: 'İngiltere' },
  { code: 'SE', name: 'İsveç' },
];

export const DEFAULT_REGION_CODE = 'TR';
/**
 * Text with its leading zero, as in `CITIES`, where it stands for Adana; a plain 1 would match no
 * entry.
 */
export const DEFAULT_PLATE_CODE = '01';
