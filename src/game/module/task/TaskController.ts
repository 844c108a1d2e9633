import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { TaskModel } from './TaskModel';

/** Index of the lobby tab that a task's button opens, keyed by the task type's `gotoId`. */
const LOBBY_TAB_BY_TASK_LINK_ID: Record<number, number | undefined> = {
  1: 2,
  2: 0,
  4: 0,
  5: 3,
  6: 2,
  7: 2,
  11: 0,
};
const CHAPTER_TASK_LINK_ID = 1;

/**
 * Counts the player's task progress. This controller is currently not created. Creating it in the module launcher would
 * enable the tasks.
 */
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
    Notifier.changeListener(on, ListenID.Login_Finish, this.mode.updateBadges, this.mode);
    Notifier.changeListener(on, ListenID.Task_OpenMainView, this.open, this);
    Notifier.changeListener(on, ListenID.Task_UpdateProgress, this.mode.insertTask, this.mode);
    Notifier.changeListener(on, ListenID.Task_Jump, this.openPageForTask, this);
    Notifier.changeListener(on, ListenID.Task_ClearData, this.mode.clearTaskData, this.mode);
  }

  private open(): void {
    UIManager.Open('ui/task/TaskView');
  }

  private openPageForTask(type: number): void {
    const { gotoId = 0 } = Cfg.TaskType.get(type) ?? {};
    const tab = LOBBY_TAB_BY_TASK_LINK_ID[gotoId];
    if (tab !== undefined) Notifier.send(ListenID.JumpOpenMainView, tab);
    if (gotoId === CHAPTER_TASK_LINK_ID) Notifier.send(ListenID.FightHightRound);
  }
}
