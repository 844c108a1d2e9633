import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Label, type Node } from '#engine';
import { CallID } from '#game/CallID';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { FightController } from '#game/module/fight/FightController';
import { Game } from '#game/module/fight/Game';
import { ItemController } from '#game/module/item/ItemController';
import { PlayerIdLabel } from '#game/module/setting/PlayerIdLabel';
import { SettingController } from '#game/module/setting/SettingController';
import { SettingModel } from '#game/module/setting/SettingModel';
import type { SettingView } from '#game/module/setting/SettingView';
import { StorageID } from '#game/StorageID';
import { buildSettings } from '#game/sdk/QuorinSdk/config/settings';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { createGameWithAllClasses } from '../kit/createGameWithAllClasses';

const game = await createGameWithAllClasses();
for (const Controller of [FightController, SettingController, ItemController]) new Controller();
const SETTINGS_VIEW_PATH = 'ui/setting/SettingView';
const { toggle } = SettingModel.instance;
const defaultPlayerSettings = { ...toggle };

beforeEach(() => {
  Object.assign(toggle, defaultPlayerSettings);
  Object.assign(buildSettings, { openApiId: 'id', openApiSecret: 'secret' });
  Manager.vo.openId = '0123456789abcdef';
});
afterEach(async () => {
  if (UIManager.isOpenOrLoading(SETTINGS_VIEW_PATH)) UIManager.Close(SETTINGS_VIEW_PATH);
  await game.runSeconds(0.5);
  Notifier.send(ListenID.Fight_BackToMain);
});
afterAll(() => game.end());

async function openSettings(mode = Game.Mode.NONE): Promise<SettingView> {
  if (mode) Notifier.send(ListenID.Game_Load, mode, MVC.openArgs());
  Notifier.send(ListenID.Setting_OpenView);
  await game.runSeconds(1);
  return UIManager.getView<SettingView>(SETTINGS_VIEW_PATH)!;
}

/** Returns the stored settings, which the next start of the game will read. */
const getStoredSettings = () => Manager.storage.getObject<typeof toggle>(StorageID.Setting_Data);
const getSliderEndPosition = (node: Node, side: number) => ({
  x: node.worldPosition.x + (side * node.width) / 2 - side,
  y: node.worldPosition.y,
});

describe('a setting', () => {
  it('takes effect immediately and is saved', async () => {
    const vibrate = vi.spyOn(quorinSdk, 'vibrate');
    Manager.audio.playMusic(SoundDefine.bgm_lobby);
    await game.runUntilIdle();
    const { music, effects, shake } = await openSettings();
    await game.tap(getSliderEndPosition(music.node, -1));
    await game.tap(effects.node);
    expect(game.audio.musicVolume).toBeCloseTo(0, 2);
    expect(Manager.audio.audioVolume).toBeCloseTo(0.5);
    await game.tap(shake.node);
    expect([Notifier.call(CallID.Setting_IsEnableShake), vibrate.mock.calls.length]).toEqual([false, 1]);
    expect(getStoredSettings()).toMatchObject({
      musicValue: music.progress,
      audioValue: effects.progress,
      shake: false,
    });
  });

  it.each(['music', 'audio'] as const)(
    'that an old version had turned off can be turned up again: %s',
    (name) => {
      Manager.storage.setObject(StorageID.Setting_Data, { [name]: false });
      Notifier.send(ListenID.Login_Finish);
      const volume = `${name}Value` as const;
      expect(toggle[volume]).toBe(0);
      const change = name === 'music' ? ListenID.Setting_ValueMusic : ListenID.Setting_ValueAudio;
      Notifier.send(change, 0.7);
      Notifier.send(ListenID.Login_Finish);
      expect(toggle[volume]).toBe(0.7);
    },
  );
});

