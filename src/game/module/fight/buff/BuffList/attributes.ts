import { component } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { BuffItem } from '../BuffItem';

/** The default buff. It changes attributes, or adds dragons to the fight if it has the attribute `addDragon`. */
@component('Buff_Default')
export class Buff_Default extends BuffItem {
  override onLoad(): void {
    const dragonValue = this.specialMap.find(({ type }) => type === GameatrDefine.addDragon);
    const row = dragonValue && Cfg.dragonPath.get(dragonValue.data[0]);
    if (row) this.game!.addDragons(row);
  }
}

/** A buff that gives skills additional sub-skills. The skills read them from the buff, so this class needs no code. */
@component('Buff_SubSkill')
export class Buff_SubSkill extends BuffItem {}

/**
 * A buff that is only active if the backpack contained one of certain items when the buff started. Any item in the
 * storage slot also activates it.
 */
@component('Buff_AssociationProp')
export class Buff_AssociationProp extends BuffItem {
  override onLoad(): void {
    this.setLayer(this.game!.backpackContainsAnyOf(this.otherValue) ? 1 : 0);
  }
}

/**
 * A buff that is notified when the status of the run changes, for example when a wave begins. Subclasses define what
 * happens then.
 */
@component('Buff_OnRoundState')
export class Buff_OnRoundState extends BuffItem {
  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Fight_RoundState, this.onFight_RoundState, this);
  }

  onFight_RoundState(): void {}
}
