import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { TaskModel } from './TaskModel';

/** The lobby's tabs to which a task's button leads, by `gotoId`. */
const TABS: Record<number, number | undefined> = { 1: 2, 2: 0, 4: 0, 5: 3, 6: 2, 7: 2, 11: 0 };
const CHAPTER = 1;

/** Counts what the game tells of the player. Nobody makes it: its line in the module launcher would switch it on. */
export class TaskController extends MVC.MController<TaskModel> {
  constructor() {
    super();
    this.setup(TaskModel.instance);
    this.changeListener(true);
  }

  override get classname(): string {
    return 'TaskController';
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Login_Finish, this.loginFinish, this);
    Notifier.changeListener(on, ListenID.Task_OpenMainView, this.open, this);
    Notifier.changeListener(on, ListenID.Task_UpdateProgress, this.count, this);
    Notifier.changeListener(on, ListenID.Task_Jump, this.jump, this);
    Notifier.changeListener(on, ListenID.Task_ClearData, this.clear, this);
  }

  private loginFinish(): void {
    this.mode.updateRedpoints();
  }

  private open(): void {
    UIManager.Open('ui/task/TaskView');
  }

  private count(type: number, amount?: number): void {
    this.mode.insertTask(type, amount);
  }

  private clear(period: number): void {
    this.mode.clearTaskData(period);
  }

  private jump(type: number): void {
    const { gotoId = 0 } = Cfg.TaskType.get(type) ?? {};
    const tab = TABS[gotoId];
    if (tab !== undefined) Notifier.send(ListenID.JumpOpenMainView, tab);
    if (gotoId === CHAPTER) Notifier.send(ListenID.FightHightRound);
  }
}
