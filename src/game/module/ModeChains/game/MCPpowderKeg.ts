import { component, type Node, type Point, Sprite, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { Drop } from '#game/module/fight/entity/Goods';
import { MonsterTidal } from '#game/module/fight/entity/MonsterTidal';
import { Game, ModeCfg } from '#game/module/fight/Game';
import type { LifeLabel } from '#game/module/fight/ui/LifeLabel';
import { showBuffDescription } from '#game/module/fight/ui/showBuffDescription';
import { grantDroppedReward } from '#game/module/fight/util/drops';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { pickRandomIdFromPool } from '#game/module/fight/util/pickRandomIdFromPool';
import { createSidewaysDrift } from '#game/module/fight/world/effects';
import { GameUtil } from '#game/util/GameUtil';
import type { ChapterWorld } from './ChapterWorld';

/**
 * A powder keg that moves towards the hero. If the hero shoots it in time, it drops what is displayed above it.
 * Otherwise, it explodes when it hits him.
 */
@component('MCPpowderKeg')
export class MCPpowderKeg extends MonsterTidal {
  /** Whether the keg has hit the hero. */
  isBombTheBase = false;
  LifeLabel: LifeLabel | null = null;
  private hpLabelOffsetY = 0;

  override get game(): ChapterWorld {
    return super.game as ChapterWorld;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    this.node.changeListener(on, ListenID.Fight_SpawnHurt, this.createBoom, this);
    this.node.changeListener(on, ListenID.Fight_Dead, this.showExplosion, this);
  }

  override init(): void {
    super.init();
    this.disableSidewaysDrift();
    this.isBombTheBase = false;
    const { hp } = this.lvCfg;
    const [min, max] = Manager.vo.switchVo.barrelHp;
    this.property!.base.hp = GameUtil.random(hp * min, hp * max);
    this.updateProperty();
    this.setDroppedItem();
    void this.createHpLabel();
  }

  private async createHpLabel(): Promise<void> {
    const label = await this.game.createLifeLabel(this);
    label.offset = new Vec2(0, this.hpLabelOffsetY);
    this.LifeLabel = label;
    this.updateHpLabel();
  }

  /** Displays the hit points, except on kegs that only have one. */
  private updateHpLabel(): void {
    const hp = Math.max(Math.ceil(this.curHp), 0);
    if (this.LifeLabel) this.LifeLabel.string = this.lvCfg.hp === 1 ? '' : String(hp);
  }

  /** Displays what the keg contains. If it contains a random buff, the buff is picked here. */
  setDroppedItem(): void {
    const frame = this.node.getORaddChildByName('DroppedImg');
    const drop = this.lvCfg.dropExpRatio?.[0];
    frame.active = !!drop;
    this.hpLabelOffsetY = 0;
    if (!drop) return;
    frame.setAttribute({ scale: 0.7, x: 0, y: 150 });
    frame.getChildByName('msg')?.destroy();
    const [id, , , param] = drop;
    const item = Cfg.CurrencyConfig.get(id);
    let [frameImage, icon] = ['', item?.icon ?? ''];
    if (id === Item.buffSelect) frameImage = `img/ModeChains/icon_tcs_bx0${param}`;
    else if (item?.type === GameSeting.GoodsType.RandomBuffDrop) this.hpLabelOffsetY = -100;
    if (id === Item.ranBuffDrop) {
      const row = ModeCfg.Buff.get(pickRandomIdFromPool(param) ?? 0);
      if (row) {
        this.lvCfg.dropExpRatio![0] = [Item.buffDrop, 1, drop[2], row.id];
        frameImage = GameSeting.getRarity(row.rarity).blockImg;
        icon = row.icon ?? '';
        showBuffDescription(frame, row.desc, { y: -70, fontSize: 32 });
      }
    }
    this.setImage(frame, frameImage);
    this.setImage(frame.getORaddChildByName('icon'), icon);
  }

  private setImage(node: Node, image: string): void {
    void Manager.loader.loadSpriteToSprit(image, node.getORaddComponent(Sprite), this.node);
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    const result = super.behit(hurt);
    if (result) this.updateHpLabel();
    return result;
  }

  /** Hides the keg and plays its explosion as a separate effect, which continues after the keg has been removed. */
  showExplosion(): void {
    const { node, game, monCfg } = this;
    node.opacity = 0;
    void game.showEffectByPath(monCfg.spine!, {
      nodeAttr: { parent: game._topEffectNode, x: node.x, y: node.y, scale: monCfg.Scale },
      spAttr: { defaultAnimation: 'die' },
      delayRemove: 0.6,
    });
  }

  /** Called when the keg has hit the hero. */
  createBoom(): void {
    if (this.isBombTheBase) return;
    this.isBombTheBase = true;
    this.game.resetRoleY();
    this.curHp = 0;
    this.toDead();
  }

  override droppedItems(): void {
    const rows = this.lvCfg.dropExpRatio;
    if (this.isBombTheBase || !rows) return;
    for (const drop of this.game.getDroppedItems(rows))
      grantDroppedReward(drop, (thrown) => this.createGoods(thrown));
  }

  /** Creates a pickup that pops out of the keg and bounces at the hero's height. */
  async createGoods(drop: Drop): Promise<void> {
    const position: Point = this.position.clone();
    const { node } = await this.game.createGoods(drop, position);
    const y = this.game.mainRole!.bodyPosition.y;
    Game.tween(node)
      .set({ scale: 0 })
      .to(0.05, { scale: 1.5 })
      .parallel(
        Game.tween(node).to(0.3, { scale: 1 }),
        createSidewaysDrift(node),
        Game.tween(node).by(0.2, { y: 80 }, { easing: 'sineOut' }).to(2, { y }, { easing: 'bounceOut' }),
      )
      .start();
  }

  override unuse(): void {
    this.LifeLabel?.remove();
    super.unuse();
  }
}
