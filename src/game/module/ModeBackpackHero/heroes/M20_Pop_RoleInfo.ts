import { Button, component, field, Label, Node, RichText, Skeleton, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { RoleId } from '#game/config/ids';
import type { RoleLvRow } from '#game/config/RoleLvCfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { GameUtil } from '#game/util/GameUtil';
import { showAttributes } from '../attributes';
import { celebrate } from '../celebrate';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { paint } from '../paint';
import { HERO_LEVELS } from './heroLevels';
import { wearFigure } from './wearFigure';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_RoleInfo': M20_Pop_RoleInfo;
  }
}

/** Levels from one talent to the next. */
const TALENT_STEP = 5;

/** One hero: what he is good at, what his levels bring, and the way to the next one. */
@component('M20_Pop_RoleInfo')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_RoleInfo extends Pop<MVC.OpenArgs<{ roleid: number }>> {
  @field(Label) title!: Label;
  @field(Sprite) ground!: Sprite;
  @field(Sprite) rarityImg!: Sprite;
  @field(Skeleton) figure!: Skeleton;
  @field(Skeleton) levelUp!: Skeleton;
  @field(Label) level!: Label;
  /** These lists begin with a row to copy. */
  @field(Node) attributes!: Node;
  @field(Node) talents!: Node;

  @field(Label) costTitle!: Label;
  @field(Sprite) fragmentIcon!: Sprite;
  @field(Label) fragments!: Label;
  @field(Node) coinLine!: Node;
  @field(Label) coins!: Label;

  @field(Button) btnUnlock!: Button;
  @field(Button) btnUpgrade!: Button;
  @field(Node) maxMark!: Node;
  @field(Node) btnVideo!: Node;
  @field(Label) videosLeft!: Label;
  @field(Label) mostFragments!: Label;
  @field(Node) wonElsewhere!: Node;

  private readonly mode = ModeBackpackHeroModel.instance;
  private rolecfg!: Readonly<RoleUnlockRow>;
  private curneedle!: Readonly<RoleLvRow>;

  private get isUnlocked(): boolean {
    return this.mode.roleIsUnlock(this.rolecfg.id);
  }

  private get held(): number {
    return this.mode.fragmentsPack.has(this.rolecfg.id);
  }

  /** What a video may bring: amounts, and their weights. */
  private get draws(): number[][] {
    const { heroAfragmentWeight, heroBfragmentWeight } = Manager.vo.switchVo;
    return this.rolecfg.rarity === GameSeting.RarityType.A ? heroAfragmentWeight : heroBfragmentWeight;
  }

  private get watchedKey(): string {
    return `fragadcount${this.rolecfg.id}`;
  }

  private get videosToday(): number {
    return Math.max(
      0,
      Manager.vo.switchVo.adGetHeroFragmentCount - this.mode.dailyAdpack.has(this.watchedKey),
    );
  }

  override setInfo(): void {
    // The arguments of whoever asked for it.
    const { roleid } = this.param.param;
    this.rolecfg = Cfg.RoleUnlock.get(roleid)!;
    const { roleName, rarity } = this.rolecfg;
    this.title.string = roleName;
    paint(this.ground, `img/ModeBackpackHero/bg_option_0${rarity}`);
    paint(this.rarityImg, GameSeting.getRarity(rarity).tagImg);
    paint(this.fragmentIcon, Cfg.CurrencyConfig.get(roleid)!.icon);
    void wearFigure(this.figure, roleid);
    this.refresh();
  }

  override onClickFrame(): void {
    this.close();
  }

  /** Click handlers. What is short costs nothing. */
  unlockOnclick(): void {
    const { id, Count } = this.rolecfg;
    if (this.callClose || this.isUnlocked) return;
    if (this.held < Count) {
      void AlertManager.showNormalTips('碎片不足~');
      return;
    }
    this.mode.useUpFragment(id, Count);
    this.mode.unlockRole(id);
    Notifier.send(ListenID.M20_RoleListChange);
    this.close();
  }

  upgrade(): void {
    const { id } = this.rolecfg;
    const { lv, upgradeNeedle, upgradeCost } = this.curneedle;
    if (this.callClose || !this.isUnlocked || lv >= HERO_LEVELS) return;
    if (this.held < upgradeNeedle) this.tellShort(id);
    else if (Manager.vo.knapsackVo.has(Item.Coin) < upgradeCost) this.tellShort(Item.Coin);
    else {
      void Manager.vo.knapsackVo.useUp(Item.Coin, upgradeCost);
      this.mode.upgradeRole(id);
      this.mode.useUpFragment(id, upgradeNeedle);
      this.refresh();
      celebrate(this, this.levelUp, this.figure.node);
      Notifier.send(ListenID.M20_RoleChange);
    }
  }

  /** The video has been watched. */
  getRoleFrag(): void {
    const { id } = this.rolecfg;
    const num = GameUtil.getRandomByWeightInArray(this.draws, 1)[0] ?? 1;
    const { type, rarity } = Cfg.CurrencyConfig.get(id)!;
    this.mode.dailyAdpack.addGoods(this.watchedKey);
    this.mode.addFragment(id, num);
    const args = MVC.openArgs()
      .setParam({ data: [{ id, num, type, rarity }] })
      .setMustCome();
    UIManager.Open('ui/ModeBackpackHero/M20_Pop_GameRewardView', args);
    this.refresh();
  }

  private refresh(): void {
    const { id } = this.rolecfg;
    const lv = Math.min(this.mode.getRoleLv(id), HERO_LEVELS);
    this.curneedle = Cfg.RoleLv.find({ roleId: id, lv })!;
    this.level.string = `${lv}/${HERO_LEVELS}`;
    this.attributes.hideAllChildren();
    showAttributes(this.attributes, this.curneedle.baseAtr, '+');
    this.showTalents();
    this.showCosts();
    this.showVideos();
  }

  private showTalents(): void {
    const all = Cfg.RoleLv.find({ roleId: this.rolecfg.id, lv: HERO_LEVELS })!.buff;
    this.talents.hideAllChildren();
    all
      .flatMap((id) => Cfg.Buff.get(id) ?? [])
      .forEach(({ desc = '', icon = '' }, i) => {
        const lv = Math.max(TALENT_STEP * i, 1);
        const row = this.talents.findOrAddChild(i).setActive(true);
        paint(row.getComByChild(Sprite, 'icon')!, icon);
        row.getComByChild(RichText, 'desc')!.text = desc;
        row.getComByChild(Label, 'level')!.string = formatStr('等级%d', lv);
        row.opacity = this.isUnlocked && this.curneedle.lv >= lv ? 255 : 140;
      });
  }

  private showCosts(): void {
    const { isUnlocked, held, curneedle } = this;
    const isLast = curneedle.lv >= HERO_LEVELS;
    const need = isUnlocked ? curneedle.upgradeNeedle : this.rolecfg.Count;
    this.costTitle.string = isUnlocked ? '升级消耗' : '解锁消耗';
    this.fragments.string = `${held}/${need}`;
    this.coinLine.setActive(isUnlocked);
    this.coins.string = `${Manager.vo.knapsackVo.has(Item.Coin)}/${Math.floor(curneedle.upgradeCost)}`;
    this.btnUnlock.node.setActive(!isUnlocked);
    this.btnUpgrade.node.setActive(isUnlocked && !isLast);
    this.maxMark.setActive(isLast);
  }

  private showVideos(): void {
    const isElsewhere = this.rolecfg.id === RoleId.HeroOfChallenges && !this.isUnlocked;
    const { videosToday } = this;
    this.wonElsewhere.setActive(isElsewhere);
    this.btnVideo.setActive(!isElsewhere && videosToday > 0);
    this.videosLeft.string = formatStr(
      '今日剩余:%d/%d',
      videosToday,
      Manager.vo.switchVo.adGetHeroFragmentCount,
    );
    this.mostFragments.string = formatStr('最多获得%d个碎片', this.draws[0].at(-1));
  }

  private tellShort(currencyType: number): void {
    // A second tap on who has just risen asks for nothing.
    if (this.levelUp.node.active) return;
    const args = MVC.openArgs().setParam({ currencyType });
    UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_Insufficient_Props_Tips', args);
  }
}
