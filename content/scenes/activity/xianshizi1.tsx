import { Btn, Frame, Heading, ItemCell, Mark, RedDot, Sign, Strong, TimeLeft } from "#kit";
import { RollBackHero } from "../_rollBack";

/** During an activity a hero becomes what he was, and keeps more than the shrine leaves him. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <box y={-20} width={750} height={700} mouseThrough pin={{ centerY: -337 }}>
      <RollBackHero />
    </box>
    <Mark kind="help" var="btnTip" x={22} y={22} />
    <TimeLeft x={468} y={24} />
    <Frame kind="dialog" x={8} y={668} width={734} height={522} pin={{ bottom: 144 }}>
      <Heading title="返还预览" x={157} y={32} />
      <Frame kind="tray" x={56} y={92} width={622} height={196} />
      <list
        var="listItems"
        x={88}
        y={116}
        width={558}
        height={148}
        spaceX={7}
        repeatY={1}
        scroll="horizontal"
        cell={<ItemCell />}
      />
      <Sign kind="left" var="imgPrev" x={24} y={168} width={30} height={40} />
      <Sign kind="right" var="imgNext" x={680} y={168} width={30} height={40} />
      <row x={266} y={324} gap={8}>
        <box var="boxCost" width={150} height={44} mouse>
          <icon var="imgIcon" width={44} height={44} sample={{ resID: "702104.png" }} />
          <Strong var="labCnt" x={54} width={96} height={44} valign="middle" sample={{ text: "12/3" }} />
        </box>
        <Mark kind="plus" var="btnItemOutput">
          <RedDot var="imgAni" x={24} y={-10} width={24} height={24} />
        </Mark>
      </row>
      <Btn var="btnRecovery" label="回 退" x={262} y={396} width={210} height={78} />
    </Frame>
  </scene>
);
