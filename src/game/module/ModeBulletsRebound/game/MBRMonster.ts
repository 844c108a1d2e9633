import { component, Tween } from '#engine';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { ListenID } from '#game/ListenID';
import { DuelMonster } from '#game/module/duels/DuelMonster';
import { Game } from '#game/module/fight/Game';
import { offerCards } from '#game/module/fight/util/drops';
import { endFight } from '#game/module/fight/util/endFight';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { GameUtil } from '#game/util/GameUtil';
import { KnifeController } from './KnifeController';
import type { ReboundWorld } from './ReboundWorld';
import { poolType } from './RecordData';

/** Degrees by which he misses at worst. */
const SPREAD = 30;
const AIM_SECONDS = 0.3;
/** He holds his aim so long: time to see it coming. */
const HOLD_SECONDS = 1;
const FIRE_DELAY = 0.15;
const SMOOTH = { easing: 'sineInOut' } as const;

/** The opponent, who gets better with every shot; or a box with cards, which has no skill. */
@component('MBRMonster')
export class MBRMonster extends DuelMonster {
  override colliderScaleSet = { w: 0.7, h: 0.7 };
  fireAngle = 0;
  firePower = 0;
  aimIng = false;
  knifeController!: KnifeController;

  get isBox(): boolean {
    return !this.monCfg.skill;
  }

  override init(): void {
    super.init();
    this.aimIng = false;
    this.knifeController = new KnifeController(this);
  }

  /** Looks for the way, finds it more or less, and shoots. */
  aiFire(): void {
    const { hitRate = [], hitPowAng = [] } = (this.game as ReboundWorld).miniGameCfg;
    const [[power, angle]] = hitPowAng;
    const rate = hitRate[this.knifeController.fireNum] || hitRate.lastVal || 1;
    const spread = SPREAD * (1 - rate);
    this.fireAngle = angle;
    this.aimIng = true;
    const search = Game.tween<MBRMonster>(this);
    for (let turns = GameUtil.random(2, 6); turns > 0; turns--) {
      const aside = GameUtil.random(30, 70) * (turns % 2 ? 1 : -1);
      search.to(GameUtil.random(30, 50) / 100, { fireAngle: angle + aside }, SMOOTH);
    }
    search
      .to(AIM_SECONDS, { fireAngle: angle + GameUtil.random(-spread, spread), firePower: power }, SMOOTH)
      .delay(HOLD_SECONDS)
      .call(() => {
        this.aimIng = false;
        this.knifeController.fire(FIRE_DELAY);
      })
      .start();
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.aimIng) this.knifeController.aimData = { angle: this.fireAngle, power: this.firePower };
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (!this.isDead) this.mySkeleton?.playQueue(['hit', 'idle']);
    return super.behit(hurt);
  }

  /** Nobody is hit again while he flies off. */
  override toDead(hurt?: Hurt.Data): void {
    if (this.isDead) return;
    this.isDead = true;
    this.node.emit(ListenID.Fight_Dead, hurt);
    this.droppedItems();
    this.flyOff();
    if (!this.isBox) endFight(true);
  }

  override droppedItems(): void {
    const { dropExpRatio } = this.lvCfg;
    const [drop] = dropExpRatio ? this.game!.getDroppedItems(dropExpRatio) : [];
    if (drop?.id !== CurrencyConfigDefine.buffSelect) return;
    offerCards({ type: drop.num === poolType.HighBuff ? poolType.HighBuff : poolType.NormalBuff });
  }

  override unuse(): void {
    Tween.stopAllByTarget(this);
    super.unuse();
  }
}
