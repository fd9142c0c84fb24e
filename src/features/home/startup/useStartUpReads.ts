import { useDepartmentsQuery } from '@/data/departments/departmentQueries';
import { useIntegrationsQuery } from '@/data/integrations/integrationQueries';
import { useCategoriesQuery } from '@/data/menu/saleMenuQueries';
import { useCurrenciesQuery, usePaymentTypesQuery } from '@/data/payments/paymentQueries';
import { useBusinessDateQuery } from '@/data/workPeriods/workPeriodQueries';

export type StartUpReads = ReturnType<typeof useStartUpReads>;
export type StartUpData = ReturnType<typeof toStartUpData>;

/** The cached reads that the home screen waits for. The menu is that of the first department. */
export function useStartUpReads(branchId: string | undefined) {
  const departments = useDepartmentsQuery();
  return {
    businessDate: useBusinessDateQuery(branchId),
    integrations: useIntegrationsQuery(branchId),
    paymentTypes: usePaymentTypesQuery(),
    currencies: useCurrenciesQuery(),
    departments,
    menu: useCategoriesQuery(departments.data?.[0]?.id),
  };
}

export const toStartUpData = (reads: StartUpReads) => ({
  businessDate: reads.businessDate.data,
  integrations: reads.integrations.data,
  paymentTypes: reads.paymentTypes.data,
  currencies: reads.currencies.data,
  departments: reads.departments.data,
  menu: reads.menu.data,
});

/** A menu that could not be read is not empty, and another department may have one. */
export const hasMenu = ({ menu, departments }: Pick<StartUpData, 'menu' | 'departments'>): boolean =>
  Boolean(menu?.categories.length || menu?.isUnread || departments?.[1]);

/** A list whose read failed is cached as empty and stale, not as an error. */
export async function refetchFailed(reads: StartUpReads): Promise<void> {
  const failed = Object.values(reads).filter((read) => read.isError || read.isStale);
  await Promise.all(failed.map((read) => read.refetch()));
}

/** Reads everything again. A failed read keeps its cached value; `error` is the first failure. */
export async function refetchAll(reads: StartUpReads): Promise<{ data: StartUpData; error?: Error }> {
  const entries = Object.entries(reads).map(async ([name, read]) => [
    name,
    read.isEnabled ? await read.refetch() : read,
  ]);
  const fresh = Object.fromEntries(await Promise.all(entries)) as StartUpReads;
  const data = toStartUpData(fresh);
  const firstId = data.departments?.[0]?.id;
  if (firstId !== reads.departments.data?.[0]?.id) {
    data.menu = firstId ? await useCategoriesQuery.fetch(firstId) : undefined;
  }
  return { data, error: Object.values(fresh).find((read) => read.error)?.error ?? undefined };
}
