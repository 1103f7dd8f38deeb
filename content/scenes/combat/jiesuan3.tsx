import { Btn, Html, RewardCell, Strong } from "#kit";
import { Outcome, TimeLeft } from "../_outcome";

/** The victory with its rewards; in the trial tower the next floor can be challenged at once. */
export default (
  <Outcome>
    <Html
      var="htmlInsName"
      width={415}
      height={29}
      align="center"
      sample={{ html: "当前战斗：<span color='#878787'>试炼塔十二层</span>" }}
    />
    <Html var="labRelic" width={303} height={30} align="center" visible={false} />
    <box var="imgTotalDmg" width={400} height={30} visible={false}>
      <Strong var="labTotalDmg" width={400} height={30} align="center" />
    </box>
    <list
      var="listRwd"
      width={484}
      height={146}
      spaceX={20}
      spaceY={8}
      scroll="vertical"
      cell={<RewardCell height={142} />}
    />
    <box width={750} height={68}>
      <Btn var="btnDone" label="确 定" color="red" x={280} />
      <Btn var="btnNext" label="下一层" x={448} visible={false} />
    </box>
    <TimeLeft var="labTime" />
  </Outcome>
);
