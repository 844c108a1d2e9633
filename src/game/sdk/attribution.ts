/** How the player came to the game, and who he is to the analytics service. */
export interface Attribution {
  /** The advertisement's picture. */
  mid3?: string;
  projectid?: string;
  promotionid?: string;
  requestid?: string;
  /** 1: the hub shows all of its entries. */
  ztpage?: string | number;
  ad_id?: string;
  video_id?: string;
  recommend?: string;
  userId?: string;
  version?: string;
}

/** The launch's record, which travels with every event of the analytics service. */
export const attribution: Attribution = {};
