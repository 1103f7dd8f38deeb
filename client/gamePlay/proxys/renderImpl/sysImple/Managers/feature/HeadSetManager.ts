/*
 * Fills the hub's portrait page and sends the player's choice as the setting `headId`. The list is
 * built when the panel is set up and sorted at each opening; after that cells, selection and
 * button all find their look in `_looks` by index, so it must hold the same order as the list on
 * screen. Whether a look is unlocked is not stored but worked out from the wardrobe whenever it is
 * needed.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { unlocksPortrait } from "#client/gamePlay/rules/looks";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { changeappearance1UI } from "#ui/changeappearance1UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { FeatureTpl } from "./FeatureTpl";
import type { LookCell } from "./LookCell";
import { type Look, myWardrobe, sortLooks } from "./looks";

const TAB = 0;
/**
 * The `head` of a row that has no portrait.
 */
const NONE = "0";

/** The portraits that the player can choose from. */
export class HeadSetManager extends ManagerBase<changeappearance1UI> {
  private _looks: readonly Look[] = [];

  constructor() {
    super(changeappearance1UI);
  }

  protected override readonly hears = hearing({
    // Refreshes the list in its present order; a new portrait moves to the front at the next
    // opening.
    [UINotice.AVATAR_FEATURE_CHANGE]: () => this.isOpen && this._ui.listHead.refresh(),
  });

  override initManager(): void {
    // The body page and `FeatureTool` read this table too, and `req`, `free` and `cardID` exist
    // just in rows that this parser made.
    this.registerTplParser("mydb_changeappearance_tbl", FeatureTpl);
    SysRef.featureManager.addPage(TAB, this);
  }

  override initPanel(): void {
    const { listHead } = this._ui;
    SysRef.featureManager.holdPage(this._ui);
    this._looks = listPortraits();
    // Looks up `_looks` at each drawing instead of keeping the list of now, because `afterOpen`
    // replaces it.
    listHead.renderHandler = (cell, index) => {
      (cell as LookCell).locked = !isUnlocked(this._looks[index]);
    };
    listHead.selectHandler = index => this.selected(this._looks[index]);
  }

  override afterOpen(): void {
    const { listHead } = this._ui;
    const current = MyLogicData.role.feature.head;
    this._looks = sortLooks(this._looks, current, isUnlocked);
    // Going through -1 makes the 0 below a change, even if the first portrait was selected before.
    // `selected` gets no look for -1 and returns.
    listHead.selectedIndex = -1;
    listHead.array = this._looks;
    listHead.selectedIndex = 0;
  }

  /** Tells how a locked portrait is won; not of the current one, whose hero may have gone. */
  private selected(look?: Look): void {
    if (!look || isUnlocked(look)) return;
    const { tpl, fellow } = look;
    if (tpl.id === MyLogicData.role.feature.head) return;
    const way = tpl.reqVIP ? `达到${StrTools.getVIPStr(tpl.reqVIP)}` : `获得${fellow?.name}`;
    SendMsgTools.message(`${way}可解锁`);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnChange) this.choose(this._looks[this._ui.listHead.selectedIndex]);
  }

  private choose(look?: Look): void {
    if (!look) return SendMsgTools.message("未选择头像");
    // Locked portraits can be selected, so the button has to check again.
    if (!isUnlocked(look)) return SendMsgTools.message("未解锁该头像");
    SysRef.roleInfoManager.changeSetting("headId", look.tpl.id);
    this.closeMe();
  }
}

const isUnlocked = ({ tpl }: Look): boolean => unlocksPortrait(tpl, myWardrobe());

/** One portrait a hero; of those that everybody has only the first. */
function listPortraits(): Look[] {
  const seen = new Set<number>();
  const rows = (QueryTools.getTplList("mydb_changeappearance_tbl") ?? []).filter(({ head, reqVIP, req: [sign] }) => {
    // Signs already seen are dropped: of family 103 with five and with ten stars the row that
    // comes first in the table stays. Rows without a hero share sign 0, so 70 is listed and 71 is
    // not. A portrait for a VIP level skips this test.
    if (head === NONE || (!reqVIP && seen.has(sign))) return false;
    seen.add(sign);
    return true;
  });
  // Family 103 with five stars has `cardID` 10305, whose hero gives the name for the message.
  return rows.map(tpl => ({
    icon: `${tpl.head}.png`,
    ctn: "headicon1.png",
    tpl,
    fellow: tpl.free || !tpl.cardID ? undefined : QueryTools.findTpl(Number(tpl.cardID), "mydb_cardobj_tbl"),
  }));
}

provideManager("headSetManager", HeadSetManager);
