import { Btn, Dialog, Frame, IconCell, Sign } from "#kit";

/** A treasure box on the dice board, and what is in it. */
export default (
  <Dialog title="宝 箱" width={650} height={690}>
    <box width={570} height={470}>
      <picture skin="ui/common/di_baoxiang.jpg" width={570} height={320} />
      <box var="boxEffect" x={285} y={190} width={1} height={1} />
      <Frame kind="panel" y={334} width={570} height={130} />
      <list
        var="listReward"
        x={62}
        y={346}
        width={446}
        height={106}
        spaceX={10}
        scroll="horizontal"
        cell={<IconCell />}
      />
      <Sign kind="left" var="arrowLeft" x={16} y={380} width={30} height={40} />
      <Sign kind="right" var="arrowRight" x={524} y={380} width={30} height={40} />
    </box>
    <Btn var="btnOpen" label="打 开" size="wide" />
  </Dialog>
);
