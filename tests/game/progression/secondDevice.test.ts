import { afterAll, expect, it } from 'vitest';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import type { Entries } from '#game/save/device';
import { isProgressUnchanged } from '#game/save/progress';
import { EPlatform } from '#game/sdk/QuorinSdk/EPlatform';
import { parseJsonObject } from '#game/vo/fields';
import { SimulatedPlatformState, simulatePlatform } from '../../../tools/platforms/SimulatedPlatformState';
import { simulatedPlatforms } from '../../../tools/platforms/simulatedPlatforms';
import { startGame } from '../runtime/startGame';

/** The second device is used a few hours later, on a new day, but before all energy is restored. */
const EVENING_MS = new Date(2026, 0, 15, 22).getTime();
const NEXT_DAY_MS = new Date(2026, 0, 16, 2).getTime();
const DAY_LENGTH_MS = 86_400_000;
const RECOMMENDATION_CODE = 'friend';
const HINT =
  'These fields count as progress. If the player can earn or spend something there, add the button to ' +
  '`SKIPPED_BUTTONS`. Otherwise, add the field to `FIELDS_NOT_COUNTED_AS_PROGRESS`.';

// Douyin has a cloud save, and more buttons in the lobby than any other platform.
const douyin = simulatedPlatforms.find(({ platform }) => platform === 'BYTE_DANCE')!;
const platformState = new SimulatedPlatformState();
platformState.launch = { query: { feed_game_extra: RECOMMENDATION_CODE } };
afterAll(simulatePlatform(douyin, platformState));

/** Starts the game on a device with this save, and opens the lobby unless the player is new. */
async function startOnDevice(save: Entries, startTime: number, hasHomeScreenIcon: boolean) {
  Object.assign(platformState, { storage: new Map(save), hasHomeScreenIcon });
  const { headlessGame, launcher, Manager, waitForLobby } = await startGame({ startTime }, undefined, 'all');
  const { getAdapterClasses } = await import('#game/sdk/QuorinSdk/adapter/adapters');
  Object.assign(getAdapterClasses(), await import('#game/sdk/QuorinSdk/adapter/ByteDance'));
  launcher.CustomPlatform = EPlatform.BYTE_DANCE;
  await waitForLobby();
  await headlessGame.runSeconds(3);
  const { saveChangedBagsAndRecords } = await import('#game/save/DelayedSave');
  const getSave = (): Entries => {
    saveChangedBagsAndRecords();
    return new Map(Object.entries(Manager.storage.getAll()));
  };
  return { headlessGame, Manager, getSave };
}

/** Removes all fields that the player hasn't used yet, as if a later update had added them. */
const removeUnusedFields = (save: Entries): Entries =>
  new Map(
    [...save].map(([key, text]) => {
      const isUsed = ([, value]: [string, unknown]) =>
        !['0', 'false', '""', '[]', '{}'].includes(JSON.stringify(value));
      const fields = Object.entries(parseJsonObject(text)).filter(isUsed);
      return [key, fields.length > 0 ? JSON.stringify(Object.fromEntries(fields)) : text];
    }),
  );

/** Returns the entries and fields that count as progress, for example "userdata: knifePassLv". */
const findProgress = (before: Entries, now: Entries): string[] =>
  [...new Set([...before.keys(), ...now.keys()])].flatMap((key) => {
    const hasChanged = (select: (save: Entries) => Entries) =>
      !isProgressUnchanged(select(before), select(now));
    if (!hasChanged((save) => new Map([...save].filter(([name]) => name === key)))) return [];
    const getFields = (save: Entries) => parseJsonObject(save.get(key));
    const fields = Object.keys({ ...getFields(before), ...getFields(now) }).filter((field) =>
      hasChanged((save) => new Map([[key, JSON.stringify({ [field]: getFields(save)[field] })]])),
    );
    return fields.length > 0 ? fields.map((field) => `${key}: ${field}`) : [key];
  });

it.each(['new', 'middle', 'rich'])(
  'a %s player who only looks around on a second device makes no progress there',
  async (player) => {
    const first = await startOnDevice(new Map(), EVENING_MS, false);
    const { leaveLevel } = await import('../miniGames/miniGameFixtures');
    await leaveLevel(first.headlessGame);
    const { loadSampleProgress } = await import('../../../tools/shot/playerStates');
    loadSampleProgress(player);
    // Use some of what the game restores or resets later.
    const { storage, vo } = first.Manager;
    vo.knapsackVo.setVal(CurrencyConfigDefine.Energy, 5);
    for (const usedCodeFlag of ['isGetCodeDay', 'isGetCodeWeek']) storage.setString(usedCodeFlag, 'true');
    vo.userVo.recommendCode = [{ time: EVENING_MS, code: RECOMMENDATION_CODE, receive: 1 }];
    const save = removeUnusedFields(first.getSave());
    first.headlessGame.end();

    const { headlessGame, getSave } = await startOnDevice(save, NEXT_DAY_MS, true);
    const { visitEverything } = await import('./visitEverything');
    /** The place where each field first counted as progress. */
    const progress: Record<string, string> = {};
    const checkSave = (place: string) => {
      for (const field of findProgress(save, getSave())) progress[field] ??= place;
    };
    checkSave('login');
    await visitEverything(headlessGame, checkSave);
    headlessGame.currentTimeMs += DAY_LENGTH_MS;
    await headlessGame.runSeconds(1);
    checkSave('midnight');
    headlessGame.end();
    expect(progress, HINT).toEqual({});
  },
);
