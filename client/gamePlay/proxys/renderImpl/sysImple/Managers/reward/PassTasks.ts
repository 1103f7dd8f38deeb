import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { type OperHandler, SendMsgTools, SILENT } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { PassTaskType } from "#client/gamePlay/rules/passTasks";
import { timer } from "#engine/Timer";
import { stQueryAccomplishmentReward } from "#messages/codes";
import { SysRef } from "#sys/SysRef";
import { TimeZLCmd } from "../timeZL/TimeZLCmd";
import { PASS_LEVEL } from "./Pass";
import { isDue, type PassDuty } from "./PassTaskCell";

type Round = netData.stAccomplishmentRound;

/** The same tasks come back some days later: in another round, or what was claimed no longer is. */
function comesBack(before: Round | undefined, now: Round): boolean {
  return before?.round !== now.round || (before.bitlog & ~now.bitlog) !== 0;
}

/** Tasks that are claimed within so many milliseconds are told of in one line, and newcomers hear nothing of them. */
const TOGETHER = 3000;
let quietUntil = 0;

const tellTogether: OperHandler = (_id, code) => {
  if (code !== stQueryAccomplishmentReward.EC_SUCC) return undefined;
  const isTold = timer.now < quietUntil || MyLogicData.getLevel() < PASS_LEVEL;
  quietUntil = timer.now + TOGETHER;
  return isTold ? SILENT : undefined;
};

/** The tasks of a pass, and how far the player is with them. Its manager hands it each "13.52" and "13.53". */
export class PassTasks {
  /** What runs now, by its type. */
  private readonly _rounds = new Map<number, Round>();
  /** What was claimed by itself already in these rounds, by their types. */
  private readonly _claimed = new Map<number, Set<number>>(
    Object.values(PassTaskType).map(type => [type, new Set<number>()]),
  );

  /**
   * @param _family the family of its tasks
   * @param _list their list in "13.52"
   */
  constructor(
    private readonly _family: number,
    private readonly _list: keyof netData.stAccomplishmentInfo & string,
  ) {
    SendMsgTools.addOperMsgHandler(TimeZLCmd.REQ_GET_TASK_RWD, tellTogether);
  }

  /** A message may tell of another pass, or of one type only. */
  learn(all: netData.stAccomplishmentInfo): void {
    for (const round of all[this._list]) {
      const { type } = round;
      if (comesBack(this._rounds.get(type), round)) this._claimed.get(type)?.clear();
      this._rounds.set(type, round);
    }
  }

  /** False when it was nothing that they count. */
  count({ trigger, num, type, fromtype }: netData.stSingleAccomplishment): boolean {
    const round = fromtype === this._family ? this._rounds.get(type) : undefined;
    if (!round) return false;
    // what has no record yet stands at 0
    round.info = [...round.info.filter(count => count.trigger !== trigger), { trigger, num }];
    return true;
  }

  /** The tasks of a `PassTaskType`. What is due stands first, what was claimed last. */
  dutiesOf(type: number): PassDuty[] {
    const round = this._rounds.get(type);
    if (!round) return [];
    const place = (duty: PassDuty): number => (duty.isClaimed ? 2 : isDue(duty) ? 0 : 1);
    return TplTable.getTbl("mydb_xianshizhanlingrenwu_tbl")
      .getTplUnits({ mainid: this._family, type, round: round.round })
      .map((tpl): PassDuty => {
        const { taskID: order, reqType, mainid: fromType } = tpl;
        const count = round.info.find(({ trigger }) => trigger === reqType)?.num ?? 0;
        const isClaimed = ((round.bitlog >> order) & 1) === 1;
        const claim = (): void => SysRef.sendRpcNotice(TimeZLCmd.REQ_GET_TASK_RWD, { type, order, fromType });
        return { tpl, count, isClaimed, claim };
      })
      .sort((a, b) => place(a) - place(b) || a.tpl.value - b.tpl.value);
  }

  /** Claims what is done, each task once. */
  claimAll(): void {
    for (const [type, claimed] of this._claimed)
      for (const duty of this.dutiesOf(type)) {
        if (!isDue(duty) || claimed.has(duty.tpl.taskID)) continue;
        claimed.add(duty.tpl.taskID);
        duty.claim();
      }
  }
}
