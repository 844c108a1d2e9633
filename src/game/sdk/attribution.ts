/** How the player came to the game, and the player's id at the analytics service. */
export interface Attribution {
  /** The id of the advertisement's image. */
  mid3?: string;
  projectid?: string;
  promotionid?: string;
  requestid?: string;
  /** If 1, `MiniGameView` lists all of its games. */
  ztpage?: string | number;
  ad_id?: string;
  video_id?: string;
  recommend?: string;
  userId?: string;
  version?: string;
}

/** The attribution of the current launch, which is added to every analytics event. */
export const attribution: Attribution = {};
