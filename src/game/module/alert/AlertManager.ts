import { isValid, Label, type Node, Overflow, type Point, platform, Sprite, tween, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { NodePool } from '#game/module/pool/NodePool';
import { SettingModel } from '#game/module/setting/SettingModel';
import { copyWithClonedVectors } from '#game/util/copyWithClonedVectors';
import { GameUtil } from '#game/util/GameUtil';
import { AlertQueue } from './AlertQueue';
import type { CommonAlertParams } from './CommonAlert';
import { DialogBox } from './DialogBox';
import { getMutedAlertStorageKey, type ItemAlertParams, ItemAlertType } from './itemAlertMute';
import { NormalTips } from './NormalTips';
import type { SelectAlertParams } from './SelectAlert';
import { type HurtTipOptions, showDamageNumber } from './showDamageNumber';
import { TipPool } from './TipPool';

export enum AlertType {
  COMMON = '0',
  SELECT = '1',
}

interface NormalTipOptions {
  /** ID of a currency. Its icon is shown before the text. */
  currencyID?: number;
  /** Duration of each of the two upward movements, in seconds. */
  time?: number;
  /** Distance of the first upward movement, in px. */
  ydis?: number;
  pos?: Point;
  parent?: Node;
  /** Seconds between the two upward movements. */
  delayTime?: number;
  isgameUI?: boolean;
}

interface TipMotion {
  riseDistance: number;
  riseSeconds: number;
  /** Duration of the fade-in, in seconds. If omitted, the tip is fully visible from the start. */
  fadeInSeconds?: number;
  hold: number;
  exitDistance: number;
  exitSeconds: number;
}

/** Moves a tip up, holds it there, and then moves it further up while it fades out. */
function animateTip(tip: Node, motion: TipMotion, done: () => void): void {
  const entrance = [tween(tip).by(motion.riseSeconds, { y: motion.riseDistance })];
  if (motion.fadeInSeconds) entrance.push(tween(tip).to(motion.fadeInSeconds, { opacity: 255 }));
  tween(tip)
    .parallel(...entrance)
    .delay(motion.hold)
    .by(motion.exitSeconds, { y: motion.exitDistance, opacity: -254 })
    .call(done)
    .start();
}

/** Width of the text in a description bubble, in px. */
const DESCRIPTION_TEXT_WIDTH = 260;

/** Shows short messages (tips) and dialogs to the player. */
export class AlertManager {
  private static readonly tipPool = new TipPool('ui/common/alert/tip');
  private static readonly fightTipPool = new TipPool('ui/common/alert/gametip');
  private static readonly descriptionTipPool = new TipPool('ui/common/alert/AlertDesc');
  private static readonly floatingTextPool = new TipPool('ui/common/alert/TipsText');
  private static readonly alertQueues: Record<AlertType, AlertQueue> = {
    [AlertType.COMMON]: new AlertQueue('ui/common/alert/CommonAlert'),
    [AlertType.SELECT]: new AlertQueue('ui/common/alert/SelectAlert'),
  };
  /** The tip that `showNormalTipsOnce` is currently loading or displaying. */
  private static currentTipRequest: { tip?: Node } | null = null;

  /**
   * Whether `showNormalTipsOnce` can show a tip. A previous tip no longer counts if it was destroyed together with its
   * parent.
   */
  private static get canShow(): boolean {
    return !AlertManager.currentTipRequest || AlertManager.currentTipRequest.tip?.isValid === false;
  }

  /** Shows a message that rises and fades out. */
  static async showNormalTips(text: string, requested: NormalTipOptions = {}): Promise<void> {
    const options = copyWithClonedVectors(requested);
    const pool = options.isgameUI ? AlertManager.fightTipPool : AlertManager.tipPool;
    const tip = await pool.take();
    if (!tip) return;
    const currency = options.currencyID ? Cfg.CurrencyConfig.get(options.currencyID) : undefined;
    AlertManager.showTipIcon(tip, currency?.icon);
    tip.getComponent(NormalTips)!.setText(text);
    tip.parent = isValid(options.parent) ? options.parent! : UIManager.layerRoots(MVC.eUILayer.Guide);
    tip.position = options.pos ?? Vec2.ZERO;
    const rise = options.ydis || 50;
    const time = options.time || 0.3;
    const holdSeconds = options.delayTime || 1;
    const motion = {
      riseDistance: rise,
      riseSeconds: time,
      hold: holdSeconds,
      exitDistance: 2 * rise,
      exitSeconds: time,
    };
    animateTip(tip, motion, () => pool.put(tip));
  }

  /** Shows a message like `showNormalTips`, but does nothing while another message of this method is visible. */
  static async showNormalTipsOnce(
    text: string,
    parent?: Node | null,
    time = 0.7,
    rise = 50,
    position: Point = Vec2.ZERO,
  ): Promise<void> {
    if (!AlertManager.canShow) return;
    const { x, y } = position;
    const tipRequest: { tip?: Node } = {};
    AlertManager.currentTipRequest = tipRequest;
    const tip = await AlertManager.tipPool.take();
    if (!tip) {
      AlertManager.currentTipRequest = null;
      return;
    }
    tipRequest.tip = tip;
    AlertManager.showTipIcon(tip);
    tip.getComponent(NormalTips)!.setText(text);
    tip.parent = isValid(parent) ? parent! : UIManager.layerRoots(MVC.eUILayer.Tips);
    tip.setPosition(x, y);
    const motion = {
      riseDistance: rise,
      riseSeconds: time,
      fadeInSeconds: 0.4,
      hold: 0.5,
      exitDistance: rise,
      exitSeconds: time,
    };
    animateTip(tip, motion, () => {
      AlertManager.tipPool.put(tip);
      AlertManager.currentTipRequest = null;
    });
  }

  /** Shows a bubble that describes what the player has touched. */
  static async showAlertDesc(text: string, { x, y }: Point = Vec2.ZERO): Promise<void> {
    const tip = await AlertManager.descriptionTipPool.take();
    if (!tip) return;
    const { label } = tip.getComponent(NormalTips)!.setText(text);
    label.overflow = label.string.length > 6 ? Overflow.RESIZE_HEIGHT : Overflow.NONE;
    label.node.width = DESCRIPTION_TEXT_WIDTH;
    tip.setAttribute({ group: 'UI', parent: UIManager.layerRoots(MVC.eUILayer.Guide) });
    tip.setPosition(x * 0.8, y);
    const motion = {
      riseDistance: 30,
      riseSeconds: 0.3,
      fadeInSeconds: 0.4,
      hold: 0.6,
      exitDistance: 50,
      exitSeconds: 0.3,
    };
    animateTip(tip, motion, () => AlertManager.descriptionTipPool.put(tip));
  }

  /** Shows a damage or healing number above a fighter. */
  static showHurtTips(value: number | string, options: HurtTipOptions = {}, isCrit = false): void {
    if (SettingModel.instance.toggle.hurtTips)
      showDamageNumber(value, copyWithClonedVectors(options), isCrit);
  }

  /** Shows a speech bubble above a fighter. */
  static showDialogBox(text: string | number, requested: HurtTipOptions = {}): void {
    if (!SettingModel.instance.toggle.hurtTips) return;
    const options = copyWithClonedVectors(requested);
    const item = NodePool.spawn('ui/common/DialogBox');
    item.setNodeAssetFinishCall((node) => {
      const parent = options.parent ?? Game.mgr?.topUINode;
      if (!node || !parent?.isValid) return NodePool.despawn(item);
      const { group } = parent;
      node.setAttribute({ opacity: 255, angle: 0, group, position: new Vec2(0, 100), ...options, parent });
      node.getComponent(DialogBox)!.string = String(text);
    });
  }

  /** Makes a short text pop up above a fighter, such as "格挡!" (blocked). */
  static async showTipsText(
    text: string,
    requested: { parent: Node; [name: string]: unknown },
  ): Promise<void> {
    const attributes = copyWithClonedVectors(requested);
    const pool = AlertManager.floatingTextPool;
    const node = await pool.take();
    if (!node) return;
    if (!isValid(attributes.parent)) return pool.put(node);
    node.setAttribute({ active: false, opacity: 255, angle: 0, ...attributes });
    node.getComponent(Label)!.string = text;
    Game.tween(node)
      .set({ active: true, scale: 0, opacity: 255 })
      .to(0.2, { scale: 1 })
      .delay(0.2)
      .by(0.3, { opacity: -255, scale: -2, y: 80 })
      .call(() => pool.put(node))
      .start();
  }

  static showAlert(type: AlertType, params: object): void {
    AlertManager.alertQueues[type]?.show(params);
  }

  static showCommonAlert(params: CommonAlertParams): void {
    AlertManager.showAlert(AlertType.COMMON, params);
  }

  static showSelectAlert(params: SelectAlertParams): void {
    AlertManager.showAlert(AlertType.SELECT, params);
  }

  /** Called when an alert view has closed, so that the next alert of this type can open. */
  static onAlertClosed(type: AlertType): void {
    AlertManager.alertQueues[type].onClosed();
  }

  /**
   * Asks the player a question about an item. If the player has muted the question for today, confirms it immediately.
   */
  static showItemAlert(params: ItemAlertParams): void {
    const requested = params.type === ItemAlertType.NotEnough ? { ...params, confirm: () => {} } : params;
    const today = GameUtil.dateFormat(platform.now());
    if (Manager.storage.getString(getMutedAlertStorageKey(params)) === today) requested.confirm?.();
    else UIManager.Open('ui/common/alert/ItemAlert', MVC.openArgs().setParam(requested));
  }

  /** Shows an explanation at a position on the screen. */
  static showCommonTips(str: string, worldPos: Point, maxWidth = 250, fontSize = 16): void {
    const params = copyWithClonedVectors({ str, worldPos, maxWidth, fontSize });
    UIManager.Open('ui/common/CommonTipsView', MVC.openArgs().setParam(params).setIsNeedLoading(false));
  }

  static showCommonGetResourceConfirmView(params: object): void {
    UIManager.Open('ui/common/CommonGetResourceConfirmView', MVC.openArgs().setParam(params));
  }

  /** Does nothing, because fighters and pages display changes of their attributes themselves. */
  static showPropertyChange(_nodes: Node[], _changes: object, _offset: Point = Vec2.ZERO): void {}

  private static showTipIcon(tip: Node, icon?: string): void {
    const sprite = tip.getComByPath(Sprite, 'bg/icon');
    if (!sprite) return;
    sprite.node.setActive(!!icon);
    if (icon) Manager.loader.loadSpriteToSprit(icon, sprite, tip);
  }
}

export { ItemAlertType };
