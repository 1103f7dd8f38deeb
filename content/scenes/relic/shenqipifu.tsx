import { vault } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Frame, Html, IconRoom, Mark, Progress, Strong, Text } from "#kit";
import { taskCell } from "./_relics";

/** The skins of relics: another light in the same vault. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/kuang_shade.png" sizeGrid="20,20,20,20" width={750} height={1334} mouse />
    <picture {...vault.hall} x={0} y={-291} pin={{ bottom: 0 }} />
    <box width={750} height={1100} x={0} y={120} pin={{ bottom: 114 }} mouseThrough>
      <picture var="imgName" y={70} pin={{ centerX: 0 }} scale={1.4} sample={{ skin: "ui/shenqi/tx_sqpf1.png" }} />
      <box var="boxModel" x={275} y={190} width={200} height={200} mouseEnabled={false} />
      <Mark kind="left" var="btnPre" x={100} y={260} />
      <Mark kind="right" var="btnNext" x={598} y={260} />
      <Frame kind="panel" x={20} y={500} width={710} height={86}>
        <Html var="labDesc" x={30} y={26} width={650} align="center" sample={{ html: "佩戴的神器攻击提高5%" }} />
      </Frame>
      <Frame kind="panel" x={20} y={600} width={710} height={440} mouse>
        <box var="boxTaskAct" x={0} y={0} width={710} height={440} mouseThrough visible={false}>
          <Text text="激活任务" x={36} y={30} />
          <Progress var="progTask" color="orange" x={150} y={28} width={400} />
          <Strong var="labTaskNum" x={570} y={28} sample={{ text: "1/3" }} />
          <list
            var="listTask"
            x={30}
            y={78}
            width={650}
            height={300}
            repeatX={1}
            spaceY={12}
            scroll=""
            cell={taskCell("RelicFashionTaskCell")}
          />
        </box>
        <box var="boxItemAct" x={0} y={0} width={710} height={440} mouseThrough>
          <IconRoom var="imgReqItem" x={302} y={40} />
          <Strong var="labReqItemNum" y={160} width={710} align="center" sample={{ text: "0/1" }} />
          <Text
            var="labReqDesc"
            y={206}
            width={710}
            align="center"
            sample={{ text: "远征的云中商人偶尔会带来一只镜匣" }}
          />
          <Btn var="btnItemOper" label="激活" size="wide" x={220} y={280} />
        </box>
        <box var="boxActived" x={0} y={0} width={710} height={440} mouseThrough visible={false}>
          <Strong
            var="labRestT"
            y={90}
            width={710}
            align="center"
            fontSize={26}
            color={colors.good}
            sample={{ text: "永久" }}
          />
          <Strong
            var="labUsedTip"
            y={180}
            width={710}
            align="center"
            fontSize={26}
            sample={{ text: "已幻化：昆仑镜" }}
          />
          <Btn var="btnUse" label="幻 化" size="wide" x={220} y={240} />
        </box>
      </Frame>
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
