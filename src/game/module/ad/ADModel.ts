import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import type { AdService } from '#game/manager/services';
import { AlertManager } from '#game/module/alert/AlertManager';

/** What served a request for a video: a video, or the currency that stood in for it. */
export enum VideoType {
  Video = 1,
  ADcoupons_in = 16,
  ADcoupons_out = 17,
}

export class ADModel extends MVC.BaseModel implements AdService {
  static readonly instance = new ADModel();

  /** Videos watched in the current run of each mode. */
  data: AdService['data'] = {};
  /** Videos that haven't told their end yet. */
  readonly playing = new Set<object>();
  /** Of the latest request. */
  videoType: VideoType | undefined;

  get isVideoIng(): boolean {
    return this.playing.size > 0;
  }

  makeUp(): void {
    Manager.vo.knapsackVo.addGoods(CurrencyConfigDefine.adcoupons_out);
    void AlertManager.showNormalTips('奖励已失效，补偿1张免广告券');
  }
}
