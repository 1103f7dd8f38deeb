/*
 * Draws one member of the player's team and offers the one action that fits him, if there is one.
 * `optionOf` picks the action from the member's data, both for the label in `render` and for the
 * question in `ask`, so the two follow the same rule. The request is sent only after the player
 * has confirmed.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { MessageBox } from "../messageBox/MessageBox";
import { ListCell, partsOf } from "../Others/ListCell";
import { isMe, personOf, showPortrait, showTier, tellPoints } from "./people";
import { TeamArenaCmd } from "./TeamArenaCmd";
import type { OwnMember } from "./TeamArenaManager";
import { TeamArenaQueryType } from "./TeamArenaQueryType";

type Member = netData.stTeamRaceMember | OwnMember;

interface Parts {
  boxHead: Container;
  labPoint: Label;
  labRank: Label;
  labMyName: Label;
  labCp: Label;
  imgPointIcon: Picture;
  btnOption: Button;
}

/** What can be done about a team: what the button says, what is asked before, and the request. */
const options = {
  quit: { label: "退出队伍", question: "是否退出队伍？", eType: TeamArenaQueryType.ET_QUIT },
  appoint: { label: "委任队长", question: "是否转让队长？", eType: TeamArenaQueryType.ET_APPOINT },
};

/** The player himself can leave his mate; only the leader can make the other one lead. */
function optionOf(member: Member) {
  // `other` exists only on the player's own data. Without a mate there is no team to leave, and
  // the button stays hidden.
  if (isMe(member)) return "other" in member && member.other ? options.quit : undefined;
  // A mate with `power` set leads already; without it the player leads and may hand that over.
  return member.power ? undefined : options.appoint;
}

/** One of the two who belong to a team. */
export class TeamArenaMemberBox extends ListCell<Member, Parts> {
  protected override prepare(): void {
    this.parts.btnOption.on("click", this, this.ask);
  }

  protected override render(member: Member): void {
    const { boxHead, labPoint, labRank, labMyName, labCp, imgPointIcon, btnOption } = this.parts;
    const option = optionOf(member);
    // The button is settled before the person is looked up, so a cell that is used again doesn't
    // keep the button of its former member.
    btnOption.visible = option !== undefined;
    if (option) btnOption.label = option.label;
    const person = personOf(member);
    if (!person) return;
    const { imgMyIcon, imgMyBorder } = partsOf<Record<"imgMyIcon" | "imgMyBorder", IconApe>>(boxHead);
    showPortrait(imgMyIcon, imgMyBorder, person);
    labMyName.text = person.name;
    labPoint.text = tellPoints(person);
    labCp.text = `战力：${person.power}`;
    labRank.text = `段位：${showTier(imgPointIcon, person.points)}`;
  }

  private ask(): void {
    // Decided anew at the click, from the member the cell holds by then.
    const option = this.dataSource && optionOf(this.dataSource);
    if (!option) return;
    // Taken before the question is shown, so the answer leads to the request that was asked about,
    // even if the cell changes meanwhile.
    const { eType } = option;
    MessageBox.showMsg(option.question, () => SysRef.sendRpcNotice(TeamArenaCmd.REQ_TEAMARENA_INFO, { eType }));
  }
}
