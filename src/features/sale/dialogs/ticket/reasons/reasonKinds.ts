/**
 * Ties each kind to its dialog texts, icon, reason list and the line state that `saveReason`
 * sends. `ReasonKind` is derived from the keys, so a kind added here also needs an entry in
 * `reasonCache`.
 */
export type ReasonKind = keyof typeof REASON_KINDS;

/** `reasons` names the branch's list; cancelling shares the list of returns. */
export const REASON_KINDS = {
  gift: {
    title: 'İkram Sebebi Seç',
    icon: 'Gift',
    reasons: 'gift',
    state: 'Gifted',
    successText: 'İkram işlemi başarılı.',
  },
  void: {
    title: 'İade Sebebi Seç',
    icon: 'RotateCcw',
    reasons: 'void',
    state: 'Returned',
    successText: 'İade işlemi başarılı.',
  },
  waste: {
    title: 'Fire Sebebi Seç',
    icon: 'Trash2',
    reasons: 'waste',
    state: 'Wasted',
    successText: 'Fire işlemi başarılı.',
  },
  cancel: {
    title: 'İptal Sebebi Seç',
    icon: 'XCircle',
    reasons: 'void',
    state: 'Canceled',
    successText: 'İptal işlemi başarılı.',
  },
} as const;
