import { component, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { DropEntry } from '#game/config/columnTypes';
import { MVC } from '#game/framework/MVC';
import { State } from '#game/fsm/State';
import { UIManager } from '#game/manager/UIManager';
import type { Drop } from '#game/module/fight/entity/Goods';
import { Monster } from '#game/module/fight/entity/Monster';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { MonsterState } from '#game/module/fight/state/index';
import type { LifeLabel } from '#game/module/fight/ui/LifeLabel';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { GameUtil } from '#game/util/GameUtil';
import type { ChapterWorld } from './ChapterWorld';

/** Value of `round` in the table row of the wall's top brick. */
export const TOP_BRICK_ROUND = 1000;
/** Identifies the choice of the top brick's rewards. There is no card pool of this type. */
const TOP_BRICK_CARD_POOL_TYPE = 1000001;

/** A brick in a wall. It doesn't move, and it drops something when it breaks. */
@component('MCBrick')
export class MCBrick extends Monster {
  override removeTime = 1;
  LifeLabel: LifeLabel | null = null;

  override get game(): ChapterWorld {
    return super.game as ChapterWorld;
  }

  private get isTopBrick(): boolean {
    return this.lvCfg.round === TOP_BRICK_ROUND;
  }

  override init(): void {
    super.init();
    void this.createHpLabel();
  }

  private async createHpLabel(): Promise<void> {
    const label = await this.game.createLifeLabel(this);
    label.posType = 2;
    label.offset = new Vec2(0, -10);
    label.label.fontSize = 50;
    this.LifeLabel = label;
    this.updateHpLabel();
  }

  private updateHpLabel(): void {
    if (this.LifeLabel && this.curHp >= 0) this.LifeLabel.string = Math.ceil(this.curHp);
  }

  override registerState(): void {
    if (this._stateMachine) return;
    this.createStateMachine(
      [
        new MonsterState.IdleState(this, false),
        new MonsterState.DeadState(this, false),
        new MonsterState.BeHit(this, false),
      ],
      new MonsterState.GlobalState(this),
    );
  }

  override isOffScreen(): boolean {
    return false;
  }

  override toMove(): void {}
  override toAttack(): void {}

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    const result = super.behit(hurt);
    if (!result) return undefined;
    this.updateHpLabel();
    if (!this.isTopBrick && this.roleNode)
      Game.tween(this.roleNode).stopLast().shake({ defaultPos: Vec2.ZERO }).start();
    return result;
  }

  override toDead(): void {
    if (this.cutStateTag === State.Type.DEAD) return;
    this._stateMachine!.changeState(State.Type.DEAD);
    this.playAction('die');
  }

  override droppedItems(): void {
    const rows = this.lvCfg.dropExpRatio;
    if (!rows) return;
    if (this.isTopBrick) this.offerRewards(rows);
    else for (const drop of this.game.getDroppedItems(rows)) this.collectDrop(drop);
  }

  private collectDrop(drop: Drop): void {
    const { id, num, type, param } = drop;
    if (id !== Item.ranBuffDrop) {
      this.game.knapsackMgr.addGoods(id, num, type);
      return;
    }
    const pool = Number(param);
    const [card] = this.game.mode.fightBuffWidth(pool, { showNum: 1 }, Cfg.PoolList.get(pool)?.Pool);
    if (!card) return;
    const icon = ModeCfg.Buff.get(card.id)?.icon;
    void this.createGoods({ id: Item.buffDrop, num: 1, icon, param: card.id });
  }

  /** Offers two of the brick's rewards, of which the player can take one. */
  private offerRewards(rows: DropEntry[]): void {
    const getPool = () =>
      GameUtil.weightGetList(
        rows.map(([id, num, w, param]) => ({ id, num, w, param, isAd: 0 })),
        2,
      );
    const param = { type: TOP_BRICK_CARD_POOL_TYPE, showNum: 2, getPool };
    const args = MVC.openArgs().setParam(param).setDailyTime(0.3).setRetryUntilLoaded();
    UIManager.OpenInQueue('ui/common/Item_Reward2C1View', args);
  }

  /** Creates a pickup that pops out of the brick and flies to the hero. */
  async createGoods(drop: Drop): Promise<void> {
    const { node } = await this.game.createGoods(drop, this.position.clone());
    const { x, y } = this.game.mainRole!.position;
    Game.tween(node)
      .set({ scale: 0 })
      .to(0.05, { scale: 2 })
      .to(0.3, { scale: 1.5 })
      .delay(1)
      .to(0.3, { x, y: y + 150 })
      .start();
  }
}
