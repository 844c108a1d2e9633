import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import type { AdService } from '#game/manager/services';
import { AlertManager } from '#game/module/alert/AlertManager';

/** How a request for a rewarded ad was fulfilled: with an ad or with a coupon. */
export enum VideoType {
  Video = 1,
  ADcoupons_in = 16,
  ADcoupons_out = 17,
}

export class ADModel extends MVC.BaseModel implements AdService {
  static readonly instance = new ADModel();

  /** Number of rewarded ads that the player has watched in the current fight, by game mode. */
  data: AdService['data'] = {};
  /** Ads that are still playing. */
  readonly playingAds = new Set<object>();
  /** How the latest request for a rewarded ad was fulfilled. */
  videoType: VideoType | undefined;

  get isVideoIng(): boolean {
    return this.playingAds.size > 0;
  }

  grantCompensationCoupon(): void {
    Manager.vo.knapsackVo.addGoods(CurrencyConfigDefine.adcoupons_out);
    void AlertManager.showNormalTips('奖励已失效，补偿1张免广告券');
  }
}
