/*
 * Puts two tabs and a time above the shared Week, with a note, a line of text and one buy button
 * below. imgSelect comes after Week so that it is drawn over the days; it starts hidden at 0, 0
 * and has to be moved before it is shown.
 */
import { cells } from "#builder/art/names";
import { ActivityPage, activityRoom, Btn, Choice, Frame, Html, RedDot, Small } from "#kit";
import { Week } from "./_launch";

/**
 * Keeps 42 free on each side; htmlStr goes in by another 20 per side, hence inside - 40.
 */
const inside = activityRoom.width - 84;

/** Before a hero comes: what his launch brings, and the packs of the days until then. */
export default (
  <ActivityPage time={false} centred>
    <radio var="tabAddLogin" x={42} y={32} width={inside} height={58} space={14}>
      <Choice label="登录预览" width={200} height={58} />
      <Choice label="预售礼包" width={200} height={58}>
        <RedDot var="imgTip" x={182} y={-6} />
      </Choice>
    </radio>
    <Html var="htmlTime" x={456} y={48} width={256} align="center" sample={{ html: "剩余时间：5天03小时" }} />
    <box var="img5" width={1} height={1} visible={false} />
    <Week top={106} />
    <picture {...cells.selected} var="imgSelect" x={0} y={0} width={101} height={101} visible={false} />
    <Small text="英雄登场后，每登录一天便可领取一份" x={42} y={620} width={inside} align="center" />
    <Frame kind="panel" var="imgK" x={42} y={602} width={inside} height={60} />
    <Html var="htmlStr" x={62} y={619} width={inside - 40} align="center" leading={8} />
    <Btn var="btnGet" label="12元" size="wide" x={(activityRoom.width - 270) / 2} y={678} />
  </ActivityPage>
);
