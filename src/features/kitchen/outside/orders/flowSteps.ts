/*
 * Turns the stored kitchen flow setting into ordered tabs and works out where a product or a whole
 * order goes next. The tabs from toKitchenTabs are what createFlow takes; neither keeps state, so
 * a changed setting needs a new flow. Null as a step means that there is nowhere to go.
 */
import { parseJson } from '@/core/utils/json';
import { IntegrationType } from '@/data/integrations/integrationType';
import type { IntegrationRecord } from '@/data/integrations/integrationTypes';
import type { KitchenFlowStep } from '@/data/kitchen/kitchenTypes';
import { itemsOf, type KitchenOrder } from './kitchenOrder';

export type KitchenTab = Omit<KitchenFlowStep, 'isEnable'>;
type StepId = string | null;

/** The enabled steps in order. Returns null if the setting is JSON but not a list. */
export function toKitchenTabs(integrations: IntegrationRecord[]): KitchenTab[] | null {
  const record = integrations.find((it) => it.integrationCompanyType === IntegrationType.KitchenScreen);
  const value = parseJson(record?.value);
  // The empty list makes the caller clear its tabs, whereas null makes it keep them.
  if (value === undefined) return [];
  if (!Array.isArray(value)) return null;
  // Only the boolean true enables a step; 1 or "true" does not. Null entries are skipped.
  const enabled: Partial<KitchenFlowStep>[] = value.filter((step) => step?.isEnable === true);
  return inOrder(
    enabled.map(({ id, name, order }) => ({ id: id ?? '', name: name ?? '', order: order ?? 0 })),
  );
}

/** Navigation between the steps. A product without a step is at the first one. */
export function createFlow(tabs: KitchenTab[]) {
  const steps = inOrder(tabs);
  const first = steps[0]?.id ?? null;

  function neighbour(id: StepId, distance: 1 | -1): StepId {
    const at = steps.findIndex((step) => step.id === id);
    // Without the check for a negative index, an unknown step would move on to the first one,
    // since -1 + 1 is 0. Beyond either end the lookup finds nothing and gives null.
    return at < 0 ? null : (steps[at + distance]?.id ?? null);
  }

  // A product without a step is at the first, so it goes to the second: "cook" in prep, cook,
  // pass. In a flow with one step it gets that step.
  const next = (id: StepId): StepId => (id ? neighbour(id, 1) : (steps[1]?.id ?? first));

  /** The earliest step that one of the order's items carries. */
  function currentOf(order: KitchenOrder): StepId {
    const carried = itemsOf(order).map((item) => item.step);
    if (!carried.some(Boolean)) return first;
    if (new Set(carried).size === 1) return carried[0] ?? null;
    // With mixed steps the flow's order decides, not the order of the items: "pass" and "cook"
    // give "cook".
    return steps.find((step) => carried.includes(step.id))?.id ?? null;
  }

  return {
    first,
    next,
    // Without a step the product is already at the start, so there is no way back.
    previous: (id: StepId): StepId => (id ? neighbour(id, -1) : null),
    isLast: (id: StepId): boolean => Boolean(id) && id === steps.at(-1)?.id,
    nameOf: (id: StepId) => steps.find((step) => step.id === id)?.name ?? null,
    nextOfOrder: (order: KitchenOrder): StepId => (itemsOf(order).length > 0 ? next(currentOf(order)) : null),
  };
}

/**
 * Sorts a copy, because sort works in place and the tabs passed in may be the store's own list.
 */
const inOrder = (tabs: KitchenTab[]) => [...tabs].sort((one, other) => one.order - other.order);
