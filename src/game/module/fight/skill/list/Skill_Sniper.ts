import { component, type Node } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { BaseSkill } from '../BaseSkill';
import { angleTo, wayTo } from '../spread';
import type { Trigger } from '../TriggerData';

const LINE = 'entity/fight/Bullet/sniperLine';
/** The line shows the way of the shot, far beyond its target. */
const LINE_REACH = 4;
const LONG = 999;
const TOO_NEAR = 100;

/** Aims at somebody while it cools down, and then shoots him. */
@component('Skill_Sniper')
export class Skill_Sniper extends BaseSkill {
  override audioID: number | undefined = SoundDefine.skill_dcj;
  private target: OrganismBase | null = null;
  private line: Node | null = null;

  override load(): void {
    super.load();
    void Manager.loader.loadPrefab(LINE).then((line) => {
      if (!this.isLoaded) {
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
    if (!this.target?.isActive) {
      this.target = this.inReach()[0] ?? null;
      this.line?.setActive(this.target !== null);
    }
    this.aim();
  }

  /** Without a target the next tick looks for one, and the one after that shoots. */
  override checkTarget(): void {
    this.line?.setActive(false);
    const { target } = this;
    if (target?.isActive) this.excute([target]);
    else this.target = null;
  }

  /** All its shots go to the one target. */
  override excute([target]: readonly OrganismBase[]): void {
    super.excute([target]);
    const place = target.position.clone();
    this.inTurn(this.cutVo.barrageNum, () => void this.shootAt(place, { lifeTime: LONG }));
  }

  override excuteEnd(): void {
    super.excuteEnd();
    this.target = null;
  }

  override fire({ pos }: Trigger): void {
    for (const place of this.nearest({ pos, minRadius: TOO_NEAR })) {
      void this.shoot({ startPos: pos, targetPos: place, shootDir: wayTo(pos, place), lifeTime: LONG });
    }
  }

  private aim(): void {
    const { line, target } = this;
    if (!line || !target) return;
    const { launchPoint } = this;
    line.height = LINE_REACH * launchPoint.distance(target.position);
    line.angle = angleTo(launchPoint, target.position);
  }
}
