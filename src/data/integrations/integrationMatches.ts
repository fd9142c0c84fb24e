import { toList } from '@/core/http/toList';
import { type CallOptions, forGivenBranch, QUIET, restCalls, uri } from '../restCalls';

/** Links one platform product to one menu portion. */
export interface IntegrationMatch {
  /** Absent until the match is saved. */
  id?: string;
  name: string;
  /** The id of the menu portion. */
  objectId: string;
  integratorItemType: string;
  objectType: string;
  integrationCompany: string;
  /** The platform's id of the product. */
  integratorId: string;
  object: null;
  objectSetting: null;
  /** Platform data kept with the link, as JSON text. */
  entitySyncInfo: string | null;
  transactionId: null;
}

/** In a request, the kinds and the company may be numbers, and the unused members empty texts. */
export type SentMatch = { [Member in keyof IntegrationMatch]?: IntegrationMatch[Member] | string | number };

/** One platform's matching in progress: the saved matches and the bodies of the next save and delete. */
export interface IntegrationMatchesState {
  getAll: IntegrationMatch[];
  set: { integrationMatches: IntegrationMatch[] };
  remove: { integrationCompany: string; matchIds: string[]; deleteAllMatches: boolean };
}

export const getResetIntegrationMatch = (): IntegrationMatch => ({
  name: '',
  objectId: '',
  integratorItemType: '',
  objectType: '',
  integrationCompany: '',
  integratorId: '',
  object: null,
  objectSetting: null,
  entitySyncInfo: null,
  transactionId: null,
});

export const getDefaultIntegrationMatches = (): IntegrationMatchesState => ({
  getAll: [],
  set: { integrationMatches: [getResetIntegrationMatch()] },
  remove: { integrationCompany: '', matchIds: [], deleteAllMatches: false },
});

export const initialIntegrationMatchesState = getDefaultIntegrationMatches();

const { call, done } = restCalls('integrations', 'Yemeksepeti', QUIET);

export const getAllIntegrationMatches = async (companyType: string, branchKey?: string) =>
  (await readIntegrationMatches(companyType, branchKey)) ?? [];

/** Null if the read fails. */
export async function readIntegrationMatches(
  companyType: string,
  branchKey?: string,
): Promise<IntegrationMatch[] | null> {
  const result = await call(
    'get',
    uri`integrations/all-integration-matches/${companyType}`,
    undefined,
    options(branchKey, 'getAllIntegrationMatches: Eslestirmeler alinamadi'),
  );
  return result.success ? toList(result.data) : null;
}

/** The company is not sent: each match names its own. */
export const setIntegrationMatches = (
  integrationMatches: IntegrationMatch[],
  _companyType: string,
  branchKey?: string,
): Promise<boolean> =>
  done(
    'post',
    'integrations/set-integration-matches',
    { integrationMatches },
    options(branchKey, 'setIntegrationMatches: Eslestirmeler kaydedilemedi'),
  );

export const deleteIntegrationMatches = (
  matchIds: string[],
  integrationCompany: string,
  deleteAllMatches = false,
  branchKey?: string,
): Promise<boolean> =>
  done(
    'delete',
    'integrations/delete-integration-matches',
    { integrationCompany, matchIds, deleteAllMatches },
    options(branchKey, 'deleteIntegrationMatches: Eslestirmeler silinemedi'),
  );

const options = (branchKey: string | undefined, failureText: string): CallOptions => ({
  ...forGivenBranch(branchKey || undefined),
  failureText,
});
