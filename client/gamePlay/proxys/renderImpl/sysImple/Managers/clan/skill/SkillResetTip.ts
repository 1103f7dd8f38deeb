import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { addUp, readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { GuildSkill } from "#client/gamePlay/rules/guildSkills";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { guildskill2UI } from "#ui/guildskill2UI";
import { CardJob } from "../../card/type/CardJob";
import { hearing } from "../../ManagerBase";
import { countDown, fromNow, stopCountDown } from "../../Others/countDown";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import { ClanCmd } from "../ClanCmd";

const WARNING = 1124;
/** Seconds before one may give up what one has learned. */
const LOCKED = 5;

interface Reset {
  /** One of the rows that go. */
  row: GuildSkill;
  price: number;
  /** What comes back, as tables list things. */
  back: string;
}

/** Asks whether the player really gives up what he has learned for a job. */
export class SkillResetTip extends TipsBase<guildskill2UI, Reset> {
  static readonly getMe = single(() => create(SkillResetTip, guildskill2UI, undefined, "guild.json"));

  protected override readonly hears = hearing({
    [ClanCmd.RET_EXITED]: () => this.closeMe(),
  });

  /** The price that the player reads, for as long as it is asked. */
  private _read?: number;

  override afterOpen(): void {
    super.afterOpen();
    // it is asked anew when something was learned; only another price takes its time
    if (this._info.price === this._read) return;
    this._read = this._info.price;
    const { btnDone } = this._ui;
    btnDone.disabled = true;
    countDown(btnDone, fromNow(LOCKED), "确定重置[ss]s", () => {
      btnDone.label = "重置";
      btnDone.disabled = false;
    });
  }

  override afterClose(): void {
    this._read = undefined;
    stopCountDown(this._ui.btnDone);
  }

  override renderInfo(): void {
    const { htmlDesc, labJob, labCost, listBack } = this._ui;
    const { row, price, back } = this._info;
    const job = CardJob.getName(row.type);
    const warning = QueryTools.findTpl(WARNING, "mydb_String_tbl")?.content ?? "";
    htmlDesc.html = StrTools.formatHTML(warning.replace("{0}", job));
    labJob.text = `${job}职业`;
    labCost.text = price;
    listBack.array = addUp(readPairs(back)).map(({ type, value }) =>
      QueryTools.readItemTemplate({ dwBaseId: type, dwCount: value }),
    );
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone, btnCancel } = this._ui;
    if (target === btnDone) SysRef.clanSkillManager.reset(this._info.row);
    if (target === btnDone || target === btnCancel) this.closeMe();
  }
}
