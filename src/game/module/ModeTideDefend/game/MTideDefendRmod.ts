import { component } from '#engine';
import { RoleId } from '#game/config/ids';
import { ListenID } from '#game/ListenID';
import { DragonBody } from '#game/module/fight/entity/DragonBody';
import { LaneHero } from '#game/module/miniGames/LaneHero';
import type { FCollider } from '#game/util/collider-system/FCollider';

const MUZZLE_SPARK_OFFSET_Y = 15;

/** The turret, which shoots upwards automatically while the player moves it sideways. */
@component('MTideDefendRmod')
export class MTideDefendRmod extends LaneHero {
  protected override readonly defaultRoleId = RoleId.Turret;

  override changeListener(on: boolean): void {
    super.changeListener(on);
    this.node.changeListener(on, ListenID.M34_GetBuff, this.onGetBuff, this);
  }

  /** Shows a spark at the muzzle. */
  override onSkill(): void {
    const { x, y } = this.haedPosition;
    void this.game?.showEffectByPath('bones/fx_spark', {
      nodeAttr: { x, y: y + MUZZLE_SPARK_OFFSET_Y },
      spAttr: { defaultAnimation: 'fx', isPlayerOnLoad: true },
      delayRemove: 0.3,
    });
  }

  /** Called when a gate has changed the turret. Shows an effect on the turret. */
  private onGetBuff(): void {
    void this.game?.showEffectByPath('bones/skill/fx_buff_ad', {
      nodeAttr: { parent: this.node },
      spAttr: { defaultAnimation: 'animation', isPlayerOnLoad: true },
      delayRemove: 1,
    });
  }

  onCollisionEnter({ comp }: FCollider): void {
    if (comp instanceof DragonBody && comp.curIndex > 0 && comp.owerChains)
      this.behit(comp.owerChains.getHurt());
  }
}
