import { type ChildProcess, fork } from 'node:child_process';
import { cpSync } from 'node:fs';
import { availableParallelism, constants, setPriority } from 'node:os';
import { basename } from 'node:path';
import { build } from 'vite';
import { removeAtExit } from '../removeAtExit';

/** Of this run alone: others may play at the same time. */
const OUT = `node_modules/.cache/play-${process.pid}`;
/** A fight that takes so long has hung up. */
const MOST_MINUTES = 10;

interface Task<Plan, Outcome> {
  plan: Plan;
  done(outcome: Outcome): void;
}

/**
 * Plays fights in processes of their own, on whatever cores nobody else needs; the variable `CREW` says on how many at
 * most. Each process runs the file that takes the plans: see `work`.
 */
export class Crew<Plan extends object, Outcome extends { errors: string[] }> {
  private readonly waiting: Task<Plan, Outcome>[] = [];
  private readonly idle: ChildProcess[] = [];
  private readonly players = new Set<ChildProcess>();
  private readonly busy = new Map<ChildProcess, Task<Plan, Outcome>>();
  private isEnding = false;

  /** `lost` is the outcome of a fight whose process has died. */
  private constructor(private readonly lost: Outcome) {}

  /** The code as one file, and the assets as they are now: they may be built anew meanwhile. */
  static async gather<Plan extends object, Outcome extends { errors: string[] }>(
    worker: string,
    lost: Outcome,
  ): Promise<Crew<Plan, Outcome>> {
    removeAtExit(OUT);
    await build({
      configFile: false,
      logLevel: 'warn',
      publicDir: false,
      build: { ssr: worker, outDir: OUT, emptyOutDir: true, minify: false, target: 'node20' },
    });
    cpSync('dist/resources', `${OUT}/dist/resources`, { recursive: true });
    const crew = new Crew<Plan, Outcome>(lost);
    const size = Number(process.env.CREW) || availableParallelism();
    for (let i = 0; i < size; i++) crew.hire(basename(worker, '.ts'));
    return crew;
  }

  play(plan: Plan): Promise<Outcome> {
    return new Promise((done) => {
      this.waiting.push({ plan, done });
      this.handOut();
    });
  }

  end(): void {
    this.isEnding = true;
    for (const player of this.players) player.kill();
  }

  private hire(worker: string): void {
    const player = fork(`${worker}.js`, { cwd: OUT, execArgv: ['--max-semi-space-size=32'] });
    setPriority(player.pid!, constants.priority.PRIORITY_LOW);
    this.players.add(player);
    player.on('message', (message: Outcome | 'ready') => {
      if (message !== 'ready') this.finish(player, message);
      this.idle.push(player);
      this.handOut();
    });
    player.on('exit', (code, signal) => {
      this.players.delete(player);
      if (this.isEnding) return;
      if (!this.busy.has(player)) throw new Error(`No game opens: ${signal ?? code}`);
      this.finish(player, { ...this.lost, errors: [`The game ended with ${signal ?? code}`] });
      this.hire(worker);
    });
  }

  private handOut(): void {
    while (this.idle.length > 0 && this.waiting.length > 0) {
      const player = this.idle.pop()!;
      const task = this.waiting.shift()!;
      const alarm = setTimeout(() => player.kill('SIGKILL'), MOST_MINUTES * 60_000);
      const done = (outcome: Outcome): void => {
        clearTimeout(alarm);
        task.done(outcome);
      };
      this.busy.set(player, { plan: task.plan, done });
      player.send(task.plan);
    }
  }

  private finish(player: ChildProcess, outcome: Outcome): void {
    this.busy.get(player)?.done(outcome);
    this.busy.delete(player);
  }
}
