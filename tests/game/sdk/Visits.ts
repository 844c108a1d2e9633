import { type Host, log, storage, system } from '#engine';
import { Stage } from '#engine/headless/stage';
import { Time } from '#game/framework/time/Time';
import { SdkAlertAdapter } from '#game/sdk/QuorinSdk/relays';
import { VoManager } from '#game/vo/VoManager';
import { logIn } from './logIn';
import { Office } from './Office';
import { TestHost } from './TestHost';

export type Player = 'ann' | 'bob';

/** What fails from one second of each page until another one: all entries of the device, or one. */
export interface Failure {
  what: 'reads' | 'writes' | 'lost writes' | 'network' | 'answers';
  from: number;
  to: number;
  entry?: string;
}

export interface Visit {
  /** Whom the host names at the login. When that is nobody, the game of him who played last goes on. */
  as?: Player;
  /** Whom it names in which second after that. */
  named?: [Player, number];
  /** The seconds in which something is earned. */
  earns?: number[];
  fails?: Failure[];
  /** Hours by which the clocks are set before. */
  clock?: number;
  seconds?: number;
  /** Without a word to the game. */
  isKilled?: boolean;
}

/** So many seconds does a start wait for what it has to read. */
const PATIENCE = 4.5;

/** Then a visit may cost what is earned in it, and nothing else. */
function failsForGood(fails: readonly Failure[], seconds: number): boolean {
  const reads = fails.filter(({ what }) => what === 'reads');
  const deaf = reads.reduce((sum, { from, to }) => sum + to - from, 0);
  // The note on who played last is of no weight alone.
  const isDeaf = deaf > PATIENCE && reads.some(({ entry }) => entry !== 'dragonPlayer');
  return isDeaf || fails.some(({ what, to }) => what.endsWith('writes') && to >= seconds);
}

const thingsIn = (text: string): string[] => text.match(/thing\d+-\w+/g) ?? [];

/** Two players visit one device, which may fail. Whatever they should have and don't, or have and shouldn't, is `wrong`. */
export class Visits {
  readonly wrong: string[] = [];
  private readonly office = new Office();
  private readonly stage = Stage.create({ http: (request) => this.ask(request) });
  /** Whose each thing is that has to last. Nobody's are his who gets a name first. */
  private readonly owners = new Map<string, string>();
  private count = 0;
  private fails: Failure[] = [];
  private page = 0;
  private opened = 0;
  private isReloaded = false;
  private isAsked = false;

  constructor() {
    const { host } = this.stage;
    host.store = this.failing(host.store);
    host.reload = () => {
      this.isReloaded = true;
    };
    // Who is asked for a new page plays on.
    SdkAlertAdapter.showAlert = () => {
      if (this.isAsked) this.wrong.push('Somebody is asked twice');
      this.isAsked = true;
    };
    log.error = log.warn = () => {};
  }

  /** What is wrong after these visits, and after a calm one of each player. */
  static async after(visits: readonly Visit[]): Promise<string[]> {
    const { warn } = log;
    const story = new Visits();
    try {
      for (const visit of visits) await story.pay(visit);
      for (const as of ['ann', 'bob', 'ann'] as const) await story.pay({ as });
    } catch (error) {
      story.wrong.push(String(error));
    } finally {
      system.emit('show');
      TestHost.openId = 'player-1';
      Time.reset();
      story.stage.end();
      log.warn = warn;
    }
    return story.wrong;
  }

  private async pay(visit: Visit): Promise<void> {
    // An hour later, as far as the clocks know.
    const skipped = (1 + (visit.clock ?? 0)) * 3600;
    this.stage.now += skipped * 1000;
    this.office.seconds += skipped;
    let next = visit;
    for (let pages = 0; await this.open(next); pages++) {
      if (pages > 0) {
        this.wrong.push('The game begins anew again and again');
        return;
      }
      // A host that names nobody at first does so each time.
      if (next.as && next.named) next = { ...next, as: next.named[0], named: undefined };
    }
  }

