/**
 * Holds the texts, icon and record type for each kind of reason, and derives the kind names from
 * the keys of that table. The lists, dialogs and toasts look everything up here by kind. The
 * `type` value decides which records a list shows, so it has to match the data exactly. A further
 * key would become a valid kind at once, but the show functions in ReasonDialogs treat whatever is
 * not 'gift' as 'void'.
 */
export type ReasonKind = keyof typeof REASON_KINDS;

/** All that differs between gift reasons and return reasons on the page. */
export const REASON_KINDS = {
  gift: {
    type: 'GiftReason',
    icon: 'Gift',
    listTitle: 'İkram Nedenleri',
    empty: 'Henüz ikram nedeni eklenmemiş.',
    addTitle: 'İkram Nedeni Ekle',
    addSubtitle: 'Firmanıza ait yeni ikram nedenini buradan ekleyebilirsiniz.',
    editTitle: 'İkram Nedeni Düzenle',
    editSubtitle: 'Firmanıza ait ikram nedenini buradan düzenleyebilirsiniz.',
    label: 'İkram Nedeni *',
    placeholder: 'İkram nedeni giriniz',
    required: 'İkram nedeni boş olamaz.',
    added: 'İkram nedeni başarıyla eklendi.',
    updated: 'İkram nedeni başarıyla güncellendi.',
    deleted: 'İkram nedeni başarıyla silindi.',
  },
  void: {
    type: 'ReturnReason',
    icon: 'RotateCcw',
    listTitle: 'İade Nedenleri',
    empty: 'Henüz iade nedeni eklenmemiş.',
    addTitle: 'İade Nedeni Ekle',
    addSubtitle: 'Firmanıza ait yeni iade nedenini buradan ekleyebilirsiniz.',
    editTitle: 'İade Nedeni Düzenle',
    editSubtitle: 'Firmanıza ait iade nedenini buradan düzenleyebilirsiniz.',
    label: 'İade Nedeni *',
    placeholder: 'İade nedeni giriniz',
    required: 'İade nedeni boş olamaz.',
    added: 'İade nedeni başarıyla eklendi.',
    updated: 'İade nedeni başarıyla güncellendi.',
    deleted: 'İade nedeni başarıyla silindi.',
  },
} as const;
