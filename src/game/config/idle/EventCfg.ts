import { TConfig } from '../TConfig';

/** Analytics events. */
export enum EventDefine {
  loading_start = 1,
  loading_end,
  game_start,
  game_victory1,
  game_victory2,
  game_victory3,
  game_victory4,
  game_victory5,
  game_die1,
  game_die2,
  game_die3,
  game_die4,
  game_die5,
  ad_banner_trigger,
  ad_video_trigger,
  ad_card_trigger,
  video_evolution,
  video_box,
  video_doubleincome,
  video_accelerate,
  resurrection,
}

export class EventCfgReader extends TConfig {
  constructor() {
    super('Event');
  }
}
