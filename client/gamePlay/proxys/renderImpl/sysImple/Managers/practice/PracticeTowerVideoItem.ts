/*
 * Draws one record of a tower floor and wires its two buttons. The rectype picks the wording and
 * the badge from the kinds table, while the presence of fightid decides whether there is a record
 * at all. An unset record shows only its missing text and its badge, if the kind has one.
 */
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../feature/FeatureTool";
import { showBasePicture } from "../grid/basePicture";
import { ListCell } from "../Others/ListCell";
import { PracticeTowerRecordPanel } from "./PracticeTowerRecordPanel";
import { PracticeTowerRecordType, type TowerRecord } from "./records";

interface Parts {
  labName: Label;
  imgHead: IconApe;
  labState: Label;
  labNoOne: Label;
  imgState: Image;
  btnLook: Container;
  btnShare: Container;
}

const { FAST, LOWEST_CP, SELF } = PracticeTowerRecordType;

/** What each kind of record says. */
const kinds: { readonly [kind: number]: { missing: string; badge?: string; tell(record: TowerRecord): string } } = {
  [FAST]: { missing: "暂无最快通关玩家", badge: "zuikuai.png", tell: ({ round }) => `最低回合:${round}` },
  [LOWEST_CP]: {
    missing: "暂无战力最低通关玩家",
    badge: "zuidi.png",
    tell: ({ fightscore }) => `最低战力:${fightscore}`,
  },
  [SELF]: { missing: "暂未通关", tell: ({ round }) => `回合:${round}` },
};

/** A record of a floor: it can be watched, and the player's own be shown to others. */
export class PracticeTowerVideoItem extends ListCell<TowerRecord, Parts> {
  protected override prepare(): void {
    const { btnLook, btnShare } = this.parts;
    // The assertion on fightid holds because render shows this button only when fightid is
    // defined. The record is read at the click, so one handler serves whatever record the cell
    // holds by then.
    btnLook.on("click", this, () => SysRef.videoManager.watch(this.dataSource!.fightid!));
    btnShare.on("click", this, () =>
      PracticeTowerRecordPanel.getMe().showShareBox(this.dataSource!, this.dataSource!.floor ?? 0),
    );
  }

  protected override render(record: TowerRecord): void {
    const { labName, imgHead, labState, labNoOne, imgState, btnLook, btnShare } = this.parts;
    // Each rectype needs an entry in kinds, or this destructuring throws.
    const { missing, badge, tell } = kinds[record.rectype];
    const isOwn = record.rectype === SELF;
    const isSet = record.fightid !== undefined;
    labNoOne.text = isSet ? "" : missing;
    labState.text = isSet ? tell(record) : "";
    // The player's own victory carries only floor, fightid and round, so his name and picture come
    // from the client's own data.
    labName.text = !isSet ? "" : isOwn ? LoginInfo.loginRole : record.name;
    imgHead.resID = isOwn ? SexType.getMyIcon() : FeatureTool.getIcon(record.nheadId);
    imgHead.visible = btnLook.visible = isSet;
    btnShare.visible = isSet && isOwn;
    // Depends on the kind alone, so the badge stands even beside a record nobody has set; the
    // player's own kind has none.
    imgState.visible = badge !== undefined;
    if (badge) showBasePicture(imgState, badge);
  }
}
