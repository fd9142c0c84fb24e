import { isRecord, parseJson } from '@/core/utils/json';
import { integrationCalls } from '@/data/integrations/integrationCalls';
import type { IntegrationRecord } from '@/data/integrations/integrationTypes';

/** The first record of the type, which some records name only in `code`. */
export const findRecord = (records: IntegrationRecord[], type: string): IntegrationRecord | undefined =>
  records.find(({ integrationCompanyType, code }) => integrationCompanyType === type || code === type);

/**
 * The settings in a record's value, which holds one object or a list. They are returned as stored: any member
 * may be missing. `onMalformed` gets neither the text nor the parser's error, because both can hold keys.
 */
export function parseSettings<Settings>(
  record: IntegrationRecord | undefined,
  onMalformed: () => void,
): Settings[] {
  if (!record?.value) return [];
  const parsed = parseJson(record.value);
  if (parsed === undefined) onMalformed();
  return [parsed].flat().filter(isRecord) as Settings[];
}

/** Null if the branch has no settings or they cannot be read. `onReadFailure` is called if the request fails. */
export async function readSettings<Settings>(
  type: string,
  branchKey: string | undefined,
  onMalformed: () => void,
  onReadFailure?: () => void,
): Promise<Settings | null> {
  const records = await integrationCalls.getRecords(branchKey, onReadFailure);
  return parseSettings<Settings>(findRecord(records, type), onMalformed)[0] ?? null;
}
