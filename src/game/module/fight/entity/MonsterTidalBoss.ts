import { component, Node, type Size, Sprite } from '#engine';
import { State } from '#game/fsm/State';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { LAST_BLOW } from '#game/module/fight/world/lastBlow';
import { MonsterTidal } from './MonsterTidal';
import type { OrganismBase } from './OrganismBase';

/** Where it bursts in the end, one after the other, in parts of its size from its feet. */
const BURSTS = [
  [-0.3, 0.3],
  [0.3, 0.55],
  [-0.2, 0.8],
  [0.25, 0.2],
  [0, 0.5],
] as const;
/** Beneath whom it strikes, flat on the ground. */
const BLOW = { path: 'bones/skill/fx_stomp', flat: 0.5 };
/** The ground burns beneath it: nobody overlooks it in a crowd. */
const MENACE = { path: 'img/fx/rays_red', size: 330, flat: 0.42, spin: 60 };

/** A lane monster with a life bar as wide as its body. It bursts when it falls. */
@component('MonsterTidalBoss')
export class MonsterTidalBoss extends MonsterTidal {
  private readonly menace = new Node('menace');

  override onLoad(): void {
    super.onLoad();
    for (const path of [BLOW.path, ...LAST_BLOW]) Manager.loader.preloadRes(path);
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

  override changeListener(on: boolean): void {
    super.changeListener(on);
    this.node.changeListener(on, ListenID.Fight_SpawnHurt, this.onSpawnHurt, this);
  }

  private onSpawnHurt(_hurt: Hurt.Data, { bodyPosition: position }: OrganismBase): void {
    const game = this.game!;
    const nodeAttr = { parent: game._botEffectNode, position, scaleY: BLOW.flat };
    void game.showEffectByPath(BLOW.path, { nodeAttr, delayRemove: 0.4 });
  }

  override toDead(hurt?: Hurt.Data): void {
    if (this.cutStateTag !== State.Type.DEAD) this.burst();
    super.toDead(hurt);
  }

  private burst(): void {
    const { x, y, width, height, scale } = this.node;
    this.game!.burstApart(
      BURSTS.map(([aside, up]) => ({ x: x + aside * width * scale, y: y + up * height * scale })),
    );
  }

  /** The bar floats above the whole body, not the collider. */
  override onNewSize(size: Size): void {
    super.onNewSize(size);
    this._haedPosition.y *= 1.1 / this.colliderScaleSet.h;
  }
}
