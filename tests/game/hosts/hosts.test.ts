import { afterAll, afterEach, describe, expect, it, vi } from 'vitest';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { ShareType, VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { tables as own } from '../../../tools/hosts/tables';
import { type HostTable, type Mood, type VideoCourse, World } from '../../../tools/hosts/World';
import { lobbyStage } from '../progression/lobbyStage';
import { HostGame } from './HostGame';

await vi.hoisted(async () => {
  const { ENVIRONMENT } = await import('../sdk/Office');
  for (const [name, value] of Object.entries(ENVIRONMENT)) vi.stubEnv(name, value);
});

/** Another set of stand-ins may take the place of ours: `HOST_TABLES` names its file. */
const { HOST_TABLES } = process.env;
const tables: HostTable[] = HOST_TABLES ? (await import(HOST_TABLES)).tables : own;

const stage = await lobbyStage();
const { COMPLETE, NOT_COMPLITE, AD_ERROR, NOT_SUPPORT, SHOW_SUCCESS } = VideoAdCode;
stage.expectError('The host did not answer the login');
// Where the host stores, it can't be read then.
if (tables.some(({ platform }) => platform === 'BYTE_DANCE')) stage.expectError('broken host');

let game: HostGame;
afterEach(() => game?.end());
afterAll(() => stage.end());

/** How a share is judged: by the player's time away, by the host's word, or never. */
const SHARES: Record<string, 'away' | 'told' | undefined> = {
  WECHAT_GAME: 'away',
  BYTE_DANCE: 'told',
  KWAI_MICRO: 'told',
};
const SHAKES = ['WECHAT_GAME', 'BYTE_DANCE', 'NA_ANDROID', 'GOOGLE_ANDROID', 'NA_IOS'];
/** Here nobody sees a video, and everybody is paid. */
const UNSEEN = 'NA_ANDROID';

/** The names of what a host offers, as they are left out. */
const operationsOf = ({ objects = {}, shell = {} }: HostTable): string[] => [
  ...Object.entries(objects).flatMap(([name, all]) => Object.keys(all).map((key) => `${name}.${key}`)),
  ...Object.keys(shell),
];

/** Questions that stand before the player when the game has begun. */
const inTheWay = (): string[] =>
  [...UIManager.views.keys()].filter((path) => /(Common|Select)Alert$/.test(path));

describe.each(tables.map((table) => [table.platform, table] as const))('%s', (platform, table) => {
  const play = async (world = new World(), missing: string[] = [], isAbsent = false): Promise<void> => {
    game = new HostGame(stage, table, world, missing, isAbsent);
    expect([await game.begin(), missing]).toEqual([true, missing]);
    await game.seconds(0.5);
  };
  /** The final answers only: some hosts say before that a video is showing. */
  const ends = (codes: VideoAdCode[]) => codes.filter((code) => code !== SHOW_SUCCESS);

  describe('the game begins', () => {
    it.each<Mood | 'absent'>(['willing', 'silent', 'refusing', 'throwing', 'absent'])(
      'while the host is %s',
      async (mood) => {
        const world = new World();
        if (mood !== 'absent') world.mood = mood;
        await play(world, [], mood === 'absent');
        expect([inTheWay(), world.unknown]).toEqual([[], []]);
      },
    );

    it('without any one of its operations', async () => {
      for (const operation of operationsOf(table)) {
        await play(new World(), [operation]);
        expect([operation, inTheWay()]).toEqual([operation, []]);
        game.end();
      }
    });
  });

  describe('a video', () => {
    const paid = platform === UNSEEN ? COMPLETE : undefined;

    it.each<[VideoCourse, VideoAdCode]>([
      ['watched', COMPLETE],
      ['closed', NOT_COMPLITE],
      ['unloaded', AD_ERROR],
      ['unshown', AD_ERROR],
      ['unanswered', AD_ERROR],
    ])('%s has one end, and the music plays on', async (course, code) => {
      await play();
      game.world.video = course;
      const codes = game.askVideo();
      await game.seconds(course === 'unanswered' ? 10.5 : 1);
      game.world.endVideo?.();
      await game.seconds(12);
      expect([ends(codes), stage.audio.isMusicPaused]).toEqual([[paid ?? code], false]);
      // The next one knows nothing of it.
      game.world.video = 'watched';
      const later = game.askVideo();
      await game.seconds(30);
      game.world.endVideo?.();
      await game.seconds(0.5);
      expect([ends(later), ends(codes).length, stage.audio.isMusicPaused]).toEqual([[COMPLETE], 1, false]);
    });

    it.runIf(!paid)('that comes late pays whoever asked for it, once', async () => {
      await play();
      game.world.video = 'late';
      const codes = game.askVideo();
      await game.seconds(10.5);
      expect(codes).toEqual([AD_ERROR]);
      game.world.showVideo!();
      await game.seconds(0.5);
      expect(codes).toEqual([AD_ERROR, SHOW_SUCCESS]);
      for (let i = 0; i < 2; i++) game.world.endVideo?.();
      await game.seconds(0.5);
      expect([ends(codes), stage.audio.isMusicPaused]).toEqual([[AD_ERROR, COMPLETE], false]);
    });

    it.runIf(!paid)('that comes late pays a newer request in its place', async () => {
      await play();
      game.world.video = 'late';
      const first = game.askVideo();
      await game.seconds(10.5);
      const { showVideo } = game.world;
      const second = game.askVideo();
      await game.seconds(0.5);
      showVideo!();
      await game.seconds(0.5);
      game.world.endVideo!();
      await game.seconds(12);
      expect([ends(first), ends(second)]).toEqual([[AD_ERROR], [COMPLETE]]);
    });

    it.runIf(!paid)('whose close is never told ends when the player touches the game', async () => {
      await play();
      const codes = game.askVideo();
      await game.seconds(0.5);
      // Meant for the button, when the video was just coming.
      await stage.tap({ x: 1, y: 1 });
      await game.seconds(5);
      expect(ends(codes)).toEqual([]);
      await stage.tap({ x: 1, y: 1 });
      await game.seconds(3.5);
      expect([ends(codes), stage.audio.isMusicPaused]).toEqual([[NOT_COMPLITE], false]);
      game.world.endVideo!();
      expect(ends(codes)).toEqual([NOT_COMPLITE, COMPLETE]);
    });

    it('asked for twice is the latest one’s', async () => {
      await play();
      const both = [game.askVideo(), game.askVideo()];
      await game.seconds(1);
      game.world.endVideo?.();
      await game.seconds(12);
      expect(both.map(ends)).toEqual([[paid ?? NOT_COMPLITE], [COMPLETE]]);
      expect([stage.audio.isMusicPaused, game.world.unknown]).toEqual([false, []]);
    });

    it('that the host has no way to show is refused at once', async () => {
      await play(new World(), [], true);
      const codes = game.askVideo();
      expect([NOT_SUPPORT, AD_ERROR, paid]).toContain(codes[0]);
      expect(codes.length).toBe(1);
    });
  });

  it('keeps what is stored', async () => {
    await play();
    game.vo.knapsackVo.addGoods('star', 3);
    Manager.storage.setNumber('n', 7);
    await game.seconds(2);
    const again = new World();
    again.store = game.world.store;
    game.end();
    await play(again);
    expect([game.vo.knapsackVo.has('star'), Manager.storage.getNumber('n')]).toEqual([3, 7]);
    Manager.storage.clear();
    await game.seconds(0.1);
    expect(Manager.storage.getNumber('n')).toBe(0);
  });

  it('shares, or says that nobody can', async () => {
    await play();
    const heard: string[] = [];
    const share = async (away: number): Promise<void> => {
      quorinSdk.share(
        ShareType.SHARE_REWARD,
        {},
        () => heard.push('ok'),
        () => heard.push('no'),
      );
      await game.seconds(away);
      game.world.tell('show', {});
      await game.seconds(0.2);
    };
    await share(3);
    await share(1);
    const told = SHARES[platform];
    expect(quorinSdk.canShare).toBe(!!told);
    expect([heard, game.world.shares.length]).toEqual(
      told ? [told === 'away' ? ['ok', 'no'] : ['ok', 'ok'], 2] : [[], 0],
    );
  });

  it('shakes', async () => {
    await play();
    quorinSdk.vibrate();
    quorinSdk.vibrate(1);
    expect(game.world.shakes).toEqual(SHAKES.includes(platform) ? ['short', 'long'] : []);
  });

  it.runIf(table.deliver)('gives what was bought earlier, also before the login', async () => {
    game = new HostGame(stage, table);
    table.deliver!('adcardsx10');
    await game.begin();
    await game.seconds(1);
    expect(game.vo.knapsackVo.has(Item.adcoupons_out)).toBe(10);
    table.deliver!('some words');
    await game.seconds(1);
    expect(game.vo.knapsackVo.has(Item.adcoupons_out)).toBe(10);
  });
});
