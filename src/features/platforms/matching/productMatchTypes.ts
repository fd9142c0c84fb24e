/** The menu side of a row in a matching list. The texts are empty while no portion is linked. */
export interface LinkedRow {
  /** `cloudId` and `remoteCode` both hold the portion's id. */
  cloudId: string;
  remoteCode: string;
  cloudName: string;
  isMatched: boolean;
  /** The id of the stored match. */
  id?: string;
}

export interface GetirProductMatch extends LinkedRow {
  getirId: string;
  getirName: string;
  price: number;
}

export interface TrendyolProductMatch extends LinkedRow {
  trendyolId: string | number;
  trendyolName: string;
  price: number;
}

export interface MigrosProductMatch extends LinkedRow {
  /** Becomes the match's `integratorId`. */
  migrosJunctionId: string;
  migrosProductName: string;
  migrosProductId?: number;
}

/** One row of the platform's menu sheet. */
export interface YemeksepetiProductMatch {
  integratorId: string;
  yemeksepetiName: string;
  price: number;
  imageUrl: string;
  /** The id of the linked portion. */
  remoteCode: string;
  name: string;
  cloudName: string;
  /** The id of the stored match; empty when there is none. */
  id: string;
}

/** A spreadsheet row, by column header. */
export type SheetRow = Record<string, unknown>;
