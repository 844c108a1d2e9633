/*
 * Serves as both the opponent and the boxes of a duel, with `isBox` deciding whether a death also
 * wins the fight. The two aim methods vary the angle of the level's configured hit and keep its
 * power. A death is announced first, then may offer cards, and sends the body flying before a win
 * is declared.
 */
import { component } from '#engine';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { ListenID } from '#game/ListenID';
import { type Aim, AimingMonster } from '#game/module/duels/AimingMonster';
import { offerCards } from '#game/module/fight/util/drops';
import { endFight } from '#game/module/fight/util/endFight';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { GameUtil } from '#game/util/GameUtil';
import { KnifeController } from './KnifeController';
import { poolType } from './RecordData';

/** The opponent, or a box with cards. Only the opponent has a skill. */
@component('MBRMonster')
export class MBRMonster extends AimingMonster {
  knifeController!: KnifeController;

  get isBox(): boolean {
    return !this.monCfg.skill;
  }

  override init(): void {
    super.init();
    this.knifeController = new KnifeController(this);
  }

  /** Power and angle of a shot that is sure to hit. */
  private get accurateAim(): [power: number, angle: number] {
    return this.game!.miniGameCfg.hitPowAng![0];
  }

  /**
   * Odd trials add the offset to the accurate angle, even ones subtract it. With an accurate angle
   * of 100, trial 1 gives 130 to 170 and trial 2 gives 30 to 70.
   */
  protected override pickRandomAim(trial: number): Aim {
    const [firePower, angle] = this.accurateAim;
    return { fireAngle: angle + GameUtil.random(30, 70) * (trial % 2 ? 1 : -1), firePower };
  }

  protected override pickInaccurateAim(maxError: number): Aim {
    const [firePower, angle] = this.accurateAim;
    return { fireAngle: angle + GameUtil.random(-maxError, maxError), firePower };
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (!this.isDead) this.mySkeleton?.playQueue(['hit', 'idle']);
    return super.behit(hurt);
  }

  /** Ignores further hits while the monster flies off the screen. */
  override toDead(hurt?: Hurt.Data): void {
    if (this.isDead) return;
    // Set before the event goes out, so that a listener which calls `toDead` again can't start a
    // second death.
    this.isDead = true;
    this.node.emit(ListenID.Fight_Dead, hurt);
    this.droppedItems();
    this.flyOffScreen();
    if (!this.isBox) endFight(true);
  }

  override droppedItems(): void {
    const { dropExpRatio } = this.lvCfg;
    // Without a ratio the list is empty and `drop` is undefined, so the check below returns. Only
    // the first item counts.
    const [drop] = dropExpRatio ? this.game!.getDroppedItems(dropExpRatio) : [];
    if (drop?.id !== CurrencyConfigDefine.buffSelect) return;
    offerCards({ type: drop.num === poolType.HighBuff ? poolType.HighBuff : poolType.NormalBuff });
  }
}
