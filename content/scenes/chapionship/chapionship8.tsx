import { Btn, Dialog, Html, ShownItem } from "#kit";

/** A championship has opened, or bets are taken: what its champion gets, and the way there. */
export default (
  <Dialog title="赛事速报" width={620} height={470}>
    <Html
      var="labTip"
      width={520}
      height={80}
      align="center"
      sample={{ html: "本周冠军赛已经开启！<br/>谁能笑到最后？冠军将获得：" }}
    />
    <box width={520} height={110}>
      <list var="listItems" height={106} width={448} repeatY={1} spaceX={8} cell={<ShownItem />} pin={{ centerX: 0 }} />
    </box>
    <row gap={40} margin={[10, 0, 0, 0]}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnGo" label="前往参与" />
    </row>
  </Dialog>
);
