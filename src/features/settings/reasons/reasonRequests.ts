import type { Reason } from '@/data/reasons/reasonTypes';

export const toNewReasonRequest = (text: string) => ({ name: text, value: text });

/** The cloud keeps the members of a reason that are not sent. */
export const toChangedReasonRequest = ({ id, value = '' }: Reason) => ({ id, ...toNewReasonRequest(value) });
