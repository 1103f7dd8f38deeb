/*
 * Shows one bracket on a tray, with tabs for the round above it and tabs for the eight groups
 * below.
 */
import { Choice, Dialog, Frame, Tabs } from "#kit";
import { Bracket, bracketSize } from "../chapionship/_championship";

const is = "gamePlay.proxys.renderImpl.sysImple.Managers.csChapion.CsChapionTop64Cell";
const edge = 28;
/**
 * The 72 at the bottom holds the group tabs: a gap of 14, their height of 48 and 10 to spare.
 */
const sheet = { width: bracketSize.width + 2 * edge, height: bracketSize.height + edge + 72 } as const;
/**
 * The order matters, as the index becomes the name, `item0` to `item7`. Eight tabs of 82 with gaps
 * of 4 take 684 of the 688, so a ninth would not fit.
 */
const groups = ["一组", "二组", "三组", "四组", "五组", "六组", "七组", "八组"];

/** Who meets whom among the last 64 and the last eight. Without the groups' tabs the last eight have more room above. */
export default (
  <Dialog title="赛程对阵" width={750} height={1050} padding={[98, 0, 40]}>
    <box var="boxTop" width={750} height={58} mouseThrough>
      <Tabs var="tabTop" x={165} width={420} height={58} gap={8} words={["64强赛", "8强赛"]} choice={206} />
    </box>
    <box width={750} height={sheet.height + 40} mouseThrough>
      <Frame kind="tray" var="imgBg" x={(750 - sheet.width) / 2} y={0} {...sheet} />
      <box var="boxDown" x={(750 - bracketSize.width) / 2} y={edge} {...bracketSize} mouseThrough>
        <Bracket is={is} fields={[1, 2, 3, 4, 5, 6, 7].map(match => `box${match}`)} champion />
      </box>
      <Tabs var="tabGroup" kind="pill" x={31} y={edge + bracketSize.height + 14} width={688} height={48} gap={4}>
        {groups.map((label, index) => (
          <Choice name={`item${index}`} label={label} width={82} labelSize={22} />
        ))}
      </Tabs>
    </box>
  </Dialog>
);
