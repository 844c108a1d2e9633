import { Component, component, field, Label } from '#engine';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { energyLimit, passTime } from './clock';

/** Beside the energy's counter: tells when the next point comes, and brings it. */
@component('EnergyStamp')
export class EnergyStamp extends Component {
  @field(Label) label: Label | null = null;

  private untilTick = 0;

  override lateUpdate(dt: number): void {
    const { ischeckdone, energyMinoffset } = ModeBackpackHeroModel.instance;
    this.untilTick -= dt;
    if (!ischeckdone || this.untilTick > 0) return;
    this.untilTick = 1;
    const secondsAPoint = 60 * energyMinoffset;
    passTime(secondsAPoint, energyLimit());
    this.show(Manager.vo.userVo.energy_refreshCd || secondsAPoint);
  }

  private show(seconds: number): void {
    if (!this.label) return;
    const isFull = Manager.vo.knapsackVo.has(CurrencyConfigDefine.Energy) >= energyLimit();
    this.label.node.opacity = isFull ? 0 : 255;
    this.label.string = GameUtil.formatSeconds(seconds).str;
  }
}
