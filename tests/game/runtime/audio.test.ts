import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { AudioClip, host } from '#engine';
import { Stage } from '#engine/headless/stage';
import { Cfg } from '#game/config/Cfg';
import type { SoundRow } from '#game/config/SoundCfg';
import { Time } from '#game/framework/time/Time';
import { AudioManager, AudioType } from '#game/manager/AudioManager';
import { Manager } from '#game/manager/Manager';

const sound = (id: number, row: Partial<SoundRow>): SoundRow => ({
  ...{ id, define: '', path: `audio/${id}`, delta: 0, volume: 1, loop: false, type: 1 },
  ...row,
});
const rows = [
  sound(1, { type: 0, volume: 0.5 }),
  sound(2, { type: 0 }),
  sound(10, {}),
  sound(11, { delta: 0.2 }),
  sound(12, { loop: true, volume: 0 }),
  sound(13, {}),
  sound(14, {}),
];

const stage = Stage.create({
  resources: Object.fromEntries(rows.map((row) => [row.path, new AudioClip({ seconds: 1 })])),
});
afterAll(() => stage.end());

let audio: AudioManager;
let music: string[];
let effects: string[];

beforeEach(() => {
  Cfg.Sound.initByMap(Object.fromEntries(rows.map((row) => [row.id, row])));
  audio = new AudioManager();
  music = [];
  effects = [];
  vi.spyOn(host.audio, 'playMusic').mockImplementation((clip) => void music.push(clip.path));
  vi.spyOn(host.audio, 'playEffect').mockImplementation((clip) => effects.push(clip.path));
  vi.spyOn(host.audio, 'stopEffect').mockImplementation((handle) => void effects.push(`stop ${handle}`));
});

it('only plays the music that was requested last, and only while music is on', async () => {
  const slow = stage.loads.hold('audio/1');
  audio.playMusic(1);
  audio.playMusic(2);
  await stage.frames(3);
  slow.release();
  await stage.idle();
  expect(music).toEqual(['audio/2']);
  audio.setMusicEnable(false);
  audio.playMusic(1);
  await stage.idle();
  expect(music).toEqual(['audio/2']);
  audio.setMusicEnable(true);
  await stage.idle();
  expect(music).toEqual(['audio/2', 'audio/1']);
  audio.stopMusic();
  audio.setMusicEnable(true);
  await stage.idle();
  expect([audio.currMusicId, music.length]).toEqual([-1, 2]);
});

it('plays music that failed to load as soon as the network is back', async () => {
  const load = stage.loads.hold('audio/1');
  load.fail('offline');
  audio.playMusic(1);
  await stage.idle();
  load.release();
  Time.update(10);
  await stage.idle();
  expect(music).toEqual(['audio/1']);
});

it('pauses the music while music is disabled, and then continues where it stopped', async () => {
  const calls: string[] = [];
  vi.spyOn(host.audio, 'pauseMusic').mockImplementation(() => void calls.push('pause'));
  vi.spyOn(host.audio, 'resumeMusic').mockImplementation(() => void calls.push('resume'));
  audio.playMusic(1);
  await stage.idle();
  audio.setMusicEnable(false);
  audio.resumeMusic();
  expect(calls).toEqual(['pause']);
  audio.setMusicEnable(true);
  expect([calls, music]).toEqual([['pause', 'resume'], ['audio/1']]);
});

it('respects the minimum interval between two plays of an effect', async () => {
  audio.playAudio(10);
  audio.playAudio(11);
  await stage.idle();
  Time.update(0.1);
  audio.playAudio(11);
  Time.update(0.11);
  audio.playAudio(11);
  expect(effects).toEqual(['audio/10', 'audio/11', 'audio/11']);
});

it("doesn't play an effect that was stopped while it was loading, and loads a failed effect again", async () => {
  const volume = vi.spyOn(host.audio, 'setEffectsVolume');
  Manager.setting = { toggle: { audioValue: 0.5 } };
  audio.playAudio(12, AudioType.POSINDEX1);
  audio.stopAudio(AudioType.POSINDEX1);
  await stage.idle();
  expect(effects).toEqual([]);
  audio.playAudio(12, AudioType.POSINDEX1);
  expect([effects, volume.mock.lastCall]).toEqual([['audio/12'], [0.5]]);
  audio.playAudio(10, AudioType.POSINDEX1);
  audio.stopAudio(AudioType.POSINDEX1);
  await stage.idle();
  expect(effects).toContain('stop 1');

  const load = stage.loads.hold('audio/13');
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  effects.length = 0;
  audio.playAudio(13);
  load.fail('offline');
  await stage.idle();
  expect(warn).toHaveBeenCalled();
  load.release();
  audio.playAudio(13);
  await stage.idle();
  expect(effects).toEqual(['audio/13']);

  const late = stage.loads.hold('audio/14');
  audio.playAudio(14);
  await stage.seconds(4);
  late.release();
  await stage.idle();
  expect(effects).toEqual(['audio/13']);
});
