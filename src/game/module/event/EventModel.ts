import { MVC } from '#game/framework/MVC';

/** How the player came to the game, and who he is to the analytics service. */
interface Attribution {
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

export class EventModel extends MVC.BaseModel {
  static readonly instance = new EventModel();

  readonly userVo: Attribution = {};
}
