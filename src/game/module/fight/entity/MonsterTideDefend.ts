import { component, field } from '#engine';
import { MonsterTidal } from './MonsterTidal';

/** Ends the fight when it reaches the hero's line; a barrel carries a reward instead. */
@component('MonsterTideDefend')
export class MonsterTideDefend extends MonsterTidal {
  /** Heard when a shot hits it; 0 = none. */
  @field(Number) SoundId = 0;
  /** Seen when a shot hits it. */
  @field(String) bombImgStr = '';

  get bBarrel(): boolean {
    return Boolean(this.lvCfg.dropExpRatio);
  }

  reachPos(): void {}
  upMonHp(): void {}
}
