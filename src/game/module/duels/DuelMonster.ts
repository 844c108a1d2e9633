import { component, field, Node, tween } from '#engine';
import { Monster } from '#game/module/fight/entity/Monster';
import { ModeCfg } from '#game/module/fight/Game';
import type { DuelWorld } from './DuelWorld';
import { raiseGun } from './raiseGun';

/** Base class of the player's opponents in duels. They stand still, and fly off the screen when they are defeated. */
@component('DuelMonster')
export class DuelMonster extends Monster {
  /** Shows where the monster's bullet will fly. */
  @field(Node) line!: Node;
  override removeTime = 1.2;

  override get game(): DuelWorld | null {
    return super.game as DuelWorld | null;
  }

  override registerState(): void {}
  override toIdle(): void {}
  override toBeHit(): void {}

  get bulletID(): number | undefined {
    return ModeCfg.Skill.get(this.monCfg.skill?.[0] ?? 0)?.bulletId;
  }

  override init(): void {
    super.init();
    // Replace the skill that `super.init()` has added, because that skill would be cast automatically.
    const [skill] = this.monCfg.skill ?? [];
    if (skill) this.addSkill(skill, false);
    this.node.angle = 0;
    this.hideLine();
    this.setAnimation('idle', true);
  }

  protected override onSkeletonLoaded(): void {
    super.onSkeletonLoaded();
    this.setAnimation('idle', true);
    raiseGun(this);
  }

  hideLine(): void {
    this.line.active = false;
  }

  /** Shows the effects of the final hit. They stay at the position of the hit, even if the monster flies away. */
  protected showDeathEffects(): void {
    const { x, y } = this.node;
    const { game } = this;
    void game?.showEntityDieEffect(2, { x, y, scale: this.monCfg.Scale });
    void game?.showEffectByPath('bones/skill/fx_hit_punch', {
      nodeAttr: { parent: game._topEffectNode, position: this.bodyPosition.clone(), scale: 2 },
      delayRemove: 0.4,
    });
  }

  protected flyOffScreen(): void {
    this.showDeathEffects();
    tween(this.node).to(0.1, { angle: -30 }).start();
    tween(this.node).bezierBy(0.4, { x: 400, y: 300 }, { x: 400, y: 300 }, { x: 800, y: 0 }).start();
  }
}
