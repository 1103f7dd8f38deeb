import { ActivityPage, Frame, Html, RedDot, Strong } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/** A chest of one day, what is in it, and whether it was opened or missed. */
const dayChest = (
  <control is={`${screens}.activity.limit.WeekendwelfareCell`} width={220} height={500}>
    <Frame kind="row" width={220} height={500} />
    <box
      name="aniBox"
      x={20}
      y={64}
      width={360}
      height={360}
      scale={0.5}
      scripts={{ [`${screens}.Others.runtime.EffBox`]: { effId: "1088" } }}
    />
    <picture name="imgIcon" x={20} y={64} width={180} height={180} mouse sample={{ skin: "ui/fuli/img_box1.png" }} />
    <picture name="imgState" x={40} y={126} />
    <RedDot name="dot" x={184} y={14} />
    <Html name="itemHtmlText" x={26} y={288} width={180} leading={16} />
  </control>
);

/** A chest for each day of the weekend. */
export default (
  <ActivityPage centred time={false}>
    <Html var="descript" x={42} y={40} width={650} sample={{ html: "周末三天，每天登录都有一份大礼。" }} />
    <Strong
      var="Labtimes"
      x={42}
      y={132}
      width={650}
      align="center"
      sample={{ text: "2030年5月17日 — 2030年5月19日" }}
    />
    <list var="listItems" x={27} y={208} width={680} height={510} spaceX={10} cell={dayChest} />
  </ActivityPage>
);
