import { Btn, Cost, Frame, IconCell, Ribbon, Sign, Text } from "#kit";

/** What comes back when a treasure loses its levels, and what that costs. */
export default (
  <scene width={650} height={600} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" name="backGround" width={650} height={600} mouse />
    <Ribbon title="异宝重铸" name="backGroundTitle" x={115} y={-24} />
    <box var="boxRwd" x={0} y={0} width={650} height={420}>
      <Text text="重铸后异宝的强化等级归零，并返还以下材料：" y={76} width={650} align="center" />
      <Frame kind="tray" name="plate" x={60} y={120} width={530} height={264} />
      <list
        var="listRwd"
        y={140}
        width={460}
        height={224}
        spaceX={12}
        spaceY={12}
        scroll="vertical"
        pin={{ centerX: 0 }}
        cell={<IconCell />}
      />
      <Sign kind="more" var="imgArrow" x={303} y={370} visible={false} />
    </box>
    <box name="boxBottom" x={0} y={430} width={650} height={140}>
      <Cost var="labCost" x={280} y={4} />
      <Btn var="btnCancel" label="取 消" color="green" x={110} y={54} />
      <Btn var="btnOper" label="重 铸" x={350} y={54} />
    </box>
  </scene>
);