describe('the buttons to leave and replay', () => {
  it.each([
    { mode: Game.Mode.NONE, text: '兑换码', home: true, replay: false },
    { mode: Game.Mode.CHAINS, text: '退出', home: true, replay: true },
    { mode: Game.Mode.TIDEDEFEND, text: '退出', home: false, replay: false },
  ])('in mode $mode are only shown if they are useful there', async ({ mode, text, home, replay }) => {
    const view = await openSettings(mode);
    expect([view.btnhome.active, view.Replay.active]).toEqual([home, replay]);
    expect(view.btnhome.getComByPath(Label, 'label')!.string).toBe(text);
  });

  it('leave a chapter immediately, but a backpack battle only after a confirmation', async () => {
    const onLeave = vi.fn();
    Notifier.addListener(ListenID.Fight_ClickBackHome, onLeave);
    await game.tap((await openSettings(Game.Mode.CHAINS)).btnhome);
    expect([onLeave.mock.calls.length, Game.getCutMode()]).toEqual([1, Game.Mode.NONE]);
    await game.runSeconds(1);
    await game.tap((await openSettings(Game.Mode.BACKPACKHERO)).btnhome);
    await game.runSeconds(1);
    expect(Game.getCutMode()).toBe(Game.Mode.BACKPACKHERO);
    const confirmationAlert = UIManager.getView('ui/common/alert/SelectAlert')!;
    confirmationAlert.onConfirm();
    expect([onLeave.mock.calls.length, Game.getCutMode()]).toEqual([2, Game.Mode.NONE]);
    Notifier.removeListener(ListenID.Fight_ClickBackHome, onLeave);
    await game.runSeconds(0.5);
  });

  it('change when a chapter begins while the settings of the lobby are open', async () => {
    const { btnhome, Replay } = await openSettings();
    Notifier.send(ListenID.Game_Load, Game.Mode.CHAINS, MVC.openArgs());
    expect([btnhome.getComByPath(Label, 'label')!.string, Replay.active]).toEqual(['退出', true]);
  });

  it('restart a chapter for its energy', async () => {
    const onReplay = vi.fn();
    Notifier.addListener(ListenID.Game_Replay, onReplay);
    const { knapsackVo } = Manager.vo;
    knapsackVo.list = {};
    knapsackVo.addGoods(Item.Energy, 3);
    const view = await openSettings(Game.Mode.CHAINS);
    await game.tap(view.Replay);
    await game.runSeconds(0.5);
    expect([
      onReplay.mock.calls.length,
      knapsackVo.getVal(Item.Energy),
      UIManager.getView(SETTINGS_VIEW_PATH),
    ]).toEqual([1, 1, null]);
    await game.tap((await openSettings(Game.Mode.CHAINS)).Replay);
    await game.runSeconds(0.5);
    expect([onReplay.mock.calls.length, UIManager.getView(SETTINGS_VIEW_PATH)]).toEqual([
      1,
      expect.anything(),
    ]);
    Notifier.removeListener(ListenID.Game_Replay, onReplay);
  });

  it('restart a chapter for free if it is a free replay', async () => {
    const onReplay = vi.fn();
    Notifier.addListener(ListenID.Game_Replay, onReplay);
    const { knapsackVo } = Manager.vo;
    knapsackVo.list = {};
    knapsackVo.addGoods(Item.Energy, 3);
    const world = { isReplayFromMiniGameMenu: true } as Game.World;
    const opening = openSettings(Game.Mode.CHAINS);
    Game.setCurrentWorld(world);
    const view = await opening;
    expect(view.cost.string).toBe('0');
    await game.tap(view.Replay);
    expect([onReplay.mock.calls.length, knapsackVo.getVal(Item.Energy)]).toEqual([1, 3]);
    Game.clearWorldIfCurrent(world);
    Notifier.removeListener(ListenID.Game_Replay, onReplay);
  });
});

describe("the player's id", () => {
  it.each([
    { taps: 1, copied: 1, asked: 0 },
    { taps: 2, copied: 0, asked: 1 },
  ])('is copied by one tap and checked by two: $taps taps', async ({ taps, copied, asked: checked }) => {
    const onCopy = vi.fn();
    Notifier.addListener(ListenID.Platform_SetClipboardData, onCopy);
    const ask = vi.spyOn(quorinSdk, 'checkUid').mockRejectedValue('offline');
    const id = (await openSettings()).node.getComponentInChildren(PlayerIdLabel)!;
    for (let tap = 0; tap < taps; tap++) await game.tap(id.node);
    await game.runSeconds(0.5);
    expect([onCopy.mock.calls, ask.mock.calls]).toEqual([
      Array(copied).fill(['89abcdef']),
      Array(checked).fill(['89abcdef']),
    ]);
    Notifier.removeListener(ListenID.Platform_SetClipboardData, onCopy);
  });

  it.each([
    { answer: { code: 0, msg: '', data: 1 }, tester: true },
    { answer: { code: 500, msg: '', data: 1 }, tester: false },
  ])(
    'only makes a player a tester if the backend server confirms it: code $answer.code',
    async ({ answer, tester }) => {
      Manager.vo.userVo.uuid_white = false;
      vi.spyOn(quorinSdk, 'checkUid').mockResolvedValue(answer);
      const id = (await openSettings()).node.getComponentInChildren(PlayerIdLabel)!;
      for (let tap = 0; tap < 2; tap++) await game.tap(id.node);
      await game.runSeconds(0.5);
      expect(Manager.vo.userVo.uuid_white).toBe(tester);
    },
  );
});
