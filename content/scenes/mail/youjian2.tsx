import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Html, RewardCell, Small, Strong } from "#kit";

/** One letter: its text, when it goes, and what it holds. */
export default (
  <Dialog width={620} height={800}>
    <row width={540} gap={16}>
      <picture var="imgMail" width={80} height={80} sample={{ skin: "ui/youjian/yidu.png" }} />
      <column gap={6} align="start">
        <Strong var="labTitle" width={420} fontSize={24} wordWrap sample={{ text: "【排行榜奖励】" }} />
        <Small var="labTime" sample={{ text: "5分钟前" }} />
      </column>
    </row>
    <Frame kind="panel" var="imgText" width={540} height={320}>
      <panel var="boxText" x={24} y={20} width={494} height={280} scroll="vertical" pin={{ top: 20, bottom: 20 }}>
        <Html
          var="htmlDesc"
          x={0}
          y={0}
          width={484}
          leading={10}
          sample={{ html: "恭喜您在本期战力排行榜中名列第三，特此奉上奖励，祝您更上一层楼！" }}
        />
        <Small var="labName1" text="请及时处理，邮件过期后将自动删除。" x={0} y={120} />
        <Small var="labName2" text="剩余时间：" x={0} y={150} />
        <Small var="labExpire" x={100} y={150} color={colors.good} sample={{ text: "30天" }} />
      </panel>
    </Frame>
    <box var="boxRwd" width={540} height={170}>
      <list
        var="listRwd"
        y={8}
        height={148}
        width={494}
        spaceX={16}
        repeatY={1}
        scroll="horizontal"
        cell={<RewardCell />}
        pin={{ centerX: 0 }}
      />
    </box>
    <Btn var="btnGet" label="领 取" />
  </Dialog>
);
