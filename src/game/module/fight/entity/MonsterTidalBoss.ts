import { component, Node, type Size, Sprite } from '#engine';
import { State } from '#game/fsm/State';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { FINAL_EXPLOSION_EFFECT_PATHS } from '#game/module/fight/world/finalExplosion';
import { MonsterTidal } from './MonsterTidal';
import type { OrganismBase } from './OrganismBase';

/**
 * Positions of the explosions when the boss dies, in the order in which they appear. They are relative to the boss's
 * size, and (0, 0) is at its feet.
 */
const EXPLOSION_POSITIONS_ON_BODY = [
  [-0.3, 0.3],
  [0.3, 0.55],
  [-0.2, 0.8],
  [0.25, 0.2],
  [0, 0.5],
] as const;
/** Effect that is shown flat on the ground below an entity that the boss hits. */
const GROUND_HIT_EFFECT = { path: 'bones/skill/fx_stomp', scaleY: 0.5 };
/** Red rays on the ground below the boss, so that players notice the boss among many monsters. */
const GROUND_LIGHT_SETTINGS = { path: 'img/fx/rays_red', size: 330, scaleY: 0.42, degreesPerSecond: 60 };

/** A boss that moves down the screen. Its life bar is as wide as its body, and it explodes when it dies. */
@component('MonsterTidalBoss')
export class MonsterTidalBoss extends MonsterTidal {
  private readonly groundLightNode = new Node('menace');

  override onLoad(): void {
    super.onLoad();
    for (const path of [GROUND_HIT_EFFECT.path, ...FINAL_EXPLOSION_EFFECT_PATHS])
      Manager.loader.preloadRes(path);
    const ground = new Node('ground');
    ground.scaleY = GROUND_LIGHT_SETTINGS.scaleY;
    ground.addChild(this.groundLightNode);
    this.node.insertChild(ground, 0);
    Manager.loader.loadSpriteToSprit(
      GROUND_LIGHT_SETTINGS.path,
      this.groundLightNode.addComponent(Sprite),
      this.node,
    );
    this.groundLightNode.setContentSize(GROUND_LIGHT_SETTINGS.size, GROUND_LIGHT_SETTINGS.size);
  }

  override init(): void {
    super.init();
    this.game?.createLifeBar(this, { scale: this.monCfg.Scale });
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    this.groundLightNode.angle += GROUND_LIGHT_SETTINGS.degreesPerSecond * dt;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    this.node.changeListener(on, ListenID.Fight_SpawnHurt, this.onSpawnHurt, this);
  }

  private onSpawnHurt(_hurt: Hurt.Data, { bodyPosition: position }: OrganismBase): void {
    const game = this.game!;
    const nodeAttr = { parent: game._botEffectNode, position, scaleY: GROUND_HIT_EFFECT.scaleY };
    void game.showEffectByPath(GROUND_HIT_EFFECT.path, { nodeAttr, delayRemove: 0.4 });
  }

  override toDead(hurt?: Hurt.Data): void {
    if (this.cutStateTag !== State.Type.DEAD) this.explode();
    super.toDead(hurt);
  }

  private explode(): void {
    const { x, y, width, height, scale } = this.node;
    this.game!.explodeLargeEnemy(
      EXPLOSION_POSITIONS_ON_BODY.map(([aside, up]) => ({
        x: x + aside * width * scale,
        y: y + up * height * scale,
      })),
    );
  }

  /** Places the life bar above the whole body instead of above the collider. */
  override onNewSize(size: Size): void {
    super.onNewSize(size);
    this._haedPosition.y *= 1.1 / this.colliderScaleSet.h;
  }
}
