import { lineRequests } from '@/data/tickets/lineRequests';
import { LineStateCode } from '@/features/ticket/lines/lineStates';

export type ReasonKind = keyof typeof REASON_KINDS;

/** `reasons` names the branch's list; cancelling shares the list of returns. */
export const REASON_KINDS = {
  gift: {
    title: 'İkram Sebebi Seç',
    icon: 'Gift',
    reasons: 'gift',
    code: LineStateCode.Gifted,
    flag: 'isGifted',
    send: lineRequests.gift,
    successText: 'İkram işlemi başarılı.',
  },
  void: {
    title: 'İade Sebebi Seç',
    icon: 'RotateCcw',
    reasons: 'void',
    code: LineStateCode.Returned,
    flag: 'isReturned',
    send: lineRequests.return,
    successText: 'İade işlemi başarılı.',
  },
  waste: {
    title: 'Fire Sebebi Seç',
    icon: 'Trash2',
    reasons: 'waste',
    code: LineStateCode.Wasted,
    flag: 'isWasted',
    send: lineRequests.waste,
    successText: 'Fire işlemi başarılı.',
  },
  cancel: {
    title: 'İptal Sebebi Seç',
    icon: 'XCircle',
    reasons: 'void',
    code: LineStateCode.Canceled,
    flag: 'isCanceled',
    send: lineRequests.cancel,
    successText: 'İptal işlemi başarılı.',
  },
} as const;
