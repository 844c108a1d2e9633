/// <reference types="vite/client" />
import { Camera, director, Label, Node, type Point, Sprite, touches } from '#engine';
import type { Stage } from '#engine/headless/stage';
import '#game/launch/features';
import { Cfg } from '#game/config/Cfg';
import type { RoleLvRow } from '#game/config/RoleLvCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { BackpackHeroHome } from '#game/module/ModeBackpackHero/game/BackpackHeroHome';
import type { M20Prop } from '#game/module/ModeBackpackHero/game/items/M20Prop';
import { PackWorld } from '#game/module/ModeBackpackHero/game/PackWorld';
import type { RunParam } from '#game/module/ModeBackpackHero/game/RecordData';
import { ModeBackpackHeroController } from '#game/module/ModeBackpackHero/ModeBackpackHeroController';
import type { M20_Fight_PackView } from '#game/module/ModeBackpackHero/view/M20_Fight_PackView';
import { ModeChainsController } from '#game/module/ModeChains/ModeChainsController';
import { fightStage, startFight } from '../fight/fightStage';

import.meta.glob('../../../src/game/module/ModeBackpackHero/{game,view}/**/*.ts', { eager: true });

const PANEL = 'ui/ModeBackpackHero/M20_Fight_PackView';

/** Pop-ups that the pack has asked for, latest last. */
export const asked: string[] = [];

/** A stage for runs of a player who has just come; pop-ups are only noted. */
export async function packStage(): Promise<Stage> {
  const stage = await fightStage();
  const eye = new Node('UICamera');
  eye.addComponent(Camera).cullGroups = ['UI'];
  eye.position = director.center;
  director.addPersistRootNode(eye);
  // The chapters' record decides which equipment the player has.
  for (const Controller of [ModeBackpackHeroController, ModeChainsController]) new Controller();
  Notifier.send(ListenID.Login_Finish);
  Manager.vo.userVo.gameCount = 2;
  const { Open } = UIManager;
  const note = (view: string): void => void asked.push(view.split('/').at(-1)!);
  UIManager.OpenInQueue = note;
  UIManager.Open = (view, args) => (view === PANEL ? Open.call(UIManager, view, args) : note(view));
  return stage;
}

/** Without a figure: only what the pack asks of him. */
class PlainRun extends PackWorld {
  override async createHomeBuild(row: Readonly<RoleLvRow>): Promise<BackpackHeroHome> {
    const node = new Node('home');
    node.addChild(new Node('role'));
    const home = node.addComponent(BackpackHeroHome);
    for (const bar of ['hpSprite', 'armorSprite'] as const)
      home[bar] = node.addChild(new Node(bar)).addComponent(Sprite);
    for (const text of ['hpLabel', 'armorLabel'] as const)
      home[text] = node.addChild(new Node(text)).addComponent(Label);
    home.armorNodeArr = [];
    node.parent = this._topEffectNode;
    this.mainRole = home;
    home.init();
    home.setData(row ?? Cfg.RoleLv.find({ roleId: 3002, lv: 1 })!);
    return home;
  }
}

/** Begins a run, or takes the stored one up again, with its pack open. */
export async function openPack(stage: Stage, param: RunParam = {}): Promise<M20_Fight_PackView> {
  asked.length = 0;
  startFight(
    class extends PlainRun {
      constructor() {
        super(param);
      }
    },
  );
  UIManager.Open(PANEL, MVC.openArgs());
  await stage.seconds(1);
  return UIManager.getView<M20_Fight_PackView>(PANEL)!;
}

/** The player drags the thing so that its middle comes to a place on the pack's table. */
export async function drag(stage: Stage, item: M20Prop, to: Point): Promise<void> {
  const from = item.node.worldPosition.clone();
  const end = item.packView.MoveBox.toWorld(to);
  touches.start(0, from.x, from.y);
  for (let step = 1; step <= 8; step++) {
    touches.move(0, from.x + ((end.x - from.x) * step) / 8, from.y + ((end.y - from.y) * step) / 8);
    await stage.frame();
  }
  touches.end(0, end.x, end.y);
  await stage.seconds(0.5);
}
