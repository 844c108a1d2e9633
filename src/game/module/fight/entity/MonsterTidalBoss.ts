import { component, Node, type Size, Sprite } from '#engine';
import { State } from '#game/fsm/State';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { MonsterTidal } from './MonsterTidal';

const BLAST = 'bones/skill/fx_sdq_explosion2';
/** Where it bursts, one after the other, in parts of its size from its feet, and how large: the last one is the end. */
const BURSTS = [
  [-0.3, 0.3, 1],
  [0.3, 0.55, 1.1],
  [-0.2, 0.8, 1.2],
  [0.25, 0.2, 1.1],
  [0, 0.5, 2.6],
] as const;
const BURST_STEP = 0.09;
/** The ground burns beneath it: nobody overlooks it in a crowd. */
const MENACE = { path: 'img/fx/rays_red', size: 330, flat: 0.42, spin: 60 };

/** A lane monster with a life bar as wide as its body. It bursts when it falls. */
@component('MonsterTidalBoss')
export class MonsterTidalBoss extends MonsterTidal {
  private readonly menace = new Node('menace');

  override onLoad(): void {
    super.onLoad();
    Manager.loader.preloadRes(BLAST);
    const ground = new Node('ground');
    ground.scaleY = MENACE.flat;
    ground.addChild(this.menace);
    this.node.insertChild(ground, 0);
    Manager.loader.loadSpriteToSprit(MENACE.path, this.menace.addComponent(Sprite), this.node);
    this.menace.setContentSize(MENACE.size, MENACE.size);
  }

  override init(): void {
    super.init();
    this.game?.createLifeBar(this, { scale: this.monCfg.Scale });
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    this.menace.angle += MENACE.spin * dt;
  }

  override toDead(hurt?: Hurt.Data): void {
    if (this.cutStateTag !== State.Type.DEAD) this.burst();
    super.toDead(hurt);
  }

  private burst(): void {
    const game = this.game!;
    const { x, y, width, height, scale } = this.node;
    BURSTS.forEach(([aside, up, size], i) => {
      const position = { x: x + aside * width * scale, y: y + up * height * scale };
      const nodeAttr = { parent: game._topEffectNode, position, scale: size };
      Game.timerOnce(() => void game.showEffectByPath(BLAST, { nodeAttr, delayRemove: 0.5 }), BURST_STEP * i);
    });
  }

  /** The bar floats above the whole body, not the collider. */
  override onNewSize(size: Size): void {
    super.onNewSize(size);
    this._haedPosition.y *= 1.1 / this.colliderScaleSet.h;
  }
}
