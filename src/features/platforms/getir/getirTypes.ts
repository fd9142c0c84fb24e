export interface GetirAuthResponse {
  token: string;
  /** Empty when Getir sent none. */
  restaurantId: string;
}

export interface GetirRestaurantInfo {
  id: string;
  name: string;
  /** 100 open, 200 closed. */
  status: number;
  averagePreparationTime: number;
  isCourierAvailable: boolean;
  isStatusChangedByUser: boolean;
  closedSource: number;
  /** The restaurant's secret key. */
  restaurantApiKey: string;
}
