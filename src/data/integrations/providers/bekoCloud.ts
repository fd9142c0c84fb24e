/*
 * Sends baskets to payment terminals through the integrations service and reads back VAT sections
 * and sales. The basket operations differ in their path alone, so one factory makes them all.
 */
import { forBranch, restCalls, uri } from '@/data/restCalls';
import type { BekoBasket, BekoSale, BekoSection } from './bekoTypes';

const { call } = restCalls('integrations', 'Beko');

/**
 * Without a key no branch option is passed, and the request keeps the defaults of `call`.
 */
const inBranch = (branchKey?: string) => (branchKey ? forBranch(branchKey) : {});

const postBasket = (path: string) => (basket: BekoBasket, branchKey?: string) =>
  call('post', path, basket, inBranch(branchKey));

/** The cloud relays these requests to the cash register of a terminal. */
export const bekoCloud = {
  sendBasket: postBasket('beko/sendbasket'),
  sendInstantBasket: postBasket('beko/sendinstant-basket'),
  updateBasket: postBasket('beko/update-basket'),
  deleteBasket: postBasket('beko/delete-basket'),

  async getSections(terminalId: string, branchKey?: string): Promise<BekoSection[] | null> {
    type Response = BekoSection[] | { result?: { sections?: BekoSection[] } } | null;
    const path = uri`beko/getfiscalinfo/${terminalId}`;
    const { data } = await call<Response>('get', path, undefined, inBranch(branchKey));
    // Accepts a bare list as well as one under `result.sections`. Any other reply becomes null,
    // while an empty list stays an empty list.
    const sections = Array.isArray(data) ? data : data?.result?.sections;
    return Array.isArray(sections) ? sections : null;
  },

  async getSale(terminalId: string, basketId: string): Promise<BekoSale | undefined> {
    const path = uri`beko/basket-details/${terminalId}/${basketId}`;
    return (await call<{ result?: { sale?: BekoSale } } | null>('get', path)).data?.result?.sale;
  },
};
