import { component, type Node } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { BaseSkill } from '../BaseSkill';
import { getDirection, getRotationTowards } from '../directions';
import type { PositionedTrigger } from '../TriggerData';

const AIMING_LINE_PREFAB_PATH = 'entity/fight/Bullet/sniperLine';
/** Length of the aiming line as a multiple of the distance to the target. */
const AIMING_LINE_TO_TARGET_DISTANCE_RATIO = 4;
const BULLET_LIFETIME_SECONDS = 999;
const MIN_TARGET_DISTANCE = 100;

/** Aims at an enemy during the cooldown, then shoots at this enemy. */
@component('Skill_Sniper')
export class Skill_Sniper extends BaseSkill {
  override audioID: number | undefined = SoundDefine.skill_dcj;
  private target: OrganismBase | null = null;
  private targetID = 0;
  private line: Node | null = null;

  override load(): void {
    super.load();
    const isWanted = () => this.isInUse;
    void Manager.loader.loadPrefab(AIMING_LINE_PREFAB_PATH, isWanted).then((line) => {
      if (!isWanted()) {
        line.destroy();
        return;
      }
      const { target, mgr } = this;
      line.setAttribute({ active: !!target, parent: this.getOwner().node, position: mgr.launchPoint });
      this.cutEffect.push(line);
      this.line = line;
    });
  }

  override unload(): void {
    super.unload();
    this.line = this.target = null;
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.isReady && this.target) return;
    if (!this.isTargetAlive) {
      this.target = this.findEnemiesInRange()[0] ?? null;
      this.targetID = this.target?.ID ?? 0;
      this.line?.setActive(this.target !== null);
    }
    this.updateAimingLine();
  }

  /** Whether the target is still alive. The pool may already be reusing it as an enemy that isn't on the field yet. */
  private get isTargetAlive(): boolean {
    return !!this.target?.isActive && this.target.ID === this.targetID;
  }

  /** Shoots at the current target. Without a target, the next tick looks for one, and the tick after that shoots. */
  override checkTarget(): void {
    this.line?.setActive(false);
    if (this.isTargetAlive) this.excute([this.target!]);
    else this.target = null;
  }

  /** Shoots all bullets at the same target. */
  override excute([target]: readonly OrganismBase[]): void {
    super.excute([target]);
    const position = target.position.clone();
    this.scheduleBullets(
      this.cutVo.barrageNum,
      () => void this.shootBulletAt(position, { lifeTime: BULLET_LIFETIME_SECONDS }),
    );
  }

  override excuteEnd(): void {
    super.excuteEnd();
    this.target = null;
  }

  override fire({ pos }: PositionedTrigger): void {
    for (const position of this.findNearestEnemyPositions({ pos, minRadius: MIN_TARGET_DISTANCE })) {
      void this.shootBullet({
        startPos: pos,
        targetPos: position,
        shootDir: getDirection(pos, position),
        lifeTime: BULLET_LIFETIME_SECONDS,
      });
    }
  }

  private updateAimingLine(): void {
    const { line, target } = this;
    if (!line || !target) return;
    const { launchPoint } = this;
    line.height = AIMING_LINE_TO_TARGET_DISTANCE_RATIO * launchPoint.distance(target.position);
    line.angle = getRotationTowards(launchPoint, target.position);
  }
}
