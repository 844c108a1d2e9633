import { component, type Node, type Point, Sprite, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { Drop } from '#game/module/fight/entity/Goods';
import { MonsterTidal } from '#game/module/fight/entity/MonsterTidal';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { describeBuff } from '#game/module/fight/ui/describeBuff';
import type { LifeLabel } from '#game/module/fight/ui/LifeLabel';
import { drawFromPool } from '#game/module/fight/util/drawFromPool';
import { giveDrop } from '#game/module/fight/util/drops';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { GameUtil } from '#game/util/GameUtil';
import type { ChainsWorld } from './ChainsWorld';

/** A powder keg on its way to the hero. Shot in time it gives what it shows above itself; else it blows up beneath him. */
@component('MCPpowderKeg')
export class MCPpowderKeg extends MonsterTidal {
  /** It has reached the hero's line. */
  isBombTheBase = false;
  LifeLabel: LifeLabel | null = null;
  /** Straight down. */
  readonly dtMoveX = 0;
  private labelLift = 0;

  override get game(): ChainsWorld {
    return super.game as ChainsWorld;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    this.node.changeListener(on, ListenID.Fight_SpawnHurt, this.createBoom, this);
    this.node.changeListener(on, ListenID.Fight_Dead, this.burst, this);
  }

  override init(): void {
    super.init();
    this.isBombTheBase = false;
    const { hp } = this.lvCfg;
    const [least, most] = Manager.vo.switchVo.barrelHp;
    this.property!.base.hp = GameUtil.random(hp * least, hp * most);
    this.updateProperty();
    this.setDroppedItem();
    void this.makeLabel();
  }

  private async makeLabel(): Promise<void> {
    const label = await this.game.createLifeLabel(this);
    label.offset = new Vec2(0, this.labelLift);
    this.LifeLabel = label;
    this.showHp();
  }

  /** The weakest kegs bear no number. */
  private showHp(): void {
    const hp = Math.max(Math.ceil(this.curHp), 0);
    if (this.LifeLabel) this.LifeLabel.string = this.lvCfg.hp === 1 ? '' : String(hp);
  }

  /** Shows what it holds. A random buff is drawn now. */
  setDroppedItem(): void {
    const frame = this.node.getORaddChildByName('DroppedImg');
    const drop = this.lvCfg.dropExpRatio?.[0];
    frame.active = !!drop;
    this.labelLift = 0;
    if (!drop) return;
    frame.setAttribute({ scale: 0.7, x: 0, y: 150 });
    frame.getChildByName('msg')?.destroy();
    const [id, , , param] = drop;
    const item = Cfg.CurrencyConfig.get(id);
    let [frameImage, icon] = ['', item?.icon ?? ''];
    if (id === Item.buffSelect) frameImage = `img/ModeChains/icon_tcs_bx0${param}`;
    else if (item?.type === GameSeting.GoodsType.RandomBuffDrop) this.labelLift = -100;
    if (id === Item.ranBuffDrop) {
      const row = ModeCfg.Buff.get(drawFromPool(param) ?? 0);
      if (row) {
        this.lvCfg.dropExpRatio![0] = [Item.buffDrop, 1, drop[2], row.id];
        frameImage = GameSeting.getRarity(row.rarity).blockImg;
        icon = row.icon ?? '';
        describeBuff(frame, row.desc, { y: -70, fontSize: 32 });
      }
    }
    this.show(frame, frameImage);
    this.show(frame.getORaddChildByName('icon'), icon);
  }

  private show(node: Node, image: string): void {
    void Manager.loader.loadSpriteToSprit(image, node.getORaddComponent(Sprite), this.node);
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    const landed = super.behit(hurt);
    if (landed) this.showHp();
    return landed;
  }

  /** Its bits fly on when it has gone itself. */
  burst(): void {
    const { node, game, monCfg } = this;
    node.opacity = 0;
    void game.showEffectByPath(monCfg.spine!, {
      nodeAttr: { parent: game._topEffectNode, x: node.x, y: node.y, scale: monCfg.Scale },
      spAttr: { defaultAnimation: 'die' },
      delayRemove: 0.6,
    });
  }

  /** Its own hit has landed: it stands beneath the hero. */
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
    for (const drop of this.game.getDroppedItems(rows)) giveDrop(drop, (thrown) => this.createGoods(thrown));
  }

  /** Pops out, and bounces on the hero's height. */
  async createGoods(drop: Drop): Promise<void> {
    const place: Point = this.position.clone();
    const goods = await this.game.createGoods(drop, place);
    const { node } = goods;
    const y = this.game.mainRole!.bodyPosition.y;
    Game.tween(node)
      .set({ scale: 0 })
      .to(0.05, { scale: 1.5 })
      .parallel(
        Game.tween(node).to(0.3, { scale: 1 }),
        Game.tween(node).to(0.6, { x: goods.findGround(y) }, { easing: 'sineOut' }),
        Game.tween(node).by(0.2, { y: 80 }, { easing: 'sineOut' }).to(2, { y }, { easing: 'bounceOut' }),
      )
      .start();
  }

  override unuse(): void {
    this.LifeLabel?.remove();
    super.unuse();
  }
}
