import { type ChildProcess, fork } from 'node:child_process';
import { cpSync } from 'node:fs';
import { availableParallelism, constants, setPriority } from 'node:os';
import { basename } from 'node:path';
import { build } from 'vite';
import { deleteFolderAtExit } from '../deleteFolderAtExit';

/** Each run of this program has its own folder, because several may run at the same time. */
const WORKER_FOLDER = `node_modules/.cache/play-${process.pid}`;
/** A fight that takes longer than this many minutes is considered stuck, and its process is ended. */
const MAX_FIGHT_MINUTES = 10;

interface Task<Plan, Outcome> {
  plan: Plan;
  done(outcome: Outcome): void;
}

/**
 * Simulates fights in several processes with low priority, by default one for each core. The environment variable
 * `PLAY_PROCESSES` sets another number. Each process runs the file `worker`, which receives the plans of its fights
 * through the function `runReceivedPlans`.
 */
export class WorkerPool<Plan extends object, Outcome extends { errors: string[] }> {
  private readonly waitingTasks: Task<Plan, Outcome>[] = [];
  private readonly idleProcesses: ChildProcess[] = [];
  private readonly workerProcesses = new Set<ChildProcess>();
  private readonly runningTasks = new Map<ChildProcess, Task<Plan, Outcome>>();
  private isShuttingDown = false;

  /** `crashedOutcome` is the outcome that is reported for a fight whose process has crashed. */
  private constructor(private readonly crashedOutcome: Outcome) {}

  /** Bundles the code of the workers and copies the assets, so that a rebuild in the meantime doesn't affect them. */
  static async create<Plan extends object, Outcome extends { errors: string[] }>(
    worker: string,
    crashedOutcome: Outcome,
  ): Promise<WorkerPool<Plan, Outcome>> {
    deleteFolderAtExit(WORKER_FOLDER);
    await build({
      configFile: false,
      logLevel: 'warn',
      publicDir: false,
      build: { ssr: worker, outDir: WORKER_FOLDER, emptyOutDir: true, minify: false, target: 'node20' },
    });
    cpSync('dist/resources', `${WORKER_FOLDER}/dist/resources`, { recursive: true });
    const pool = new WorkerPool<Plan, Outcome>(crashedOutcome);
    const processCount = Number(process.env.PLAY_PROCESSES) || availableParallelism();
    for (let i = 0; i < processCount; i++) pool.startWorker(basename(worker, '.ts'));
    return pool;
  }

  run(plan: Plan): Promise<Outcome> {
    return new Promise((resolve) => {
      this.waitingTasks.push({ plan, done: resolve });
      this.assignTasks();
    });
  }

  end(): void {
    this.isShuttingDown = true;
    for (const child of this.workerProcesses) child.kill();
  }

  private startWorker(worker: string): void {
    const child = fork(`${worker}.js`, { cwd: WORKER_FOLDER, execArgv: ['--max-semi-space-size=32'] });
    setPriority(child.pid!, constants.priority.PRIORITY_LOW);
    this.workerProcesses.add(child);
    child.on('message', (message: Outcome | 'ready') => {
      if (message !== 'ready') this.finishTask(child, message);
      this.idleProcesses.push(child);
      this.assignTasks();
    });
    child.on('exit', (code, signal) => {
      this.workerProcesses.delete(child);
      if (this.isShuttingDown) return;
      if (!this.runningTasks.has(child))
        throw new Error(`A worker could not open the game: ${signal ?? code}`);
      this.finishTask(child, { ...this.crashedOutcome, errors: [`The worker ended with ${signal ?? code}`] });
      this.startWorker(worker);
    });
  }

  private assignTasks(): void {
    while (this.idleProcesses.length > 0 && this.waitingTasks.length > 0) {
      const child = this.idleProcesses.pop()!;
      const task = this.waitingTasks.shift()!;
      const timeout = setTimeout(() => child.kill('SIGKILL'), MAX_FIGHT_MINUTES * 60_000);
      const onDone = (outcome: Outcome): void => {
        clearTimeout(timeout);
        task.done(outcome);
      };
      this.runningTasks.set(child, { plan: task.plan, done: onDone });
      child.send(task.plan);
    }
  }

  private finishTask(child: ChildProcess, outcome: Outcome): void {
    this.runningTasks.get(child)?.done(outcome);
    this.runningTasks.delete(child);
  }
}
