/*
 * Translates between the stored integration records and the values that the service forms edit.
 * The readers find the record of one type, take its stored settings and force each member to a
 * boolean or a text, so missing or damaged data gives a usable form. Separate helpers prepare a
 * save, check the input and edit the kitchen steps. Nothing here touches a store: the functions
 * return new values and leave their arguments unchanged.
 */
import { buildSettings } from '@/core/config/buildSettings';
import { isRecord, parseJson } from '@/core/utils/json';
import { newGuid } from '@/core/utils/text';
import type { ZopCOSTSettings } from '@/data/integrations/providers/zopcostService';
import type { KitchenFlowStep } from '@/data/kitchen/kitchenTypes';
import { findIntegration, type IntegrationSummary, storedSettingsOf } from '../integrationSummary';

interface IletmenSettings {
  isEnable: boolean;
  storeId: string;
}

interface FinedineSettings {
  isEnable: boolean;
}

interface OrderScreenSettings {
  isEnable: boolean;
}

interface CallerIdSettings {
  isEnable: boolean;
  webhookUrl: string;
  isLogEnable: boolean;
}

interface KitchenScreenSettings {
  isEnable: boolean;
  /** Shows the step editor; it is not stored. */
  customFlowEnabled: boolean;
  customFlowSteps: KitchenFlowStep[];
}

export function readIletmenForm(summaries: IntegrationSummary[]): IletmenSettings {
  const { isEnable, storeId } = storedOf(summaries, 'Iletmen');
  return { isEnable: Boolean(isEnable), storeId: toText(storeId) };
}

/** The stored value also has members that the form does not show, such as the restaurants. */
export function toIletmenSettings(form: IletmenSettings, summaries: IntegrationSummary[]) {
  // Removes the form's own members from the stored value, so the spread below cannot put the old
  // ones back over the user's input.
  const { isEnable: _isEnable, storeId: _storeId, ...others } = storedOf(summaries, 'Iletmen');
  return { ...form, ...others };
}

export const readFinedineForm = (summaries: IntegrationSummary[]): FinedineSettings => ({
  isEnable: Boolean(storedOf(summaries, 'Finedine').isEnable),
});

export const readCustomerScreenForm = (summaries: IntegrationSummary[]) => ({
  isEnable: Boolean(storedOf(summaries, 'CustomerScreen').isEnable),
});

/**
 * The switch follows the record's `isActive`, not an `isEnable` inside the stored value as in the
 * other simple forms.
 */
export const readOrderScreenForm = (summaries: IntegrationSummary[]): OrderScreenSettings => ({
  isEnable: Boolean(findIntegration(summaries, 'OrderScreen')?.isActive),
});

export function readCallerIdForm(summaries: IntegrationSummary[]): CallerIdSettings {
  const { isEnable, webhookUrl, isLogEnable } = storedOf(summaries, 'CallerId');
  return { isEnable: Boolean(isEnable), webhookUrl: toText(webhookUrl), isLogEnable: Boolean(isLogEnable) };
}

/**
 * Gives the message only when the service is on and the address is blank: on with '  ' is a
 * problem, off with '' gives `false`.
 */
export const findCallerIdProblems = ({ isEnable, webhookUrl }: CallerIdSettings) => ({
  webhookUrl: isEnable && !webhookUrl.trim() && 'Lütfen gerekli alanları doldurun',
});

/**
 * An empty stored address falls back to the one from the build settings, so clearing it brings
 * that default back at the next read.
 */
export function readZopcostForm(summaries: IntegrationSummary[]): ZopCOSTSettings {
  const stored = storedOf(summaries, 'ZopCOST');
  return {
    isEnable: Boolean(stored.isEnable),
    isLogEnable: Boolean(stored.isLogEnable),
    apiAddress: toText(stored.apiAddress) || buildSettings.zopcostApi,
    posCompanyKey: toText(stored.posCompanyKey),
    restaurantAppKey: toText(stored.restaurantAppKey),
  };
}

/** The value is the list of steps, or an object with the list and its switch. */
export function readKitchenForm(summaries: IntegrationSummary[]): KitchenScreenSettings {
  const record = findIntegration(summaries, 'KitchenScreen');
  // Parsed here as well because a bare list has to be recognised before the value is read as a
  // settings object.
  const stored = parseJson(record?.value);
  const flow = Array.isArray(stored)
    ? { customFlowSteps: stored, customFlowEnabled: stored.length > 0 }
    : storedSettingsOf(record);
  // Without a list the flow counts as off: `{ customFlowEnabled: true }` gives false and no steps,
  // while an empty list with the switch on stays on.
  const steps = Array.isArray(flow.customFlowSteps) ? flow.customFlowSteps : undefined;
  return {
    isEnable: Boolean(record?.isActive),
    customFlowEnabled: Boolean(steps && flow.customFlowEnabled),
    customFlowSteps: (steps ?? []).filter(isRecord) as unknown as KitchenFlowStep[],
  };
}

/**
 * The order is the highest one plus 1, not the count plus 1, so gaps cause no duplicates: 1, 5, 2
 * gives 6. The 0 makes the first step of an empty list 1.
 */
export const createNextStep = (steps: KitchenFlowStep[]): KitchenFlowStep => ({
  id: newGuid(),
  name: '',
  order: Math.max(0, ...steps.map((step) => step.order || 0)) + 1,
  isEnable: true,
});

/** Returns the steps with one of them moved and all of them renumbered. */
export function moveStep(steps: KitchenFlowStep[], from: number, to: number): KitchenFlowStep[] {
  const moved = [...steps];
  // The inner splice runs first, so `to` is a position in the list without the moved step. Moving
  // 2 to 1 in s1, s5, s2 gives s1, s2, s5.
  moved.splice(to, 0, ...moved.splice(from, 1));
  return moved.map((step, at) => ({ ...step, order: at + 1 }));
}

const storedOf = (summaries: IntegrationSummary[], type: string) =>
  storedSettingsOf(findIntegration(summaries, type));

/**
 * Any falsy value becomes '', including the number 0; 7 becomes '7'.
 */
const toText = (value: unknown) => (value ? String(value) : '');
