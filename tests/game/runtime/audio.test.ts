import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { AudioClip, platform } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { Cfg } from '#game/config/Cfg';
import type { SoundRow } from '#game/config/SoundCfg';
import { Time } from '#game/framework/time/Time';
import { AudioManager, AudioType } from '#game/manager/AudioManager';
import { Manager } from '#game/manager/Manager';

const createSoundRow = (id: number, row: Partial<SoundRow>): SoundRow => ({
  ...{ id, define: '', path: `audio/${id}`, delta: 0, volume: 1, loop: false, type: 1 },
  ...row,
});
const soundRows = [
  createSoundRow(1, { type: 0, volume: 0.5 }),
  createSoundRow(2, { type: 0 }),
  createSoundRow(10, {}),
  createSoundRow(11, { delta: 0.2 }),
  createSoundRow(12, { loop: true, volume: 0 }),
  createSoundRow(13, {}),
  createSoundRow(14, {}),
];

const game = HeadlessGame.create({
  resources: Object.fromEntries(soundRows.map((row) => [row.path, new AudioClip({ seconds: 1 })])),
});
afterAll(() => game.end());

let audio: AudioManager;
let playedMusicPaths: string[];
let soundEffectLog: string[];

beforeEach(() => {
  Cfg.Sound.initByMap(Object.fromEntries(soundRows.map((row) => [row.id, row])));
  audio = new AudioManager();
  playedMusicPaths = [];
  soundEffectLog = [];
  vi.spyOn(platform.audio, 'playMusic').mockImplementation((clip) => void playedMusicPaths.push(clip.path));
  vi.spyOn(platform.audio, 'playEffect').mockImplementation((clip) => soundEffectLog.push(clip.path));
  vi.spyOn(platform.audio, 'stopEffect').mockImplementation(
    (handle) => void soundEffectLog.push(`stop ${handle}`),
  );
});

it('only plays the music that was requested last, and only while music is on', async () => {
  const slowLoad = game.loadInterceptor.hold('audio/1');
  audio.playMusic(1);
  audio.playMusic(2);
  await game.runFrames(3);
  slowLoad.release();
  await game.runUntilIdle();
  expect(playedMusicPaths).toEqual(['audio/2']);
  audio.setMusicEnable(false);
  audio.playMusic(1);
  await game.runUntilIdle();
  expect(playedMusicPaths).toEqual(['audio/2']);
  audio.setMusicEnable(true);
  await game.runUntilIdle();
  expect(playedMusicPaths).toEqual(['audio/2', 'audio/1']);
  audio.stopMusic();
  audio.setMusicEnable(true);
  await game.runUntilIdle();
  expect([audio.currMusicId, playedMusicPaths.length]).toEqual([-1, 2]);
});

it('plays music that failed to load once the network is back', async () => {
  const load = game.loadInterceptor.hold('audio/1');
  load.fail('offline');
  audio.playMusic(1);
  await game.runUntilIdle();
  load.release();
  Time.update(10);
  await game.runUntilIdle();
  expect(playedMusicPaths).toEqual(['audio/1']);
});

it('pauses the music while music is disabled, and then continues where it stopped', async () => {
  const calls: string[] = [];
  vi.spyOn(platform.audio, 'pauseMusic').mockImplementation(() => void calls.push('pause'));
  vi.spyOn(platform.audio, 'resumeMusic').mockImplementation(() => void calls.push('resume'));
  audio.playMusic(1);
  await game.runUntilIdle();
  audio.setMusicEnable(false);
  audio.resumeMusic();
  expect(calls).toEqual(['pause']);
  audio.setMusicEnable(true);
  expect([calls, playedMusicPaths]).toEqual([['pause', 'resume'], ['audio/1']]);
});

it('respects the minimum interval between two plays of an effect', async () => {
  audio.playAudio(10);
  audio.playAudio(11);
  await game.runUntilIdle();
  Time.update(0.1);
  audio.playAudio(11);
  Time.update(0.11);
  audio.playAudio(11);
  expect(soundEffectLog).toEqual(['audio/10', 'audio/11', 'audio/11']);
});

it("doesn't play an effect that was stopped while it was loading, and loads a failed effect again", async () => {
  const volume = vi.spyOn(platform.audio, 'setEffectsVolume');
  Manager.setting = { toggle: { audioValue: 0.5 } };
  audio.playAudio(12, AudioType.POSINDEX1);
  audio.stopAudio(AudioType.POSINDEX1);
  await game.runUntilIdle();
  expect(soundEffectLog).toEqual([]);
  audio.playAudio(12, AudioType.POSINDEX1);
  expect([soundEffectLog, volume.mock.lastCall]).toEqual([['audio/12'], [0.5]]);
  audio.playAudio(10, AudioType.POSINDEX1);
  audio.stopAudio(AudioType.POSINDEX1);
  await game.runUntilIdle();
  expect(soundEffectLog).toContain('stop 1');

  const load = game.loadInterceptor.hold('audio/13');
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  soundEffectLog.length = 0;
  audio.playAudio(13);
  load.fail('offline');
  await game.runUntilIdle();
  expect(warn).toHaveBeenCalled();
  load.release();
  audio.playAudio(13);
  await game.runUntilIdle();
  expect(soundEffectLog).toEqual(['audio/13']);

  const lateLoad = game.loadInterceptor.hold('audio/14');
  audio.playAudio(14);
  await game.runSeconds(4);
  lateLoad.release();
  await game.runUntilIdle();
  expect(soundEffectLog).toEqual(['audio/13']);
});
