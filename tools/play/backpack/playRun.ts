import { type Node, touches } from '#engine';
import type { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import type { FightBuffView } from '#game/module/fight/buff/view/FightBuffView';
import { Game } from '#game/module/fight/Game';
import { BackHeroProp } from '#game/module/ModeBackpackHero/game/BackHeroProp';
import type { PackWorld } from '#game/module/ModeBackpackHero/game/PackWorld';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';
import type { M20_Fight_PackView } from '#game/module/ModeBackpackHero/view/M20_Fight_PackView';
import { LEARNED } from '#game/module/ModeBackpackHero/view/pack/PackLesson';
import { toughnessPower } from '../../../assets/tables/waves/backpack';
import { wear } from '../chapters/outfit';
import { beside, button, openPopUps } from '../chapters/popUps';
import type { Page } from '../Page';
import { Packer } from './Packer';
import type { RunOutcome, RunPlan } from './plan';
import { Wounds } from './Wounds';
import { worthOfCard } from './worth';

const VIEWS = 'ui/ModeBackpackHero/';
const PACK = `${VIEWS}M20_Fight_PackView`;
/** As on a slow phone. */
const STEP = 1 / 20;
/** While the run stands still. */
const LONG_STEP = 0.1;
/** Seconds for which nothing happens until the run is stuck, and of all its waves. */
const LONGEST_WAIT = 20;
const LONGEST_RUN = 1800;
/** So many cooldowns, and seconds for everybody else, are time enough for anybody. */
const PATIENCE = { cooldowns: 3, turns: 5 };
/** He has been taught already. */
const SOME_FIGHTS = 10;

type Answer = (view: MVC.BaseView) => Node | undefined;

const chooseCard =
  (isCareless: boolean): Answer =>
  (view) => {
    const { itemList } = view as FightBuffView;
    if (!itemList.every(({ isCanClick }) => isCanClick)) return undefined;
    if (isCareless) return itemList[0]?.node;
    const pack = (Game.mgr as PackWorld).packView as M20_Fight_PackView;
    const worths = itemList.map(({ config }) => worthOfCard(config, pack));
    return itemList[worths.indexOf(Math.max(...worths))]?.node;
  };

/** Plays a chapter as a backpack battle, by touch and without videos. */
export async function playRun(page: Page, plan: RunPlan): Promise<RunOutcome> {
  wear(plan);
  Manager.vo.userVo.gameCount = SOME_FIGHTS;
  ModeBackpackHeroModel.instance.fightinfopack.setVal(LEARNED);
  const world = await page.enter<PackWorld>(Game.Mode.BACKPACKHERO, plan.lvid, plan.seed);
  for (const row of world.bronMonsterMgr!.MonsterLv) {
    const factor = (plan.toughness ?? 1) ** toughnessPower(row.round);
    row.hp *= factor;
    if (row.sheild) row.sheild = factor * Number(row.sheild);
  }
  return new Run(page, world, plan.who === 'careless').play();
}

class Run {
  private outcome: RunOutcome | null = null;
  private packer: Packer | null = null;
  private fought = 0;
  private waited = 0;
  private readonly acted = watchActs();
  private readonly wounds = new Wounds();
  /** Seconds for which those who haven't acted in this wave saw somebody. */
  private readonly ready = new Map<BackHeroProp, number>();
  private readonly idle = new Set<string>();
  private readonly answers: Record<string, Answer | undefined>;

  constructor(
    private readonly page: Page,
    private readonly world: PackWorld,
    private readonly isCareless: boolean,
  ) {
    this.answers = {
      [`${VIEWS}M20_FightBuffView`]: chooseCard(isCareless),
      [`${VIEWS}M20_Fight_Equip5View`]: button('0'),
      [`${VIEWS}M20_Pop_Revive`]: button('onClickGiveUp'),
      [`${VIEWS}M20_Pop_GameWIn`]: button('onClickReward'),
      [`${VIEWS}M20_Pop_GameFail`]: button('onClickReward'),
      'ui/common/alert/SelectAlert': button('onConfirm'),
    };
  }

  async play(): Promise<RunOutcome> {
    const { page, world } = this;
    while (Game.mgr === world || openPopUps().length > 0) {
      if (this.waited > LONGEST_WAIT || this.fought > LONGEST_RUN || this.packer?.isLost) {
        page.errors.push(`Stuck: ${this.situation}`);
        await page.leave();
        break;
      }
      const [path, view] = openPopUps().at(-1) ?? [];
      if (path && view) await this.answer(path, view);
      else if (Game.mgr === world && world.gameState === Game.State.START) await this.fightOn();
      else await this.wait(LONG_STEP);
    }
    return { ...(this.outcome ?? this.result(false)), errors: [...page.errors] };
  }

  private get situation(): string {
    const { batchNum, gameState, monsterMap } = this.world;
    const views = openPopUps().map(([path]) => path);
    return [`wave ${batchNum}`, Game.State[gameState], `${monsterMap.size} monsters`, ...views].join(', ');
  }

  private result(won: boolean): RunOutcome {
    const { fought, idle, world, wounds } = this;
    const { lost, worst } = wounds;
    return { won, wave: world.batchNum, fought, lost, worst, idle: [...idle], errors: [] };
  }

  // ── Waves

  private async fightOn(): Promise<void> {
    const { acted, page, world } = this;
    if (this.packer) {
      this.packer = null;
      acted.clear();
      this.wounds.begin(world.mainRole!, world.batchNum);
      this.ready.clear();
    }
    this.waited = 0;
    this.fought += STEP;
    await page.stage.frame(STEP);
    if (world.mainRole) this.wounds.look(world.mainRole, this.fought);
    for (const fighter of world.curBackHeroProp) {
      const { firstSkill, mergeCfg } = fighter;
      if (!firstSkill || acted.has(fighter)) continue;
      const sees = world.getTarget({ target: fighter, radius: firstSkill.dis, maxNum: 1 }).length > 0;
      const seconds = (this.ready.get(fighter) ?? 0) + (sees ? STEP : 0);
      this.ready.set(fighter, seconds);
      if (seconds > PATIENCE.cooldowns * firstSkill.cutVo.cd + PATIENCE.turns) this.idle.add(mergeCfg.name);
    }
  }

  // ── What is open

  private async answer(path: string, view: MVC.BaseView): Promise<void> {
    if (path === PACK) {
      await this.pack(view as M20_Fight_PackView);
      return;
    }
    if (path.endsWith('GameWIn')) this.outcome ??= this.result(true);
    if (path.endsWith('Revive') || path.endsWith('GameFail')) this.outcome ??= this.result(false);
    const answer = this.answers[path];
    const target = (answer ?? button('close'))(view);
    if (target ? touches.reaches(target) : !answer) await this.page.stage.tap(target ?? beside());
    await this.wait(LONG_STEP);
  }

  private async pack(view: M20_Fight_PackView): Promise<void> {
    this.packer ??= new Packer(this.page.stage, view, this.isCareless);
    if (await this.packer.next()) return;
    await this.packer.start();
    await this.wait(5 * LONG_STEP);
  }

  private async wait(seconds: number): Promise<void> {
    this.waited += seconds;
    await this.page.stage.frames(Math.round(seconds / LONG_STEP), LONG_STEP);
  }
}

const { onSkill } = BackHeroProp.prototype;

/** Everybody who starts a skill from now on. */
function watchActs(): Set<BackHeroProp> {
  const acted = new Set<BackHeroProp>();
  BackHeroProp.prototype.onSkill = function (skill) {
    acted.add(this);
    onSkill.call(this, skill);
  };
  return acted;
}
