/** Describes how the player came to the game. It also contains the player's ID at the analytics service. */
interface Attribution {
  /** The ID of the advertisement's image. */
  mid3?: string;
  projectid?: string;
  promotionid?: string;
  requestid?: string;
  /** If this is 1, `MiniGameView` lists all mini-games. */
  ztpage?: string | number;
  ad_id?: string;
  video_id?: string;
  recommend?: string;
  userId?: string;
  version?: string;
}

/** How the player came to the game this time. Every analytics event contains this data. */
export const adAttribution: Attribution = {};
