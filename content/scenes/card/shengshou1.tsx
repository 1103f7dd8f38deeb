/*
 * Lists the ranks of a beast in a scrolling dialog, one row for each, with its title, a mark and
 * its attributes.
 */
import { Dialog, Frame, Sign, Strong, Text } from "#kit";

/**
 * Both the row and its inner attribute cells build their class path on this.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Row, frame and list take their width from here and so stay equal.
 */
const cell = { width: 560, height: 132 } as const;

/**
 * Two columns of 240 with a gap of 20 take 500 of 510, and two rows take 62 of 70, so four
 * attributes fit.
 */
const rank = (
  <control is={`${screens}.card.ScaredAni.SAGradeAttrCell`} {...cell}>
    <Frame kind="row" {...cell} />
    <box name="boxTitle" x={14} y={12} width={530} height={30}>
      <Strong name="labName" sample={{ text: "【赤羽2阶】" }} />
      <Sign kind="ticked" name="imgCur" x={486} y={-4} width={40} height={34} />
    </box>
    <list
      name="listAttr"
      x={30}
      y={48}
      width={510}
      height={70}
      repeatX={2}
      spaceX={20}
      spaceY={6}
      cell={
        <control is={`${screens}.Others.AttrCell`} width={240} height={28}>
          <Text name="labAttr" fontSize={22} sample={{ text: "神兽攻击+4.0%" }} />
        </control>
      }
    />
  </control>
);

/** All ranks of a sacred beast. */
export default (
  <Dialog title="阶级预览" height={800}>
    <box var="ani1" width={570} height={650}>
      <list
        var="listGrade"
        x={5}
        width={cell.width}
        height={640}
        repeatX={1}
        spaceY={10}
        scroll="vertical"
        cell={rank}
      />
      <Sign kind="more" var="imgTipMoreGrade" x={263} y={630} visible={false} />
    </box>
  </Dialog>
);
