import { component } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { BuffItem } from '../BuffItem';

/** Adds to attributes. One of them calls the dragons of a route. */
@component('Buff_Default')
export class Buff_Default extends BuffItem {
  override onLoad(): void {
    const call = this.specialMap.find(({ type }) => type === GameatrDefine.addDragon);
    const row = call && Cfg.dragonPath.get(call.data[0]);
    if (row) this.game!.callDragons(row);
  }
}

/** The skills read which sub-skills it brings them. */
@component('Buff_SubSkill')
export class Buff_SubSkill extends BuffItem {}

/** Works if one of its items lies in the pack at its start, or anything in the spare place. */
@component('Buff_AssociationProp')
export class Buff_AssociationProp extends BuffItem {
  override onLoad(): void {
    this.setLayer(this.game!.packHolds(this.otherValue) ? 1 : 0);
  }
}

/** Hears how the waves go. */
@component('Buff_OnRoundState')
export class Buff_OnRoundState extends BuffItem {
  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Fight_RoundState, this.onFight_RoundState, this);
  }

  onFight_RoundState(): void {}
}
