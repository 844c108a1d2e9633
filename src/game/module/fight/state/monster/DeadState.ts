/*
 * Death has two steps: entry deactivates the monster and counts the kill, and the kill message,
 * the drops and `isDead` follow when the fall is over.
 */
import { Notifier } from '#game/framework/notify/Notifier';
import { State } from '#game/fsm/State';
import { ListenID } from '#game/ListenID';
import type { Monster } from '#game/module/fight/entity/Monster';
import { slideBack } from '../slideBack';

const FALL_SECONDS = 0.2;
const DEATH_EFFECT_SECONDS = 2;

/** The monster falls and leaves its drops. */
export class DeadState extends State.BaseModel<Monster> {
  private fallSecondsLeft = 0;

  override get tag(): State.Type {
    return State.Type.DEAD;
  }

  override onEnter(owner: Monster): void {
    super.onEnter(owner);
    owner.node.emit(ListenID.Fight_Dead);
    this.fallSecondsLeft = FALL_SECONDS;
    owner.isActive = false;
    const game = owner.game!;
    game.killMonsterNum++;
    // The effect gets its own copy of the position, because the monster still slides during the
    // fall.
    const position = owner.position.clone();
    game.showEntityDieEffect(DEATH_EFFECT_SECONDS, { position, scale: owner.monCfg.Scale });
  }

  override onUpdate(owner: Monster, dt: number): void {
    super.onUpdate(owner, dt);
    // The fall time stays used up, so without this check each further update would report the kill
    // and drop items again.
    if (owner.isDead) return;
    this.fallSecondsLeft -= dt;
    slideBack(owner, dt);
    if (this.fallSecondsLeft > 0) return;
    Notifier.send(ListenID.Fight_Kill, owner.lvCfg, owner.monCfg.type, owner.position.clone());
    owner.droppedItems();
    owner.isDead = true;
  }
}
