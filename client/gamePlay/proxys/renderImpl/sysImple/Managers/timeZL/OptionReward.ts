/*
 * Runs the pass whose main reward the player chooses, on top of what TimedPass provides. The
 * choice lives in the ChosenPass: at first a local pick made in OpRwdChoosePanel, later the locked
 * one from the state the pass has learnt. Drawing, clicks and buying ask isLocked which of the two
 * holds.
 */
import { MyFilters } from "#client/game/acg/render/sysTools/utils/MyFilters";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { YYBling } from "#client/game/acg/render/sysTools/utils/YYBling";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { provideManager } from "#sys/SysRef";
import { zhanling5UI } from "#ui/zhanling5UI";
import { MessageBox } from "../messageBox/MessageBox";
import { RDType } from "../Others/RDType";
import { RewardTagType } from "../reward/RewardTagType";
import { RewardType } from "../reward/RewardType";
import { ChosenPass } from "./ChosenPass";
import { mainRewards } from "./mainRewards";
import { OpRwdChoosePanel } from "./OpRwdChoosePanel";
import { TimedPass } from "./TimedPass";
import { TimeZLCmd } from "./TimeZLCmd";

/** How long the reward flashes when it is chosen, in milliseconds. */
const FLASH = 200;

/** The pass whose main reward the player chooses. */
export class OptionReward extends TimedPass<zhanling5UI> {
  /**
   * Narrows the type alone. A plain field could be set to undefined after super has returned,
   * which would lose the pass given to it.
   */
  declare readonly pass: ChosenPass;

  constructor() {
    super(zhanling5UI, "zhanling5", new ChosenPass(RewardType.OP_REWARD, WealthType.OP_REWARD), {
      family: 40,
      tab: RewardTagType.OP_REWARD,
      box: "boxOpRwd",
      tasks: 82,
      list: "info4",
      dots: {
        entrance: RDType.OP_REWARD,
        rewards: RDType.OP_REWARD_RWD,
        daily: RDType.OP_REWARD_DAILY,
        weekly: RDType.OP_REWARD_WEEK,
      },
    });
  }

  override getNoticeList(): string[] {
    // Adds the lock reply to the names the parent listens to; executeNotice handles it here and
    // leaves the rest to the parent.
    return [...super.getNoticeList(), TimeZLCmd.REQ_LOCK];
  }

  protected override executeNotice(notice: TotemNotice): void {
    if (notice.getName() === TimeZLCmd.REQ_LOCK) this.locked(notice.getBody());
    else super.executeNotice(notice);
  }

  private locked({ errcode }: netData.stZixuanZhanling): void {
    SendMsgTools.msgByOper(TimeZLCmd.REQ_LOCK, errcode);
    // What follows is mere display, so an error or a closed panel ends it. The pass takes its lock
    // from the state given to learn, not from this reply.
    if (errcode || !this.isOpen) return;
    const { imgOpRwd } = this._ui;
    imgOpRwd.filters = [MyFilters.whiteFilter];
    timer.once(FLASH, imgOpRwd, () => (imgOpRwd.filters = []));
  }

  override initPanel(): void {
    super.initPanel();
    YYBling.register(this._ui.imgTipSelectCus);
  }

  protected override render(scrolls = false): void {
    super.render(scrolls);
    const { imgOpRwd, imgTipSelectCus, btnLockCus } = this._ui;
    const { choice, isLocked } = this.pass;
    imgTipSelectCus.visible = !isLocked;
    // Locking needs a choice and can't be repeated, so the button is off both before the first
    // pick and after the lock.
    btnLockCus.disabled = isLocked || !choice;
    btnLockCus.label = isLocked ? "已锁定" : "锁定";
    // Choice 2 reads index 1. Choice 0 reads index -1, which is undefined, and the icon drawn
    // earlier is then removed.
    const reward = mainRewards()[choice - 1];
    if (!reward) return UITools.removeIcon(imgOpRwd)?.destroy();
    // until it is chosen for good, a click leads to the others
    UITools.showItem(imgOpRwd, reward).mouseEnabled = isLocked;
  }

  override mouse_click(event: ClickEvent): void {
    super.mouse_click(event);
    const { target } = event;
    const { imgOpRwd, imgTipSelectCus, btnLockCus } = this._ui;
    if (target === btnLockCus) this.lock();
    // the rows have a sign with the same meaning
    const leads = target === imgOpRwd || target === imgTipSelectCus || target.name === "imgBuy";
    // Once locked, these targets no longer open the choice.
    if (leads && !this.pass.isLocked) this.choose();
  }

  private choose(): void {
    // The callback runs after the panel has stored the choice, so this render already shows the
    // new reward.
    OpRwdChoosePanel.getMe().showMe(this.pass, () => this.render(true));
  }

  private lock(): void {
    const { choice: type } = this.pass;
    // The request goes out only when the player confirms, and type carries the choice counted from
    // 1.
    MessageBox.showMsg("锁定后无法再切换奖励，是否锁定？", () => this.sendRpcNotice(TimeZLCmd.REQ_LOCK, { type }));
  }

  protected override buyPass(): void {
    // Buying waits for the lock, not just for a choice: a local pick still gets the message.
    if (this.pass.isLocked) super.buyPass();
    else SendMsgTools.message("请先锁定主要奖励");
  }
}

// Runs when the module is imported, so it has to be loaded before the manager can be found under
// this name.
provideManager("optionReward", OptionReward);