  /** One page, until it is closed or begins anew: then true. */
  private async open(visit: Visit): Promise<boolean> {
    const { as = '', named, earns = [], fails = [], seconds = 12, isKilled } = visit;
    this.page++;
    this.opened = this.stage.now;
    this.fails = fails;
    this.isReloaded = this.isAsked = false;
    const isCalm = !failsForGood(fails, seconds);
    const fresh: string[] = [];

    system.emit('show');
    TestHost.openId = as;
    await logIn(this.stage);
    const vo = VoManager.instance;
    if (isCalm) this.look(as);
    const owner = storage.owner || vo.userVo.openId;
    const isOthers = !!named && !!owner && named[0] !== owner;
    for (let second = 0; second < seconds && !this.isReloaded; second++) {
      if (named?.[1] === second) vo.openId = named[0];
      if (earns.includes(second) && !this.isReloaded) fresh.push(...this.earn());
      await this.step(1);
    }
    if (!isKilled && !this.isReloaded) {
      system.emit('hide');
      await this.step(0.1);
    }

    const { isGetData } = vo;
    if (isCalm && this.isReloaded && !isOthers) this.wrong.push('The game begins anew for nothing');
    if (!this.isReloaded && !this.isAsked && !isGetData)
      this.wrong.push('Somebody plays for nothing, and isn’t told');
    // Who makes way for another player keeps what the device takes, if his record says whose it is.
    const isRefused = this.isFailing('writes') || this.isFailing('lost writes');
    const isCutOff = this.isReloaded ? isRefused : !isGetData;
    const stored = thingsIn(JSON.stringify([...this.stage.store, this.office.saved]));
    const hasRecord = this.stage.store.has(`dragon.${storage.nameOf('userdata')}`);
    const isKept = (thing: string) => isCalm && (!isCutOff || (hasRecord && stored.includes(thing)));
    for (const thing of fresh) if (!isKept(thing)) this.owners.delete(thing);
    this.adopt(JSON.parse(this.stage.store.get('dragon.userdata')?.slice(1) ?? '{}').openId);
    return this.isReloaded;
  }

  /** Something in the bag, and something in the record. */
  private earn(): string[] {
    const { knapsackVo, userVo } = VoManager.instance;
    const name = `thing${++this.count}`;
    knapsackVo.addGoods(`${name}-bag`);
    userVo.unLockMode.push(`${name}-record`);
    const things = [`${name}-bag`, `${name}-record`];
    for (const thing of things) this.owners.set(thing, storage.owner || userVo.openId);
    return things;
  }

  private look(player: string): void {
    if (!player || this.isReloaded) return;
    this.adopt(player);
    const { knapsackVo, userVo } = VoManager.instance;
    const seen = new Set(thingsIn(JSON.stringify([knapsackVo.list, userVo.unLockMode])));
    for (const [thing, owner] of this.owners) {
      if (owner === player && !seen.has(thing)) this.wrong.push(`${player} has lost ${thing}`);
      if (owner !== player && seen.has(thing)) this.wrong.push(`${player} has ${owner}’s ${thing}`);
    }
  }

  private adopt(player?: string): void {
    if (player) for (const [thing, owner] of this.owners) if (!owner) this.owners.set(thing, player);
  }

  private async step(seconds: number): Promise<void> {
    Time.update(seconds);
    await this.stage.frame(seconds);
  }

  private isNow({ from, to }: Failure): boolean {
    const second = (this.stage.now - this.opened) / 1000;
    return from <= second && second < to;
  }

  private isFailing(what: Failure['what'], key?: string): boolean {
    const fails = this.fails.filter((failure) => failure.what === what && this.isNow(failure));
    return fails.some(({ entry = '' }) => key === undefined || key.endsWith(entry));
  }

  /** The answers to an earlier page never come. */
  private async ask(request: Parameters<Host['http']>[0]): ReturnType<Host['http']> {
    const { page } = this;
    if (this.isFailing('network')) throw new Error('offline');
    const answer = await this.office.http(request);
    if (page !== this.page) return new Promise<never>(() => {});
    if (this.isFailing('answers')) throw new Error('The answer was lost');
    return answer;
  }

  private failing(store: Host['store']): Host['store'] {
    const check = (what: Failure['what'], key: string) => {
      if (this.isFailing(what, key)) throw new Error(`No ${what}`);
    };
    return {
      get(key) {
        check('reads', key);
        return store.get(key);
      },
      set: (key, value) => {
        check('writes', key);
        if (!this.isFailing('lost writes', key)) store.set(key, value);
      },
      remove(key) {
        check('writes', key);
        store.remove(key);
      },
      keys() {
        check('reads', '');
        return store.keys();
      },
    };
  }
}
