import { Component, component, field, Label, Node, ProgressBar, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { TaskRow } from '#game/config/TaskCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { TaskModel, TaskStatus } from './TaskModel';

/** Displays a task with its goal and progress. A button or a mark shows its status. */
@component('TaskItem')
export class TaskItem extends Component {
  @field(Label) desc!: Label;
  @field(Sprite) frame!: Sprite;
  @field(Sprite) icon!: Sprite;
  @field(Label) count!: Label;
  @field(ProgressBar) bar!: ProgressBar;
  @field(Label) progress!: Label;
  @field(Node) btnGet!: Node;
  @field(Node) btnGoto!: Node;
  @field(Node) isGet!: Node;

  private task!: Readonly<TaskRow>;

  show(task: Readonly<TaskRow>): void {
    this.task = task;
    const model = TaskModel.instance;
    const [target] = task.value;
    const reached = Math.min(model.getCount(task), target);
    const [id, num] = task.rewards[0];
    this.desc.string = task.desc;
    this.count.string = `x${num}`;
    this.bar.progress = reached / target;
    this.progress.string = `${reached}/${target}`;
    const { icon, rarity } = Cfg.CurrencyConfig.get(id)!;
    void Manager.loader.loadSpriteToSprit(icon, this.icon, this.node);
    void Manager.loader.loadSpriteToSprit(GameSeting.getRarity(rarity).blockImg, this.frame, this.node);
    const status = model.getTaskStatus(task);
    this.btnGet.setActive(status === TaskStatus.Claimable);
    this.btnGoto.setActive(status === TaskStatus.InProgress);
    this.isGet.setActive(status === TaskStatus.Claimed);
  }

  /** Click handler for the button that claims the reward. */
  onGet(): void {
    TaskModel.instance.claimTaskReward(this.task);
  }

  /** Click handler for the button that leads to the page for this task. */
  onGoto(): void {
    UIManager.Close('ui/task/TaskView');
    Notifier.send(ListenID.Task_Jump, this.task.type);
  }
}
